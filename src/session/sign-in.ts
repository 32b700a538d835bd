/*
 * Takes a filled form through authentication, the storing of the credentials, the loading of user
 * record and tenant, and the move to a home screen. The steps run one after the other, because the
 * later ones work with what the earlier ones left in the session's services. A step stops the
 * sign-in by throwing, and the catch in run decides what the user sees: a SignInEnd brings its own
 * follow-up, a SessionEnded passes silently, and other errors become a popup.
 */
import { inject } from '@angular/core';
import { AppControl } from '../device/app-control';
import { NativeSplash } from '../device/native-splash';
import { PhoneBridge } from '../device/phone-bridge';
import { SplashScreenService } from '../device/splash-screen-service';
import { StorePage } from '../device/store-page';
import { MessageHandlingService } from '../messages/message-handling-service';
import { SlotStage } from '../navigation/slot-stage';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import { LoggerService } from '../reference/logger-service';
import { SessionEnded } from '../reference/session-ended';
import { Settings } from '../reference/settings';
import { DateTimeConversionService } from '../rules/date-time-conversion-service';
import { DurationCalculationService } from '../tenant/duration-calculation-service';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { FormSignIn, type RegionQuestion } from './form-sign-in';
import { HttpInterceptorAndTimeoutService } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { needsOtherBuild } from './needs-other-build';
import { PartnersService } from './partners-service';
import { PexaData } from './pexa-data';
import { PushNotificationService } from './push-notification-service';
import { SecureStorageService } from './secure-storage-service';
import { SessionMemory } from './session-memory';
import { SignInEnd } from './sign-in-end';
import { VersionService } from './version-service';

interface Credentials {
  username: string;
  password: string;
  /** The form is filled in again at the next start of the app. */
  isRemembered: boolean;
}

const KEYS = AppConstants.LOCAL_STORAGE_KEYS;

/** Leads from the filled form to a home screen. Each visit of the sign-in page has its own. */
export class SignIn {
  private readonly appControl = inject(AppControl);
  private readonly bridge = inject(PhoneBridge);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly durations = inject(DurationCalculationService);
  private readonly formSignIn = inject(FormSignIn);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly logger = inject(LoggerService);
  private readonly memory = inject(SessionMemory);
  private readonly messages = inject(MessageHandlingService);
  private readonly nativeSplash = inject(NativeSplash);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);
  private readonly pushNotifications = inject(PushNotificationService);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly session = inject(HttpInterceptorAndTimeoutService);
  private readonly settings = inject(Settings);
  private readonly splash = inject(SplashScreenService);
  private readonly stage = inject(SlotStage);
  private readonly storePage = inject(StorePage);
  private readonly transition = inject(TransitionService);
  private readonly version = inject(VersionService);
  private hasRetried = false;

  /** Ends on a home screen, or on the form with at most one popup over it. */
  async run(credentials: Credentials, chooseRegion: RegionQuestion): Promise<void> {
    this.session.beginSession();
    try {
      const startTime = await this.formSignIn.authenticate(credentials.username, credentials.password, chooseRegion);
      // Stored before the data is fetched, so that a failure further on still leaves the accepted
      // name and password for the next start.
      await this.keepCredentials(credentials);
      await this.fetchData(credentials.isRemembered, startTime);
      await this.redirectToHomeOrDashboard();
    } catch (error) {
      this.messages.hideOverlay();
      this.splash.hideSplashScreenInstantly();
      if (error instanceof SignInEnd) error.whatFollows?.();
      else if (!(error instanceof SessionEnded)) this.messages.showFailure(error, 'CANNOT_FETCH_ERROR');
      // Awaited, so that run resolves only after the lists and the tenant of the failed attempt
      // are dropped and the next try starts without them.
      await this.memory.forget();
    }
  }

  /** The account has moved to the successor of this app. */
  handleMigrationFlag(): void {
    // Not awaited: a failure is logged and doesn't hold back the popup.
    this.pushNotifications.unregisterForSns().catch((error: unknown) => this.logger.error(error));
    this.hasRetried = false;
    const { successorIos, successorAndroid } = this.settings.storeIds;
    // A platform other than 'ios' leads to the Android id.
    const storeId = this.bridge.platform === 'ios' ? successorIos : successorAndroid;
    void this.messages.showPopup({
      title: 'UPGRADE_REQUIRED',
      body: 'PLEASE_DOWNLOAD_THE_NEW_VERSION_OF_VANTEL_CLOUD_APP',
      forceShow: true,
      buttons: [{ text: 'CANCEL' }, { text: 'DOWNLOAD', handler: () => this.storePage.open(storeId) }],
    });
  }

  private async keepCredentials({ username, password }: Credentials): Promise<void> {
    // Another name than the stored one means another user, who must not take over the fingerprint
    // settings and push messages of the former. With "anna" stored, a sign-in as "bob" removes
    // both keys, and one as "anna" keeps them. The comparison has to come before saveCredentials,
    // which replaces the stored name. Where the store can't be read, getItem gives null and the
    // settings are dropped at each sign-in.
    if ((await this.secureStorage.getItem(KEYS.USERNAME)) !== username) {
      localStorage.removeItem(KEYS.USE_FINGERPRINT);
      localStorage.removeItem(KEYS.FINGERPRINT_USER_CHOICE);
      this.pushNotifications.forgetFormerUser().catch((error: unknown) => this.logger.error(error));
    }
    // Failed writes don't reject here, so a store that refuses them doesn't stop the sign-in.
    await this.secureStorage.saveCredentials(username, password);
  }

  /** Loads what the screens need, unless server, app and account don't fit together. */
  private async fetchData(isRemembered: boolean, startTime: number): Promise<void> {
    localStorage.setItem(KEYS.AUTO_LOGIN, String(isRemembered));
    this.messages.showOverlay('FETCHING_DATA');
    this.logger.log('Get /user');
    const record = await this.loggedInUser.init(this.inflationConfig.zpxBaseUrl + AppConstants.APIS.USER_CONFIG_URI);
    try {
      this.pexaData.userConfigResponseCallback(record);
    } catch (error) {
      // Only an error that mentions private_account_home_url earns a second try, with the user
      // record fetched anew. The flag keeps it at one; without it, a record that fails the same
      // way each time would be fetched without end.
      if (this.hasRetried || !String(error).includes('private_account_home_url')) throw error;
      this.hasRetried = true;
      // The first startTime is passed on, so the measured duration covers both tries.
      return this.fetchData(isRemembered, startTime);
    }
    this.logger.log(`/user: of tenant ${this.pexaData.tenantId}`);
    this.durations.durationForMaLoginAndAddingItems(startTime, 'loading page', 'login');
    this.durations.maDashboardStartTime = Date.now();

    this.logger.log('Get T-POD version');
    const details = await this.pexaData.getTPodVersionInfo();
    this.logger.log(`TPOD version: ${JSON.stringify(details)}`);
    // Comes before the regions and the tenant are asked for: a build that doesn't fit the server
    // ends the sign-in here, without loading them.
    this.handleServerVersion(details.version);
    await this.version.initVersionService(details);
    // The popup is started and not waited for. That leaves no unhandled rejection from it, as
    // askForUpdate catches what showUpdatePopup throws.
    if (this.version.isCurrentVersionBlocked()) throw new SignInEnd(() => void this.askForUpdate());
    this.logger.log('Get available regions');
    // The two are asked for together. When one fails, the other is given up and the error goes on
    // to run.
    const [regions, tenant] = await this.pexaData.fetchRegionsAndData();
    this.logger.log(`Available regions: ${JSON.stringify(regions)}`);
    // The mark is part of the tenant's data, so it can be checked only after the load, but still
    // before push messages are set up and a home screen is shown.
    if (tenant.accountInformation?.isMigratedToTeza) throw new SignInEnd(() => this.handleMigrationFlag());
    // A failure is only logged, as a sign-in can do without push messages.
    if (this.bridge.isPresent && this.pushNotifications.isEnabled) {
      this.logger.log('Init push');
      this.pushNotifications.init().catch((error: unknown) => this.logger.error(error));
    }
    this.dateTime.setDateTimeFormat();
  }

  /** Each of two releases of the server has a build of the app. The start page loads the one that is noted here. */
  private handleServerVersion(version?: string): void {
    const { PREVIOUS_VERSION } = AppConstants.RELEASE_VERSION_NUMBER;
    // Written before the check below, because the restart relies on it. The previous version gives
    // 'true', another one 'false', which also clears a note left by an earlier sign-in.
    localStorage.setItem(KEYS.SHOULD_INJECT_PREVIOUS_RELEASE_BUNDLE, String(version === PREVIOUS_VERSION));
    if (!needsOtherBuild(version)) return;
    throw new SignInEnd(() => {
      this.nativeSplash.show();
      this.transition.restartApp();
    });
  }

  /** Without the update there is no way on. */
  private async askForUpdate(): Promise<void> {
    try {
      await this.version.showUpdatePopup();
    } catch {
      // Reached only when showUpdatePopup rejects; when it resolves, the app stays open.
      this.appControl.exit();
    }
  }

  private async redirectToHomeOrDashboard(): Promise<void> {
    const isPartner = await this.partners.shouldRedirectToPartnersView();
    const home = isPartner ? 'app.partner' : 'app.dashboard';
    // Until the home screen can stand, the form takes no second sign-in.
    await this.stage.load(home);
    // Started after the load has gone through. If the home screen can't be loaded, the error goes
    // to run and no check is left running behind the form.
    this.pexaData.initPeriodicCheckForMigration();
    this.messages.hideOverlay();
    // Notes the partner's own tenant, since pexaData.tenantId changes once the partner enters the
    // account of a customer.
    this.partners.varTenantId = isPartner ? this.pexaData.tenantId : '';
    const cleared = isPartner ? {} : { clearBackHistory: true, clearCacheViews: true };
    this.transition.stateGo(home, {}, { ...cleared, isSignedIn: true });
  }
}
