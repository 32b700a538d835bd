import type { ScreenName } from '../../navigation/screen';
import { NetworkType } from '../../reference/network-type';
import type { TextKey } from '../../reference/text-key';
import type { WizardNetworkType } from '../../rules/add-network/network-draft';

export interface Step {
  title: TextKey;
  stateName: ScreenName;
}

const NAME: Step = { title: 'NETWORK_DETAILS', stateName: 'app.add-network.choose-name-type' };
const PRE_SHARED_KEY: Step = { title: 'ONBOARDING', stateName: 'app.add-network.preshared-type' };
const AAA: Step = { title: 'AAA_SETTINGS', stateName: 'app.add-network.remote-aaa-type' };
const VENUES: Step = { title: 'VENUES_WITHOUT_NUMBERS', stateName: 'app.add-network.select-venues' };
const LAST = [VENUES, { title: 'SUMMARY', stateName: 'app.add-network.summary' }] as const satisfies Step[];

/** The way to a new network of each type. */
const STEPS: Partial<Record<WizardNetworkType, readonly Step[]>> = {
  [NetworkType.PreSharedKey]: [NAME, PRE_SHARED_KEY, ...LAST],
  [NetworkType.AAAServer]: [NAME, AAA, ...LAST],
  [NetworkType.Open]: [NAME, ...LAST],
  CAPTIVE_PORTAL_MULTI_TYPES: [
    NAME,
    { title: 'PORTAL_TYPE', stateName: 'app.add-network.captive-portal-type-selection' },
    { title: 'ONBOARDING', stateName: 'app.add-network.captive-portal-type-guest-login' },
    { title: 'PORTAL_WEB_PAGE', stateName: 'app.add-network.network-private-guest-type-customize-captive-portal' },
    ...LAST,
  ],
};

export function stepsOf(type: WizardNetworkType): readonly Step[] {
  return STEPS[type] ?? [];
}

/** The same screens as tabs, on which a network of this type is changed. */
export function tabsOf(type: WizardNetworkType): readonly Step[] {
  const ownStep = stepsOf(type).filter((step) => step === PRE_SHARED_KEY || step === AAA);
  return [
    { ...NAME, title: 'DETAILS' },
    ...ownStep,
    VENUES,
    { title: 'ADVANCED', stateName: 'app.add-network.advanced_settings' },
  ];
}
