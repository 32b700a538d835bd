import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Texts } from '../../messages/texts';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import type { ScreenHeader } from '../../navigation/screen-header';
import { TransitionService } from '../../navigation/transition-service';
import { ViewSlot } from '../../navigation/view-slot';
import type { Clickable } from '../../reference/clickable';
import { CommonService } from '../../rules/common-service';
import { AnalyticsService } from '../../session/analytics-service';
import { hasBothRegions, InflationConfigService } from '../../session/inflation-config-service';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { IconButton } from '../../ui/icon-button/icon-button';
import { registerIcons } from '../../ui/icons';
import { LeftSideMenuController } from './left-side-menu/left-side-menu';
import { RightPopoverMenuController } from './right-popover-menu/right-popover-menu';
import { SearchField } from './search-field/search-field';

const ADD_FLOWS = ['app.add-access-point', 'app.add-network', 'app.add-guest', 'app.add-dpsk-user'];

interface Logo {
  picture: string;
  name: string;
}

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
    RightPopoverMenuController,
    SearchField,
    TranslatePipe,
    ViewSlot,
  ],
  templateUrl: './main-headers.html',
  styleUrl: './main-headers.css',
})
export class MainHeadersController implements Clickable {
  protected readonly administrators = inject(AdministratorModel);
  protected readonly common = inject(CommonService);
  protected readonly transition = inject(TransitionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly texts = inject(Texts);

  constructor() {
    registerIcons();
  }

  /** What the screen tells the header. */
  protected header(): ScreenHeader | undefined {
    return this.transition.currentView()?.header;
  }

  /** Word by word: a word that is a text key is translated, any other stands as it is. */
  protected getTitle(): string {
    const title = this.transition.currentView()?.title ?? '';
    return title
      .split(' ')
      .map((word) => this.texts.translate(word, { count: 0 }))
      .join(' ');
  }

  /** The home screens have the logo in place of a title, and no way back. */
  protected isLogoShown(): boolean {
    return this.isIn('app.dashboard') || this.isPartnerState();
  }

  protected isPartnerState(): boolean {
    return this.isIn('app.partner');
  }

  protected isSearchState(): boolean {
    return this.isIn('app.search');
  }

  protected isSortAndFilterState(): boolean {
    return this.isIn('app.sort-and-filter');
  }

  protected isSearchStateForClientList(): boolean {
    return this.isSearchState() && this.isBehind('client-list');
  }

  protected isSearchIconShown(): boolean {
    const isElsewhere = !this.isSearchState() && !this.isSortAndFilterState() && !this.isPartnerState();
    return isElsewhere && !this.isIn('app.feedback', ...ADD_FLOWS) && !this.common.isPartnerState;
  }

  protected isAlarmIconShown(): boolean {
    return this.isSearchIconShown() && !this.isIn('app.show-alarm');
  }

  protected isXIconShown(): boolean {
    const hasItsOwnWayOut = this.isIn('add-access-point.success', 'app.add-network.terms-and-conditions');
    return this.isIn('app.feedback', ...ADD_FLOWS) && !hasItsOwnWayOut;
  }

  protected shouldShowResetFilterBtn(): boolean {
    const filters = this.header()?.sortAndFilterController;
    return this.isSortAndFilterState() && filters !== undefined && filters.numberOfFiltersApplied() > 0;
  }

  /** Names the region of the session. */
  protected getHeaderLogoIcon(): Logo {
    const region = this.loggedInUser.getRegion();
    if (region) return LOGOS[region];
    return hasBothRegions(this.inflationConfig.regionsUrl) ? LOGOS.NA : LOGOS.noRegion;
  }

  protected navIconClickHandler(): void {
    this.analytics.trackView('Side Menu');
  }

  /** A tap on one of the header's icons. The screen may want it for itself. */
  click(stateName: string): void {
    const header = this.header();
    const clickCallback = header?.clickCallback;
    if (header && clickCallback) {
      header.clickCallback = undefined;
      clickCallback(stateName);
      return;
    }
    // Who leaves the wizard by the X wants to leave it.
    if (this.isIn('app.add-network')) this.transition.setVariableAsDefault();
    if (this.isIn('manage-ap-group') && this.isBehind('add-network')) {
      this.transition.goBackToFirstUnmatchedViewName('manage-ap-group');
      return;
    }
    const isAddFlow = this.isIn(...ADD_FLOWS);
    this.transition.stateGo(stateName, {}, { clearBackHistory: isAddFlow, clearCacheViews: isAddFlow });
  }

  /** Leads home: a partner who came from the partner's home goes back there. */
  protected clickOnXIcon(stateName: string): void {
    this.click(this.isBehind('app.partner') ? this.transition.backView()!.stateName : stateName);
  }

  /** All that is on screen belongs to the former region. */
  protected regionChangedCallback(): void {
    const { stateName, stateParams } = this.transition.currentView()!;
    this.transition.stateGo(stateName, stateParams, { clearBackHistory: true, clearCacheViews: true });
  }

  private isIn(...names: string[]): boolean {
    const stateName = this.transition.currentView()?.stateName ?? '';
    return names.some((name) => stateName.includes(name));
  }

  private isBehind(name: string): boolean {
    return this.transition.backView()?.stateName.includes(name) ?? false;
  }
}
