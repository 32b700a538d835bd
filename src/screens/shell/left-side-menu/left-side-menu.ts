/*
 * Builds the menu from groups of rows and decides which of them show, by the screen and the
 * account. A tap closes the drawer first, then runs the row's callback or goes to its screen.
 * Changing the region and going home to the partner move the session itself: both stop where
 * leaving the screen is barred, and both wait for the move before they tell the parent or change
 * the screen. The name, company and region of the user are read from the models whenever the menu
 * is drawn.
 */
import { Component, inject, output, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { InAppBrowserService } from '../../../messages/in-app-browser-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import type { ScreenName } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { Settings } from '../../../reference/settings';
import type { TextKey } from '../../../reference/text-key';
import { AccountSwitch } from '../../../session/account-switch';
import { hasBothRegions, InflationConfigService } from '../../../session/inflation-config-service';
import { PartnersService } from '../../../session/partners-service';
import { PexaData } from '../../../session/pexa-data';
import { storedUser } from '../../../session/stored-user';
import { DataStore } from '../../../tenant/data-store';
import { LoggedInUserService } from '../../../tenant/logged-in-user-service';
import { DialogLayer } from '../../../ui/dialog-layer/dialog-layer';
import { RegionSelectionPopupController } from '../../../ui/region-selection-popup/region-selection-popup';

/**
 * A row needs a screen or a callback; with neither, a tap would just close the menu. The id is
 * also what shouldShowItem() goes by, so a renamed row must be renamed there too.
 */
interface SideMenuItem {
  id: string;
  text: TextKey;
  icon: string;
  /** The screen that it opens. */
  stateName?: ScreenName;
  /**
   * Goes before stateName where a row has both.
   */
  clickCallback?: () => void;
}

/** Who is signed in, and the ways to the main lists, the settings and out. Slides in from the left. */
@Component({
  selector: 'app-left-side-menu',
  imports: [DialogLayer, IonIcon, TranslatePipe],
  templateUrl: './left-side-menu.html',
  styleUrls: ['../menu-dialog.css', './left-side-menu.css'],
})
export class LeftSideMenuController {
  /** The session has moved to another region. */
  readonly regionChangedCallback = output();
  /** With a line between the groups; the last one keeps to the lower edge. */
  protected readonly sideMenuItems: SideMenuItem[][] = [
    [
      { id: 'home-btn', text: 'VAR_HOME', icon: 'vc-home', clickCallback: () => void this.redirectToPartnersView() },
      { id: 'dashboard-btn', text: 'DASHBOARD', icon: 'vc-dashboard', stateName: 'app.dashboard' },
      { id: 'venues-btn', text: 'VENUES_WITHOUT_NUMBERS', icon: 'vc-venue', stateName: 'app.venuesList' },
      { id: 'networks-btn', text: 'NETWORKS_WITHOUT_NUMBERS', icon: 'vc-network', stateName: 'app.networksList' },
      { id: 'clients-btn', text: 'CLIENTS_WITHOUT_NUMBERS', icon: 'vc-client', stateName: 'app.client-list' },
      { id: 'events-btn', text: 'EVENTS_WITHOUT_NUMBERS', icon: 'vc-event', stateName: 'app.event-list' },
    ],
    [
      { id: 'settings-btn', text: 'SETTINGS', icon: 'vc-settings', stateName: 'app.settings' },
      { id: 'administration-btn', text: 'ADMINISTRATION', icon: 'vc-administration', stateName: 'app.administration' },
      { id: 'help-btn', text: 'HELP', icon: 'vc-help', clickCallback: () => this.openHelpLink() },
      { id: 'about-btn', text: 'ABOUT', icon: 'vc-about', stateName: 'app.about' },
    ],
    [{ id: 'logout-btn', text: 'LOGOUT', icon: 'vc-logout', clickCallback: () => this.logout() }],
    [{ id: 'feedback-btn', text: 'SEND_FEEDBACK', icon: 'vc-feedback', stateName: 'app.feedback' }],
  ];
  private readonly accountSwitch = inject(AccountSwitch);
  private readonly administrators = inject(AdministratorModel);
  private readonly browser = inject(InAppBrowserService);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly messages = inject(MessageHandlingService);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);
  private readonly regionPopup = inject(RegionSelectionPopupController);
  private readonly settings = inject(Settings);
  private readonly store = inject(DataStore);
  private readonly transition = inject(TransitionService);
  private readonly drawer = viewChild.required(DialogLayer);
  /**
   * Read once, when the menu is made: a later change of what is stored doesn't show here.
   */
  private readonly userConfig = storedUser();

  open(): void {
    this.drawer().open();
  }

  protected getUsersName(): string {
    const { firstname, lastname } = this.administrators.getUserInfo();
    const { userConfig } = this;
    // An empty name counts as missing, so the next source is tried: first the administrator, then
    // the stored user under either spelling of the key.
    const first = firstname || userConfig.first_name || userConfig['first-name'];
    const last = lastname || userConfig.last_name || userConfig['last-name'];
    // With no first name and the last name "Berg" this gives "Berg": a missing part becomes an
    // empty text, and trim takes the blank left over.
    return `${first ?? ''} ${last ?? ''}`.trim();
  }

  protected getUsersCompany(): string {
    return this.store.getLoggedInTenant().accountInformation.fullName;
  }

  protected getRegionOfUser(): string | undefined {
    const region = this.loggedInUser.getRegion();
    // Just this one region is shown under another name; others, and a missing one, pass through as
    // they are.
    return region === 'NA' ? 'US' : region;
  }

  /** Where there is only one region, and in the account of a customer, there is nothing to choose. */
  protected shouldShowRegion(): boolean {
    return hasBothRegions(this.inflationConfig.regionsUrl) && !this.pexaData.isLoggedInAsCustomerAccount();
  }

  protected shouldShowItem({ id }: SideMenuItem): boolean {
    // These four rows show on any screen and in any account.
    if (['settings-btn', 'help-btn', 'about-btn', 'feedback-btn'].includes(id)) return true;
    // The others are hidden on the partner's home, logout among them. Elsewhere they show, but the
    // home row also needs a partner to go to: with varTenantId "fern" it shows on the dashboard
    // and not on the partner's home.
    return !this.transition.isAtPartnerHome() && (id !== 'home-btn' || this.partners.varTenantId !== '');
  }

  protected click({ clickCallback, stateName }: SideMenuItem): void {
    // Closing comes before the action, so a popup or a new screen doesn't have to share the page
    // with the open drawer.
    this.drawer().close();
    if (clickCallback) clickCallback();
    else if (stateName) this.transition.stateGo(stateName);
  }

  /** The session doesn't move under a screen with unsaved input. */
  protected async selectRegion(): Promise<void> {
    this.drawer().close();
    // Tested after closing, so the tap still closes the menu when nothing more may happen.
    if (!this.transition.canTransit) return;
    const hasMoved = await this.regionPopup.showRegionSelectionPopup({
      regionPopupTitle: 'SELECT_REGION',
      buttonsText: ['CANCEL'],
      shouldFetchData: true,
      shouldSaveToLocalStorage: false,
    });
    // The parent hears of a move that took place; when the popup gives false, nothing is emitted.
    if (hasMoved) this.regionChangedCallback.emit();
  }

  /** From a customer's account back to the partner's own. As with a region, not under unsaved input. */
  private async redirectToPartnersView(): Promise<void> {
    // Stops before the attempt begins, so neither a busy message nor an error appears.
    if (!this.transition.canTransit) return;
    // Passed as a function, not as a running promise, so that attempt() itself starts the switch.
    const move = () => this.accountSwitch.returnToPartner();
    // A failed switch ends here, on the customer's screen. Going on would show the partner's home
    // while the session is still in the customer's account.
    if (!(await this.messages.attempt('NAVIGATING_HOME', move, 'CANNOT_FETCH_ERROR'))) return;
    // The history and the cached views come from the customer's account, so the way back must not
    // lead to them.
    this.transition.stateGo('app.partner', {}, { clearBackHistory: true, clearCacheViews: true });
  }

  private openHelpLink(): void {
    // The link is read at the tap, not when the rows are built.
    void this.browser.openLink(this.settings.links.help);
  }

  private logout(): void {
    // Nothing waits for the end of the logout here: the menu is closed already and has no step to
    // follow.
    void this.pexaData.logoutAndResetData();
  }
}
