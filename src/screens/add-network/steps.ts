import type { ScreenName } from '../../navigation/screen';
import { NetworkType } from '../../reference/network-type';
import type { TextKey } from '../../reference/text-key';
import { LTE, type NetworkDraft, type WizardNetworkType } from '../../rules/add-network/network-draft';

export interface Step {
  title: TextKey;
  stateName: ScreenName;
  /** Whether an edited network can be saved with what the step has. What is left as it is stored always can. */
  isValid?: (draft: NetworkDraft, stored: NetworkDraft) => boolean;
}

const NAME: Step = {
  title: 'NETWORK_DETAILS',
  stateName: 'app.add-network.choose-name-type',
  isValid: ({ names }, stored) => names.isSelectedNetworkNameValid(stored.names),
};
const VENUES: Step = { title: 'VENUES_WITHOUT_NUMBERS', stateName: 'app.add-network.select-venues' };
const SUMMARY: Step = { title: 'SUMMARY', stateName: 'app.add-network.summary' };

const PORTAL_KIND: Step = { title: 'PORTAL_TYPE', stateName: 'app.add-network.captive-portal-type-selection' };
const isLoginValid: Step['isValid'] = ({ login, selectedNetworkType }, stored) =>
  login.isValid(selectedNetworkType, stored.login);
const GUEST_LOGIN: Step = {
  title: 'ONBOARDING',
  stateName: 'app.add-network.captive-portal-type-guest-login',
  isValid: isLoginValid,
};
/** The same screen, by its own name on the way to a new network. */
const HOSTS: Step = { title: 'HOST_SETTINGS', stateName: 'app.add-network.captive-portal-guest-self-sign-up' };
const PORTAL_PAGE: Step = {
  title: 'PORTAL_WEB_PAGE',
  stateName: 'app.add-network.network-private-guest-type-customize-captive-portal',
};

/** What is asked of each type of network before its venues. */
const OWN_STEPS: Partial<Record<WizardNetworkType, readonly Step[]>> = {
  [LTE]: [{ title: 'LTE', stateName: 'app.add-network.lte-type' }],
  [NetworkType.PreSharedKey]: [
    NAME,
    {
      title: 'ONBOARDING',
      stateName: 'app.add-network.preshared-type',
      isValid: ({ preSharedKey }, stored) => preSharedKey.isPassphraseValid(stored.preSharedKey),
    },
  ],
  [NetworkType.AAAServer]: [
    NAME,
    {
      title: 'AAA_SETTINGS',
      stateName: 'app.add-network.remote-aaa-type',
      isValid: ({ servers }, stored) => servers.isValid(stored.servers),
    },
  ],
  CAPTIVE_PORTAL_MULTI_TYPES: [NAME, PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.ClickThrough]: [NAME, PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.CaptivePortal]: [NAME, PORTAL_KIND, GUEST_LOGIN, PORTAL_PAGE],
  [NetworkType.GuestSelfSignup]: [NAME, PORTAL_KIND, HOSTS, PORTAL_PAGE],
  [NetworkType.ManagedGuest]: [
    NAME,
    PORTAL_KIND,
    { title: 'ONBOARDING', stateName: 'app.add-network.private-guest-type-url-redirect', isValid: isLoginValid },
    PORTAL_PAGE,
  ],
};

const AS_TABS = new Map<Step, Step>([
  [NAME, { ...NAME, title: 'DETAILS' }],
  [HOSTS, GUEST_LOGIN],
  [PORTAL_PAGE, { ...PORTAL_PAGE, title: 'PORTAL' }],
]);

/** The way to a new network of each type. */
export function stepsOf(type: WizardNetworkType): readonly Step[] {
  return [...ownStepsOf(type), VENUES, SUMMARY];
}

/** The same screens as tabs, on which a network of this type is changed. Its kind of portal stands. */
export function tabsOf(type: WizardNetworkType): readonly Step[] {
  return [
    ...ownStepsOf(type)
      .filter((step) => step !== PORTAL_KIND)
      .map((step) => AS_TABS.get(step) ?? step),
    VENUES,
    { title: 'ADVANCED', stateName: 'app.add-network.advanced_settings' },
  ];
}

/** An open network has nothing but its name. */
function ownStepsOf(type: WizardNetworkType): readonly Step[] {
  return OWN_STEPS[type] ?? [NAME];
}
