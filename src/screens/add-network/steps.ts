import type { ScreenName } from '../../navigation/screen';
import { NetworkType } from '../../reference/network-type';
import type { TextKey } from '../../reference/text-key';
import type { WizardNetworkType } from '../../rules/add-network/network-draft';

export interface Step {
  title: TextKey;
  stateName: ScreenName;
}

const NAME: Step = { title: 'NETWORK_DETAILS', stateName: 'app.add-network.choose-name-type' };
const VENUES: Step = { title: 'VENUES_WITHOUT_NUMBERS', stateName: 'app.add-network.select-venues' };
const SUMMARY: Step = { title: 'SUMMARY', stateName: 'app.add-network.summary' };

const PORTAL_KIND: Step = { title: 'PORTAL_TYPE', stateName: 'app.add-network.captive-portal-type-selection' };
const GUEST_LOGIN: Step = { title: 'ONBOARDING', stateName: 'app.add-network.captive-portal-type-guest-login' };
/** The same screen, by its own name on the way to a new network. */
const HOSTS: Step = { title: 'HOST_SETTINGS', stateName: 'app.add-network.captive-portal-guest-self-sign-up' };
const PORTAL_PAGE: Step = {
  title: 'PORTAL_WEB_PAGE',
  stateName: 'app.add-network.network-private-guest-type-customize-captive-portal',
};

/** What is asked of each type of network alone, between its name and its venues. */
const OWN_STEPS: Partial<Record<WizardNetworkType, readonly Step[]>> = {
  [NetworkType.PreSharedKey]: [{ title: 'ONBOARDING', stateName: 'app.add-network.preshared-type' }],
  [NetworkType.AAAServer]: [{ title: 'AAA_SETTINGS', stateName: 'app.add-network.remote-aaa-type' }],
  [NetworkType.Open]: [],
  CAPTIVE_PORTAL_MULTI_TYPES: [PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.ClickThrough]: [PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.CaptivePortal]: [PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.GuestSelfSignup]: [PORTAL_KIND, HOSTS, PORTAL_PAGE],
  [NetworkType.ManagedGuest]: [
    PORTAL_KIND,
    { title: 'ONBOARDING', stateName: 'app.add-network.private-guest-type-url-redirect' },
    PORTAL_PAGE,
  ],
};

const AS_TABS = new Map([
  [HOSTS, GUEST_LOGIN],
  [PORTAL_PAGE, { ...PORTAL_PAGE, title: 'PORTAL' as const }],
]);

/** The way to a new network of each type. */
export function stepsOf(type: WizardNetworkType): readonly Step[] {
  return [NAME, ...(OWN_STEPS[type] ?? []), VENUES, SUMMARY];
}

/** The same screens as tabs, on which a network of this type is changed. Its kind of portal stands. */
export function tabsOf(type: WizardNetworkType): readonly Step[] {
  return [
    { ...NAME, title: 'DETAILS' },
    ...(OWN_STEPS[type] ?? []).filter((step) => step !== PORTAL_KIND).map((step) => AS_TABS.get(step) ?? step),
    VENUES,
    { title: 'ADVANCED', stateName: 'app.add-network.advanced_settings' },
  ];
}
