import { Component, inject, type TemplateRef, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { AppControl } from '../../../device/app-control';
import { Clipboard } from '../../../device/clipboard';
import { CurrentWifi } from '../../../device/current-wifi';
import { PhoneBridge } from '../../../device/phone-bridge';
import { WifiGateway } from '../../../device/wifi-gateway';
import { WifiSettings } from '../../../device/wifi-settings';
import { InAppBrowserService } from '../../../messages/in-app-browser-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import type { PopupOptions } from '../../../messages/popup/open-popup';
import { ToastService } from '../../../messages/toast/toast-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import type { ScreenName, ScreenPage, StateParams } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { LatestRequest } from '../../../reference/latest-request';
import { LoggerService } from '../../../reference/logger-service';
import { Settings } from '../../../reference/settings';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { isOnNetwork, recoverySsidOf } from '../../../rules/aps/recovery-network';
import { isApOnFloorplan } from '../../../rules/floor-plans/ap-on-floorplan';
import { HttpInterceptorAndTimeoutService } from '../../../session/http-interceptor-and-timeout-service';
import { HttpService } from '../../../session/http-service';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { LiveValue } from '../../../ui/live-value/live-value';

enum RecoverMeClickActions {
  Copy,
  Settings,
  Transit,
}

const INTERNET_CHECK_MS = 10_000;

/**
 * Leads an administrator through the recovery of an AP, on the spot: into the AP's own Wi-Fi network, to the page that the AP
 * has there, and back into a network with internet. Each step is taken when the user comes back to the app.
 */
@Component({
  selector: 'app-recover-me',
  imports: [IconButton, IonButton, IonContent, IonIcon, LiveValue, TranslatePipe],
  templateUrl: './recover-me.html',
  styleUrl: './recover-me.css',
})
export class RecoverMeController extends State<'app.recover-me'> implements ScreenPage {
  protected readonly actions = RecoverMeClickActions;
  protected readonly nameOfAp = nameOfAp;
  private readonly administrators = inject(AdministratorModel);
  private readonly appControl = inject(AppControl);
  private readonly aps = inject(ApsMaModel);
  private readonly browser = inject(InAppBrowserService);
  private readonly clipboard = inject(Clipboard);
  private readonly http = inject(HttpService);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);
  private readonly session = inject(HttpInterceptorAndTimeoutService);
  private readonly settings = inject(Settings);
  private readonly toasts = inject(ToastService);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  private readonly wifi = inject(CurrentWifi);
  private readonly wifiGateway = inject(WifiGateway);
  private readonly wifiSettings = inject(WifiSettings);
  private readonly isIos = inject(PhoneBridge).platform === 'ios';
  private readonly incorrectNetworkText = viewChild.required<TemplateRef<unknown>>('incorrectNetworkText');

  protected readonly currentAp = entityOfScreen(() => this.aps.getOne(this.view.stateParams.apId));
  /** Nothing for an AP whose MAC address isn't known. */
  protected recoverMeNetworkSsid = recoverySsidOf(this.currentAp()?.states.details?.macAddress);
  protected readonly macAddressRequest = new LatestRequest();
  /** The passphrase in clear text: nothing else is shown or copied. */
  protected prettyPassphrase?: string;
  protected readonly passphraseRequest = new LatestRequest();
  /** Else the second page, which leads back to the internet. */
  protected shouldShowConnectApHtmlTemplate = true;
  private isSettingsBtnClicked = false;
  private isRecoverMePageOpened = false;
  private isPopupShown = false;
  private stopListening?: () => void;
  /** What the user's latest return has begun. The next one, and leaving the screen, put an end to it. */
  private latestReturn?: AbortController;

  constructor() {
    super();
    const ap = this.currentAp();
    if (!ap) return;
    this.setHeaderTitle(() => ({ plain: nameOfAp(this.currentAp()!) }));
    this.fetchPassphrase();
    if (this.recoverMeNetworkSsid) return;
    void this.macAddressRequest.follow(this.aps.getOneByPage(ap.id), (answered) => {
      this.recoverMeNetworkSsid = recoverySsidOf(answered?.states.details?.macAddress);
    });
  }

  entered(): void {
    if (!this.currentAp()) return;
    this.stopListening = this.appControl.onResumed(() => void this.comeBack());
  }

  left(): void {
    this.stopListening?.();
    this.endLatestReturn();
  }

  protected click(action: RecoverMeClickActions, move?: { stateName: ScreenName; stateParams: StateParams }): void {
    if (action === RecoverMeClickActions.Copy) void this.copyPassphrase();
    else if (action === RecoverMeClickActions.Settings) void this.openWifiSettings();
    else if (move) this.transition.stateGo(move.stateName, move.stateParams);
  }

  /** Whether the AP hangs on a floor plan that has a picture. */
  shouldShowViewOnFloorplanBtn(): boolean {
    const ap = this.currentAp()!;
    const plans = this.venues.getOne(ap.venue.name)?.floorplans.floorplan ?? [];
    return plans.some((plan) => plan.image.uri && isApOnFloorplan(ap, plan));
  }

  /** Before anybody walks to the AP: there is no internet in its network. */
  protected fetchPassphrase(): void {
    void this.passphraseRequest.follow(this.administrators.fetchRecoverMePassphrase(), (passphrase) => {
      this.prettyPassphrase = passphrase;
    });
  }

  private async copyPassphrase(): Promise<void> {
    if (!this.prettyPassphrase) return;
    try {
      await this.clipboard.copy(this.prettyPassphrase);
      this.toasts.show('COPIED');
    } catch {
      void this.tell({ body: 'ERROR' });
    }
  }

  private async openWifiSettings(): Promise<void> {
    this.isSettingsBtnClicked = true;
    // On an iPhone the question would count as a return, and nobody needs the network's name there.
    if (!this.isIos && !this.isRecoverMePageOpened) await this.wifi.askForSsid();
    try {
      await this.wifiSettings.open();
    } catch {
      void this.tell({ body: 'WIFI_SETTINGS_NOT_OPENED' });
    }
  }

  private async comeBack(): Promise<void> {
    // Who was away for too long is told of that alone.
    if (this.session.isOver) return;
    this.endLatestReturn();
    const thisReturn = (this.latestReturn = new AbortController());
    // An iPhone's user opens the AP's page there.
    this.isRecoverMePageOpened ||= this.isIos;
    if (this.isRecoverMePageOpened) {
      await this.checkInternet(thisReturn);
      return;
    }
    const isConnected = await this.isOnRecoveryNetwork();
    if (this.latestReturn !== thisReturn || isConnected === undefined) return;
    if (isConnected) await this.openRecoverMePage();
    else await this.tell({ title: 'WRONG_WIRELESS_NETWORK', body: this.incorrectNetworkText() });
  }

  /** Undefined when nothing can be said. */
  private async isOnRecoveryNetwork(): Promise<boolean | undefined> {
    if (!this.recoverMeNetworkSsid) return undefined;
    const current = await this.wifi.getSsid().catch(() => '');
    const isConnected = isOnNetwork(this.recoverMeNetworkSsid, current);
    if (isConnected === undefined) this.logger.error("Can't get SSID");
    return isConnected;
  }

  private async openRecoverMePage(): Promise<void> {
    this.closePopup();
    this.isRecoverMePageOpened = true;
    try {
      const address = await this.wifiGateway.getAddress();
      await this.browser.openLink(`http://${address}`);
    } catch {
      this.logger.error("Can't get the gateway IP address");
      await this.tell({ body: 'CANT_GET_THE_GATEWAY_IP_ADDRESS' });
    }
  }

  /** Nobody leaves the screen before there is internet again: no other would work. */
  private async checkInternet(thisReturn: AbortController): Promise<void> {
    this.closePopup();
    this.setLocked(true);
    this.shouldShowConnectApHtmlTemplate = !this.isSettingsBtnClicked;
    const endWait = this.messages.showOverlay('CHECKING_INTERNET_ACCESS');
    const limit = setTimeout(() => thisReturn.abort(), INTERNET_CHECK_MS);
    // Another address each time: no memory of the phone's may answer.
    const address = new URL(`/?${Date.now()}`, this.settings.servers.authentication).href;
    const isOnline = await this.http.httpRequest(address, 'HEAD', thisReturn);
    clearTimeout(limit);
    // Who has taken the overlay away has ended the session.
    if (!endWait() || this.latestReturn !== thisReturn) return;
    if (isOnline) {
      this.setLocked(false);
      this.transition.goBack();
    } else await this.tell({ body: 'CONNECTION_ERROR' });
  }

  private endLatestReturn(): void {
    const former = this.latestReturn;
    this.latestReturn = undefined;
    former?.abort();
  }

  private setLocked(isLocked: boolean): void {
    this.transition.setVariableAsDefault();
    this.transition.canTransit = !isLocked;
    this.view.header.isLocked = isLocked;
  }

  /** Shows one popup at a time: the user may come back again before it is closed. */
  private async tell(options: PopupOptions<void>): Promise<void> {
    if (this.isPopupShown) return;
    this.isPopupShown = true;
    await this.messages.showPopup(options);
    this.isPopupShown = false;
  }

  private closePopup(): void {
    if (this.isPopupShown) this.messages.closeCurrentPopup();
  }
}
