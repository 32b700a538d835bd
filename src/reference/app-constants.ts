/** What is the same in every installation; what differs stands in `Settings`. */
export class AppConstants {
  static readonly APP_VERSION = '2.4.0';

  /** Releases of the tenant's server and the build that serves each; compared as texts. */
  static readonly RELEASE_VERSION_NUMBER = {
    PREVIOUS_VERSION: '18.02',
    CURRENT_VERSION: '18.02b',
  } as const;

  /** Width of every floor plan in the server's units, whatever the size of its picture. */
  static readonly SERVER_SCALE = 8000;
  /** Height of every floor plan in the server's units. */
  static readonly SERVER_SCALE_Y_COORDINATES = 4000;

  /** The service lets so many networks be on for any one AP. */
  static readonly MAX_NUMBER_OF_ADVERTISED_NETWORK_ON_VENUE = 7;
  /** APs that are created at the same time; the next ones follow when all of these are settled. */
  static readonly NUMBER_OF_REQUESTS_FOR_BATCH_APS_CREATION = 3;

  /** How the name of an AP's recovery network begins. */
  static readonly RECOVER_ME_SSID_PREFIX = 'Dadozer.Or-';

  /** Source of a social sign-in app: the service's own, or one that the tenant brings. */
  static readonly VANTEL_GUEST_APP_NAME = 'vantel';
  static readonly TENANT_GUEST_APP_NAME = 'tenant';

  /** Paths, each put behind a base address as it stands. */
  static readonly APIS = {
    /** Behind the address of a tenant's server. */
    TPOD_VERSION_API: '/server/details',
    /** Behind the tenant's base address. */
    PUSH_NOTIFICATION_ENDPOINT: 'api/running/tenants/tenant/{tenantId}/account-information/notification-endpoints',
    /** Through the gateway, followed by the id of the account to switch to. */
    PARTNER_REDIRECT: '/zpx/redirect/',
    /** Through the gateway. */
    TENANT_FETCH_URI: 'api/running/tenants/tenant/{tenant_id}?deep&operations=false&with-defaults',
    /** Behind the management server's address, or a customer's own. */
    USER_CONFIG_URI: '/user',
    /** Behind the management server's address (a fresh sign-in page), or the tenant's base address (logout). */
    LOGOUT_URI: '/logout_rest',
    /** Behind the management server's address. */
    GET_TPOD_URL_OF_TENANT: '/tenant/{tenant_id}/pod',
    /** Through the gateway. */
    GET_VAR_REGIONS: '/tenants/tenant/{tenant_id}/login-url',
  } as const;

  /** Fields of the sign-in form. */
  static readonly AUTHENTICATION = {
    USERNAME_FIELD_NAME: 'user[username]',
    PASSWORD_FIELD_NAME: 'user[password]',
    AUTHENTICITY_TOKEN: 'authenticity_token',
  } as const;

  /** Names in the record of a push endpoint. */
  static readonly PUSH_NOTIFICATIONS = {
    APPLICATION_NAME: 'pexa',
    PLATFORM_GCM: 'GCM',
    PLATFORM_APNS: 'APNS',
  } as const;

  /** Paths behind the address of the business-card service. */
  static readonly BUSINESS_CARD_CONSTANTS = {
    PROCESS_BUSINESS_CARD_URL: '/processBusinessCard',
    TASK_STATUS_URL: '/getTaskStatus',
  } as const;

  /** The phone's secure store. It alone keeps the user's name and password. */
  static readonly SECURE_STORAGE_KEY = 'PEXA_VANTEL_CLOUD';

  /** All keys of the browser's local storage. Values are texts; a key that was never written is absent, not "false". */
  static readonly LOCAL_STORAGE_KEYS = {
    /** An item of the secure store, never of local storage. Written at sign-in. */
    USERNAME: 'username',
    /** As `USERNAME`. */
    PASSWORD: 'password',
    /** The record of the signed-in user. Written after each fetch of it; cleared when the session ends. */
    USER_CONFIG: 'userConfig',
    /** Written by the dashboard's question, the settings screen and the sign-in; cleared when another user signs in. */
    USE_FINGERPRINT: 'useFingerprint',
    /** Written by the dashboard's question; cleared when another user signs in. */
    FINGERPRINT_USER_CHOICE: 'fingerprintUserChoice',
    /** Written at sign-in; cleared when the session ends. */
    AUTO_LOGIN: 'rememberCredentials',
    /** Written by push registration; cleared when the endpoint is removed, and when another user signs in. */
    REGISTRATION_ID: 'notificationRegistrationId',
    /** The tenants that know the registration; written and cleared with it. */
    REGISTERED_TENANTS: 'notificationTenants',
    /** Written when the calibration screen first shows its help; never cleared. */
    IS_CALIBRATION_RAN_BEFORE: 'isCalibrationRanBefore',
    /** Written by the choice of a region; never cleared. */
    IS_HOSTING_REGION_SELECTED: 'isHostingRegionSelected',
    /** Written by the settings screen and the removal of the endpoint; never cleared. All but "false" means yes. */
    IS_PUSH_NOTIFICATIONS_ENABLED: 'isPushNotificationsEnabled',
    /** Written by the sign-in's check of the server's release, read before the app is loaded; never cleared. */
    SHOULD_INJECT_PREVIOUS_RELEASE_BUNDLE: 'shouldInjectPreviousReleaseBundle',
    /** Written by the consent screen; never cleared. */
    IS_PRIVACY_POLICY_AND_TOC_APPROVED: 'isPrivacyPolicyAndTocApproved',
    /** Written at the first start, by the choices of servers and of a region, and by the sign-in; never cleared. */
    API_URLS: {
      TENANT_BASE_URL: 'tenantBaseUrl',
      ZPX_BASE_URL: 'zpxBaseUrl',
      AUTH_BASE_URL: 'authBaseUrl',
      INFLATION_TYPE: 'inflationType',
    },
    /** Written by the search screen; never cleared. */
    RECENT_SEARCHES_KEY: 'recentSearches',
    /** Written by the logger when its level is set; never cleared. */
    LOG_LEVEL: 'pexa_ui_log_level',
    /** Written and cleared by the switch of the developer mode. */
    DEVELOPER_MODE: 'devmode',
  } as const;
}
