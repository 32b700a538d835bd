/*
 * Collects a user name and password, which are typed, restored from the secure store or read after
 * a biometric prompt, and hands them to the sign-in. Construction starts to fill the form and to
 * look for the fingerprint; entered deals with the splash screen, a moved account and the return
 * from the consent. All ways of signing in meet in login, which checks the form and turns off to
 * the consent if none is recorded. The form survives that detour in view.kept.
 */
import { Component, inject, Injector, runInInjectionContext } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { BiometricPrompt } from '../../../device/biometric-prompt';
import { Keyboard } from '../../../device/keyboard';
import { PhoneBridge } from '../../../device/phone-bridge';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { InAppBrowserService } from '../../../messages/in-app-browser-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { AppConstants } from '../../../reference/app-constants';
import { EMAIL_ADDRESS } from '../../../reference/email-address';
import { loadFile } from '../../../reference/load-file';
import { Refused } from '../../../reference/refused';
import { Settings } from '../../../reference/settings';
import { CommonService } from '../../../rules/common-service';
import { FingerprintService } from '../../../session/fingerprint-service';
import { SecureStorageService } from '../../../session/secure-storage-service';
import type { SignIn } from '../../../session/sign-in';
import { registerSignInIcons } from '../../../ui/sign-in-icons';

const KEYS = AppConstants.LOCAL_STORAGE_KEYS;
const CONSENT = 'privacy-policy-and-toc-agreement-master.privacy-policy-and-toc-agreement';

/**
 * The sign-in page: where the app starts and where every session ends. What signing in needs is loaded once the page
 * stands.
 */
@Component({
  selector: 'app-login',
  imports: [IonButton, IonCheckbox, IonContent, IonIcon, IonInput, TranslatePipe],
  templateUrl: './login.html',
  styleUrl: './login.css',
})
export class LoginController extends State<'login'> implements ScreenPage {
  /** As typed. */
  protected username = '';
  protected password = '';
  protected isPasswordShown = false;
  /** It came from the phone's secure store: whoever holds the phone may sign in with it, but not read it. */
  protected isPasswordStored = false;
  /**
   * No entry counts as yes here. Fetching the password in restoreForm is stricter and asks for a
   * stored 'true'.
   */
  protected isRememberCredentialsEnabled = localStorage.getItem(KEYS.AUTO_LOGIN) !== 'false';
  protected isFingerprintAvailable = false;
  private readonly biometricPrompt = inject(BiometricPrompt);
  private readonly bridge = inject(PhoneBridge);
  private readonly browser = inject(InAppBrowserService);
  private readonly common = inject(CommonService);
  private readonly fingerprint = inject(FingerprintService);
  /**
   * Creates what is loaded later, when the injection context of the construction is gone.
   */
  private readonly injector = inject(Injector);
  private readonly keyboard = inject(Keyboard);
  private readonly messages = inject(MessageHandlingService);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly settings = inject(Settings);
  private readonly splash = inject(SplashScreenService);
  private readonly transition = inject(TransitionService);
  /**
   * Made by loadSignIn on first need and kept for further attempts.
   */
  private signIn?: SignIn;

  constructor() {
    super();
    registerSignInIcons();
    // Neither this nor the next call is awaited: the page can be used while the phone is still
    // answering.
    void this.restoreForm();
    void this.showFingerprintIfAvailable();
  }

  entered(): void {
    this.splash.showAnimatedSplashScreen();
    this.splash.hideSplashScreenWhenPlayed();
    if (this.view.stateParams.isMigratedToTeza) void this.showMovedAccount();
    // Needs a filled form, or login returns at once. A page built anew after the consent has one
    // by now, because restoreForm puts kept values back without waiting for anything.
    if (this.common.isFromTocAgreement) void this.login();
    // Cleared on every entering, so that one consent starts one sign-in at most.
    this.common.isFromTocAgreement = false;
  }

  protected isSubmitBtnDisabled(): boolean {
    return !this.validUsername() || !this.password;
  }

  /** Goes on by itself, over the consent and the choice of a region where they are due, to a home screen. */
  protected async login(): Promise<void> {
    // A form can be submitted past its disabled button, and entered calls this method too.
    if (this.isSubmitBtnDisabled()) return;
    if (localStorage.getItem(KEYS.IS_PRIVACY_POLICY_AND_TOC_APPROVED) === null) {
      // The mark of a stored password travels along; without it, the password would pass for a
      // typed one after the detour.
      const { username, password, isPasswordStored, isRememberCredentialsEnabled } = this;
      // Until the user is back from there, and nowhere else.
      this.view.kept = { username, password, isPasswordStored, isRememberCredentialsEnabled };
      this.transition.stateGo(CONSENT);
      return;
    }
    this.keyboard.close();
    this.messages.shouldShowPopups = true;
    // Up before the loading and not taken down after it, since the sign-in follows directly. That
    // is why attempt, which ends its overlay with its own work, isn't used here.
    this.messages.showOverlay('AUTHENTICATING');
    let signIn: SignIn;
    try {
      signIn = await this.loadSignIn();
    } catch (error) {
      this.messages.hideOverlay();
      this.messages.showFailure(error);
      return;
    }
    const { password, isRememberCredentialsEnabled: isRemembered } = this;
    await signIn.run({ username: this.validUsername(), password, isRemembered }, () => this.chooseRegion());
  }

  protected typePassword(password: string): void {
    this.password = password;
    // The mark goes when the field is emptied. Changing a few characters of a stored password
    // keeps it, as what remains still comes from the store.
    if (!password) this.isPasswordStored = false;
  }

  protected openForgotPasswordLink(): void {
    void this.browser.openLink(this.settings.links.forgotPassword);
  }

  protected async loginUsingFingerprint(): Promise<void> {
    // The overlay is up from the first tap on: a second one would start a sign-in of its own.
    const read = await this.messages.attempt(
      'AUTHENTICATING',
      async () => (await this.biometricPrompt.ask()) && this.readCredentials(),
      'FAILED_TO_INIT_OR_AUTH',
    );
    // There is no read after a failure, and its result is false when the prompt was not passed.
    // Neither leads to a sign-in.
    if (!read?.result) return;
    Object.assign(this, read.result, { isPasswordStored: true, isPasswordShown: false });
    await this.login();
  }

  /** The developers' access code in place of a name opens the choice of servers. */
  protected async watchForAccessCode(): Promise<void> {
    const { developerAccessCode } = this.settings;
    // Without the first test, an empty code in the settings would match an empty field.
    if (!developerAccessCode || this.username !== developerAccessCode) return;
    this.keyboard.close();
    const loaded = await this.messages.attempt('LOADING', () => loadFile(() => import('./server-configuration-popup')));
    if (!loaded) return;
    this.username = '';
    const popup = this.injector.get(loaded.result.ServerConfigurationPopup);
    // Emptying the field through typePassword also drops the mark of a stored password.
    if (await popup.showInflationConfigPopup()) this.typePassword('');
  }

  /** Empty until an e-mail address was typed. */
  private validUsername(): string {
    const username = this.username.trim();
    return EMAIL_ADDRESS.test(username) ? username : '';
  }

  private async restoreForm(): Promise<void> {
    const typed = this.view.kept;
    // Emptied as soon as it is read, so that the password doesn't stay behind in the view.
    this.view.kept = {};
    // Looks for the key, not for a value: login keeps all four values together, while an emptied
    // view has none of them.
    if ('password' in typed) Object.assign(this, typed);
    else if (localStorage.getItem(KEYS.AUTO_LOGIN) === 'true') await this.restoreCredentials();
    else await this.restoreUsername();
  }

  private async restoreCredentials(): Promise<void> {
    await this.restoreUsername();
    const password = await this.secureStorage.getItem(KEYS.PASSWORD);
    // Checked after the waiting, so a password typed meanwhile wins over the stored one.
    if (this.password || !password) return;
    this.password = password;
    this.isPasswordStored = true;
    // Hides the password again, in case the user had it shown while the store was answering.
    this.isPasswordShown = false;
  }

  /** For who has shown a finger. Another phone's backup brings no password along. */
  private async readCredentials(): Promise<{ username: string; password: string }> {
    const username = await this.secureStorage.getItem(KEYS.USERNAME);
    const password = await this.secureStorage.getItem(KEYS.PASSWORD);
    // Thrown inside attempt, so loginUsingFingerprint ends without touching the form.
    if (!username || !password) throw new Refused('NO_PASSWORD_ON_THIS_PHONE');
    return { username, password };
  }

  /** The phone may take its time: what was typed meanwhile stays. */
  private async restoreUsername(): Promise<void> {
    const username = await this.secureStorage.getItem(KEYS.USERNAME);
    // With nothing stored the field still holds a string, which validUsername needs for trimming.
    this.username ||= username ?? '';
  }

  private async showFingerprintIfAvailable(): Promise<void> {
    const isAvailable = this.bridge.isPresent && (await this.fingerprint.isAvailable());
    // A definite false also turns the stored setting off, so the fingerprint isn't offered again
    // just because it becomes available later. An undefined answer would leave the setting alone.
    if (isAvailable) this.isFingerprintAvailable = localStorage.getItem(KEYS.USE_FINGERPRINT) === 'true';
    else if (isAvailable === false) localStorage.setItem(KEYS.USE_FINGERPRINT, 'false');
  }

  private async showMovedAccount(): Promise<void> {
    try {
      // Nobody awaits this method, so a failed loading has to be caught here or it would end as an
      // unhandled rejection.
      (await this.loadSignIn()).handleMigrationFlag();
    } catch (error) {
      this.messages.showFailure(error);
    }
  }

  private async loadSignIn(): Promise<SignIn> {
    // Without popups nobody could be asked before something is lost.
    const [{ SignIn }] = await loadFile(() =>
      Promise.all([import('../../../session/sign-in'), import('../../../messages/popup/popup')]),
    );
    // The injection context is lost after an await and is entered again for the constructor. Later
    // calls get the first instance back.
    return (this.signIn ??= runInInjectionContext(this.injector, () => new SignIn()));
  }

  private async chooseRegion(): Promise<boolean> {
    const { RegionSelectionPopupController } = await loadFile(
      () => import('../../../ui/region-selection-popup/region-selection-popup'),
    );
    // Taken down once the popup's code has arrived, so that there is no gap without a sign of work
    // while it loads and the choice isn't blocked.
    this.messages.hideOverlay();
    return this.injector.get(RegionSelectionPopupController).showRegionSelectionPopup({
      regionPopupTitle: 'SELECT_DEFAULT_REGION',
      regionSelectionNote: 'YOU_CAN_CHANGE_THIS_LATER_IN_THE_SETTINGS',
      buttonsText: ['CONTINUE'],
      shouldSaveToLocalStorage: true,
    });
  }
}
