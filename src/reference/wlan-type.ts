/** The kinds of WLAN services. */
export const WlanType = {
  Public: 'public',
  Private: 'private',
  PrivateGuest: 'private-guest',
  Onboarding: 'onboarding',
  Dpsk: 'dpsk',
} as const;

/** How networks are secured. Not all of these are stored: by the others the wizard tells its portals apart. */
export const WlanSecurity = {
  SmsSignup: 'sms-signup',
  ClickThrough: 'click-through',
  CaptivePortal: 'Open-CaptivePortal',
  Wpa2Personal: 'WPA2-Personal',
  Wpa2Enterprise: 'WPA2-Enterprise',
  WpaPersonal: 'WPA-Personal',
  Open: 'Open',
  Wep: 'WEP',
  Onvara: 'Onvara',
  ExternalPortal: 'external-portal',
  HostApproval: 'host-approval',
} as const;
