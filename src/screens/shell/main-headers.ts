/*
 * Answers the template's questions about the header and decides what a tap there does. The answers
 * about icons, logo and modes go through `hasHeader`, which looks up the current view's kind in
 * the `SCREENS` table at the time of the call, so they follow the navigation and no copy of it is
 * kept here. A tap goes through `click`: a callback left by the screen comes first, then the way
 * out of a wizard's part, then plain navigation. The one thing changed on the shared
 * `ScreenHeader` is that callback, which is used up by the tap.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import { columnOf, type HeaderKind, type ScreenName, SCREENS } from '../../navigation/screen';
import type { ScreenHeader } from '../../navigation/screen-header';
import { TransitionService } from '../../navigation/transition-service';
import { ViewSlot } from '../../navigation/view-slot';
import { KnownAlarms } from '../../rules/alarms/known-alarms';
import { AnalyticsService } from '../../session/analytics-service';
import { hasBothRegions, InflationConfigService } from '../../session/inflation-config-service';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { IconButton } from '../../ui/icon-button/icon-button';
import { registerIcons } from '../../ui/icons';
import { LeftSideMenuController } from './left-side-menu/left-side-menu';
import { LookOfScreens } from './look-of-screens';
import { RightPopoverMenuController } from './right-popover-menu/right-popover-menu';
import { SearchField } from './search-field/search-field';

interface Logo {
  picture: string;
  name: string;
}

/**
 * `noRegion` is no region of a session but the fallback of `getHeaderLogoIcon`; a new region needs
 * its own entry here, since the region is used as the key.
 */
const LOGOS: Record<'NA' | 'EU' | 'noRegion', Logo> = {
  NA: { picture: 'img/logo-icons/logo-us.png', name: 'Vantel Cloud US' },
  EU: { picture: 'img/logo-icons/logo-eu.png', name: 'Vantel Cloud EU' },
  noRegion: { picture: 'img/logo-icons/header-logo-icon.png', name: 'Vantel Cloud' },
};

/** The frame of every screen behind the sign-in: the header, the menus, and the place for the screen. */
@Component({
  selector: 'app-main-headers',
  imports: [
    DecimalPipe,
    IconButton,
    IonHeader,
    IonTitle,
    IonToolbar,
    LeftSideMenuController,
    LookOfScreens,
    RightPopoverMenuController,
    SearchField,
    TranslatePipe,
    ViewSlot,
  ],
  templateUrl: './main-headers.html',
  styleUrl: './main-headers.css',
})
export class MainHeadersController {
  protected readonly administrators = inject(AdministratorModel);
  protected readonly alarms = inject(KnownAlarms);
  protected readonly transition = inject(TransitionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly table = inject(SCREENS);

  constructor() {
    registerIcons();
  }

  /** What the screen tells the header. */
  protected header(): ScreenHeader | undefined {
    return this.transition.currentView()?.header;
  }

  /** The home screens have the logo in place of a title, and no way back. */
  protected isLogoShown(): boolean {
    return this.hasHeader('home', 'partnerHome');
  }

  protected isSearchState(): boolean {
    return this.hasHeader('search');
  }

  protected isSortAndFilterState(): boolean {
    return this.hasHeader('filters');
  }

  /**
   * The view behind the search tells what is searched, so this depends on the client list still
   * being the last step in the history.
   */
  protected isSearchStateForClientList(): boolean {
    return this.isSearchState() && this.transition.backView()?.stateName === 'app.client-list';
  }

  /**
   * `undefined` stands for a screen without a kind of its own, and also matches while there is no
   * current view. The partner's home is ruled out separately.
   */
  protected isSearchIconShown(): boolean {
    return this.hasHeader(undefined, 'home', 'alarms') && !this.transition.isAtPartnerHome();
  }

  /**
   * Follows the search icon, except that the alarms screen doesn't offer the way to itself.
   */
  protected isAlarmIconShown(): boolean {
    return this.isSearchIconShown() && !this.hasHeader('alarms');
  }

  protected isXIconShown(): boolean {
    return this.hasHeader('form', 'flow', 'wizard', 'partOfWizard');
  }

  /**
   * A screen may have the `filters` kind before its controller is there, hence the check for
   * `undefined`. With 0 filters applied there is nothing to reset and the button stays away.
   */
  protected shouldShowResetFilterBtn(): boolean {
    const filters = this.header()?.sortAndFilterController;
    return this.isSortAndFilterState() && filters !== undefined && filters.numberOfFiltersApplied() > 0;
  }

  /** Names the region of the session. */
  protected getHeaderLogoIcon(): Logo {
    const region = this.loggedInUser.getRegion();
    if (region) return LOGOS[region];
    // Without a region in the session, the US logo is shown where the configuration has both
    // regions, and the neutral one otherwise.
    return hasBothRegions(this.inflationConfig.regionsUrl) ? LOGOS.NA : LOGOS.noRegion;
  }

  protected navIconClickHandler(): void {
    this.analytics.trackView('Side Menu');
  }

  /** A tap on one of the header's icons. The screen may want it for itself. */
  protected click(stateName: ScreenName): void {
    const header = this.header();
    const clickCallback = header?.clickCallback;
    if (header && clickCallback) {
      // Taken away before it is called, so it serves for one tap; a callback that sets a new one
      // while it runs keeps that one for the next tap.
      header.clickCallback = undefined;
      clickCallback(stateName);
      return;
    }
    if (this.hasHeader('partOfWizard')) {
      // The X leaves out what was chosen there.
      this.transition.setVariableAsDefault();
      this.transition.goBackToFirstUnmatchedViewName('app.add-network.manage-ap-group');
      return;
    }
    // Leaving a flow or a wizard drops the history and the cached views, so that going back can't
    // lead into its middle. From other kinds, such as `form`, both are kept.
    const isFlow = this.hasHeader('flow', 'wizard');
    this.transition.stateGo(stateName, {}, { clearBackHistory: isFlow, clearCacheViews: isFlow });
  }

  /** Leads home: a partner who came from the partner's home goes back there. */
  protected clickOnXIcon(stateName: ScreenName): void {
    // The view behind wins over the argument: with `app.partner` behind, a tap that asks for the
    // dashboard still leads to `app.partner`.
    this.click(this.transition.backView()?.stateName === 'app.partner' ? 'app.partner' : stateName);
  }

  /** All that is on screen belongs to the former region. */
  protected regionChangedCallback(): void {
    // Opens the same screen with the same parameters, but with no history or cached views to fall
    // back on. There must be a current view when this is called.
    const { stateName, stateParams } = this.transition.currentView()!;
    this.transition.stateGo(stateName, stateParams, { clearBackHistory: true, clearCacheViews: true });
  }

  /**
   * A `partOfWizard` screen opened outside a wizard counts as one without a kind: `isXIconShown`
   * is then false, `isSearchIconShown` can be true, and `click` doesn't take the wizard's way
   * back.
   */
  private hasHeader(...kinds: (HeaderKind | undefined)[]): boolean {
    const view = this.transition.currentView();
    const kind = view && columnOf(this.table, 'header', view.stateName);
    return kinds.includes(kind === 'partOfWizard' && !this.transition.isInWizard() ? undefined : kind);
  }
}
