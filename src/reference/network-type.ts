/** The names by which screens tell the types of networks apart. */
export enum NetworkType {
  /** What the wizard calls an open network before there is one. */
  Open = 'Open',
  OpenNetwork = 'Open Network',
  PreSharedKey = 'Pre-Shared Key (PSK)',
  AAAServer = 'Enterprise AAA (802.1X)',
  /** Guests sign in by themselves. */
  CaptivePortal = 'Portal - Self Sign-In',
  ClickThrough = 'Portal - Click Through',
  /** A host confirms each guest. */
  GuestSelfSignup = 'Portal - Host Approval',
  ManagedGuest = 'Portal - Managed Guest Pass',
  Onvara = 'Onvara',
  ExternalPortal = 'Portal - 3rd Party Captive Portal (WISPr)',
  Dpsk = 'Dynamic Pre-Shared Key (DPSK)',
  /** LTE networks too. */
  Unknown = 'Unknown Network',
}
