/**
 * What differs between installations. Read from settings.json when the app starts and provided under this class:
 * `inject(Settings)`. No value stands in the code.
 */
export abstract class Settings {
  /** The servers that the app knows before anybody has signed in. */
  abstract readonly servers: {
    /** Management server of North America, ending in "/zpx-server/". */
    readonly northAmerica: string;
    /** Management server of Europe, ending in "/zpx-server/". */
    readonly europe: string;
    /** Authentication server, ending in "/login". Its host also answers the check for a working connection. */
    readonly authentication: string;
    /** Management server of the development environment, ending in "/zpx-server/". */
    readonly developmentManagement: string;
    /** Authentication server of the development environment, ending in "/login". */
    readonly developmentAuthentication: string;
  };

  /** Pages of the support site, opened outside the app. */
  abstract readonly links: {
    /** The contact page. */
    readonly help: string;
    /** The support site. */
    readonly support: string;
    /** The page for a forgotten password. */
    readonly forgotPassword: string;
  };

  /** Ids of other apps in the phones' stores. */
  abstract readonly storeIds: {
    /** The throughput test on Android. */
    readonly throughputTestAndroid: string;
    /** The throughput test on iOS. */
    readonly throughputTestIos: string;
    /** The successor of this app on Android. */
    readonly successorAndroid: string;
    /** The successor of this app on iOS. */
    readonly successorIos: string;
  };

  /** Street maps, and what is asked about places. */
  abstract readonly maps: {
    /** Address of the map's tiles with {z}, {x} and {y} in it. */
    readonly tiles: string;
    /** Whose map it is: stands on it as a small text. */
    readonly attribution: string;
    /** Address of the service that knows the time zone of a position, without a slash at its end. */
    readonly timeZoneService: string;
    /** Key that is sent to that service. */
    readonly key: string;
  };

  /** The service that reads business cards. */
  abstract readonly businessCards: {
    /** Address of the service, without a slash at its end. */
    readonly address: string;
    /** Account name. */
    readonly account: string;
    /** Password of the account. */
    readonly password: string;
  };

  /** Where screen views and events are sent; empty: nothing is sent. */
  abstract readonly analyticsUrl: string;

  /** Id under which the analytics service files them. */
  abstract readonly analyticsTrackingId: string;

  /**
   * For developers: typed as the user name, it opens the choice of the servers to which the app signs in. Empty, as in a
   * package for users: there is no such choice.
   */
  abstract readonly developerAccessCode: string;
}
