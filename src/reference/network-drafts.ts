/** What the network wizard keeps of a network that is being added or edited. */

export interface AddLteObj {
  /** Key of the LTE service, once it has one. */
  id?: string;
  /** Digits; zeros in front count. */
  plmnId?: string;
  listOfMmes: { value: string }[];
  listOfSecurityGateways: { value: string }[];
  trackingAreaCode?: string;
  phyCellId: { min: number; max: number };
}

export interface CaptivePortalGuest {
  webPortalLanguageCode: string;
  logoImageSrc: string;
  bannerImageSrc: string;
  welcomeText: string;
  marketingMessage: string;
  termsAndConditions: string;
}

export interface CaptivePortalSelfSignUp {
  /** Hours, as texts. */
  passwordExpirationOptions: string[];
  /** Domains, separated by commas. */
  allowedDomainForHost: string;
  /** Titles of the expiration options, in their order. */
  passwordSelectedTitle: string[];
}

export interface AdvancedNetwork {
  advancedCustomization: {
    hideSsid: boolean;
    /** 1 is on, 0 is off. */
    clientIsolation: number;
    maxClientsOnWlanPerRadio: number;
    forceMobileDeviceDhcp: boolean;
    enableBandBalancing: boolean;
    clientLoadBalancingEnable: boolean;
    /** Mbps for a whole AP; 0 is no limit. */
    totalDownlinkRateLimiting: number;
    totalUplinkRateLimiting: number;
    /** For each client: "5.00mbps"; "0.00mbps" is no limit. */
    userDownlinkRateLimiting: string;
    userUplinkRateLimiting: string;
    radioCustomization: {
      /** "OFDM" or "none". */
      phyTypeConstraint: string;
      /** Mbps, or "default". */
      bssMinimumPhyRate: string;
      /** Mbps. */
      managementFrameMinimumPhyRate: string;
    };
  };
  isClientIsolation: boolean;
  enableOfdmOnly: boolean;
  /** Mbps. */
  mgmtTxRate: string;
  /** Mbps, or "default". */
  bssMinRate: string;
  vlanId: number;
}
