/*
 * Backs the screen on which the user sets the region, push notifications and the use of the
 * fingerprint. A choice goes straight to the service or storage that keeps it, so nothing has to
 * be saved at the end. The fingerprint switch waits for an asynchronous check that starts with the
 * screen, and a change of region ends the visit by leading home.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PhoneBridge } from '../../../device/phone-bridge';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { AppConstants } from '../../../reference/app-constants';
import type { TextKey } from '../../../reference/text-key';
import { CommonService } from '../../../rules/common-service';
import { FingerprintService } from '../../../session/fingerprint-service';
import { hasBothRegions, InflationConfigService } from '../../../session/inflation-config-service';
import { PartnersService } from '../../../session/partners-service';
import { PexaData } from '../../../session/pexa-data';
import { PushNotificationService } from '../../../session/push-notification-service';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { RegionSelectionPopupController } from '../../../ui/region-selection-popup/region-selection-popup';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';

const { USE_FINGERPRINT } = AppConstants.LOCAL_STORAGE_KEYS;

/** What the user decides about the app on this phone. */
@Component({
  selector: 'app-settings',
  imports: [FieldQxController, IonContent, ToggleBtnCellController],
  templateUrl: './settings.html',
  styleUrl: './settings.css',
})
export class SettingsController extends State {
  /**
   * Both stay false until the phone has answered, and for good where it has no fingerprint to
   * offer.
   */
  protected isFingerprintAvailable = false;
  protected isFingerprintToggleOn = false;
  protected readonly isOnPhone = inject(PhoneBridge).isPresent;
  protected readonly pushNotifications = inject(PushNotificationService);
  private readonly common = inject(CommonService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly messages = inject(MessageHandlingService);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);
  private readonly regionSelection = inject(RegionSelectionPopupController);
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('SETTINGS');
    // Not awaited, as a constructor can't wait: the screen may be there before the answer is.
    void this.offerFingerprint();
  }

  /**
   * The service's promise is returned, so the caller can wait for the change and notice that it
   * failed.
   */
  protected readonly enablePushNotifications = () => this.pushNotifications.init();
  protected readonly disablePushNotifications = () => this.pushNotifications.turnOff();
  /**
   * localStorage holds text, so the choice is kept as 'true' or 'false' and compared as text when
   * it is read.
   */
  protected readonly useFingerprint = () => localStorage.setItem(USE_FINGERPRINT, 'true');
  protected readonly dontUseFingerprint = () => localStorage.setItem(USE_FINGERPRINT, 'false');

  /** There is nothing to choose for an account that has one region. */
  protected shouldDisableRegionField(): boolean {
    return !hasBothRegions(this.inflationConfig.regionsUrl);
  }

  /** The user's default; in the account of a customer the region of that. */
  protected getRegionName(): TextKey {
    const { inflationConfig } = this;
    const server = this.pexaData.isLoggedInAsCustomerAccount()
      ? inflationConfig.zpxBaseUrl
      : inflationConfig.getZpxFromLocalStorage();
    // Compared letter by letter with the European address. Whatever else is there, also nothing
    // stored, counts as the United States.
    return server === inflationConfig.regionsUrl.euRegionUrl ? 'EUROPE' : 'UNITED_STATES';
  }

  protected async selectRegion(): Promise<void> {
    // Asked before the popup opens: the region shown is then that of the customer's server, not a
    // default the user could change.
    if (this.pexaData.isLoggedInAsCustomerAccount()) {
      await this.messages.showPopup({ body: 'DEFAULT_REGION_CAN_T_BE_SWITCHED_FOR_TENANTS' });
      return;
    }
    const hasMoved = await this.regionSelection.showRegionSelectionPopup({
      regionPopupTitle: this.common.isVarAccount ? 'SELECT_DEFAULT_REGION' : 'SELECT_DEFAULT_TENANT_REGION',
      buttonsText: ['CANCEL', 'SELECT'],
      shouldFetchData: true,
      shouldLoadFromLocalStorage: true,
    });
    // A popup that was left without a change keeps the user on this screen.
    if (hasMoved) this.goHome();
  }

  private async offerFingerprint(): Promise<void> {
    if (!(await this.fingerprint.isAvailable())) return;
    this.isFingerprintAvailable = true;
    // A key that was never written gives null, which reads as off.
    this.isFingerprintToggleOn = localStorage.getItem(USE_FINGERPRINT) === 'true';
  }

  /** The screens behind this one show the tenant of the region that was left. */
  private goHome(): void {
    const home = this.partners.varTenantId ? 'app.partner' : 'app.dashboard';
    this.transition.stateGo(home, {}, { clearBackHistory: true, clearCacheViews: true });
  }
}
