import { DecimalPipe } from '@angular/common';
import { Component, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import { VenuesModel } from '../../../models/venues-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { AppConstants } from '../../../reference/app-constants';
import { SortType } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import { LatestRequest } from '../../../reference/latest-request';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { CommonService } from '../../../rules/common-service';
import { NetworksMaModel } from '../../../rules/networks/networks-ma-model';
import { FingerprintService } from '../../../session/fingerprint-service';
import { PartnersService } from '../../../session/partners-service';
import { PullToRefreshService } from '../../../session/pull-to-refresh-service';
import { PushNotificationService } from '../../../session/push-notification-service';
import { DataStore } from '../../../tenant/data-store';
import { DurationCalculationService } from '../../../tenant/duration-calculation-service';
import { fromTree } from '../../../tenant/from-tree';
import { AddingItems } from '../../../ui/adding-items/adding-items';
import { AlarmList } from '../../../ui/alarm-list/alarm-list';
import { ChartCardViewController } from '../../../ui/chart-card-view/chart-card-view';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { PullToRefresh } from '../../../ui/pull-to-refresh/pull-to-refresh';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

const { FINGERPRINT_USER_CHOICE, USE_FINGERPRINT } = AppConstants.LOCAL_STORAGE_KEYS;
const ROWS = 5;

/** What a tap opens from here and from the lists. */
const NEXT_SCREENS = [
  'app.show-alarm',
  'app.venuesList',
  'app.venueDetails',
  'app.networksList',
  'app.networkDetails',
  'app.aps-list',
  'app.ap-details',
  'app.apGroupDetails',
  'app.sort-and-filter',
  'app.client-list',
  'app.search',
  'app.add-guest.name-and-info',
  'app.add-dpsk-user',
] as const;

/** What the cards ask the service: the dashboard is loaded when both have been answered. */
interface Queries {
  alarms: Promise<unknown>;
  report: Promise<unknown>;
}

/**
 * The tenant at a glance. Rows and numbers come from memory, so they stand at once; what the service answers adds the
 * states.
 */
@Component({
  selector: 'app-dashboard',
  imports: [
    AlarmList,
    ChartCardViewController,
    DecimalPipe,
    IonContent,
    IonIcon,
    ListCardViewController,
    ListRow,
    PullToRefresh,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './dashboard.html',
  styleUrl: './dashboard.css',
})
export class DashboardController extends State implements ScreenPage {
  protected readonly adding = inject(AddingItems);
  protected readonly addingItems = [this.adding.dpskUser, this.adding.guest, this.adding.network, this.adding.ap];
  protected readonly administrators = inject(AdministratorModel);
  protected readonly partners = inject(PartnersService);
  protected readonly transition = inject(TransitionService);

  protected readonly venueList = fromTree(() => {
    const venues = this.venues.getAll();
    // The first five in the tenant's own order; only these are put in order by name.
    return { rows: inOrder(venues.slice(0, ROWS), ({ displayName }) => displayName), total: venues.length };
  });
  protected readonly venueStates = new LatestRequest();
  protected readonly networkList = fromTree(() => {
    const networks = this.networks.getAllOfNamedTypes();
    return { rows: networks.slice(0, ROWS), total: networks.length };
  });
  protected readonly apList = fromTree(() => {
    const aps = this.aps.getAll();
    // One that is being deleted still counts, as in the list of all APs, but needn't be looked at.
    const present = aps.filter(({ softDeletionTimestamp }) => !softDeletionTimestamp);
    return { rows: inOrder(present, nameOfAp).slice(0, ROWS), total: aps.length };
  });
  protected readonly apStates = new LatestRequest();
  protected readonly numberOfApGroups = fromTree(() => this.apGroups.getAll().length);

  private readonly alarmCard = viewChild.required(AlarmList);
  private readonly apGroups = inject(ApGroupsModel);
  private readonly aps = inject(ApsMaModel);
  private readonly common = inject(CommonService);
  private readonly durations = inject(DurationCalculationService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworksMaModel);
  private readonly pullToRefresh = inject(PullToRefreshService);
  private readonly pushNotifications = inject(PushNotificationService);
  private readonly queries: Partial<Queries> = {};
  private readonly store = inject(DataStore);
  private readonly trafficCard = viewChild.required(ChartCardViewController);
  private readonly venues = inject(VenuesModel);
  /** The cards of a new page ask by themselves. */
  private wasShown = false;

  constructor() {
    super();
    this.setHeaderTitle('DASHBOARD');
    this.pullToRefresh.refreshComplete.pipe(takeUntilDestroyed()).subscribe(() => this.refreshStates());
    whenTenantIsReloaded(() => {
      this.refreshStates();
      this.trafficCard().refresh();
    });
    if (this.common.isFirstTimeOfDashboardRedirection) {
      this.common.isFirstTimeOfDashboardRedirection = false;
      this.pushNotifications.clearBadgeNumber();
    }
    inject(SplashScreenService).hideSplashScreen();
    this.transition.loadAhead(NEXT_SCREENS);
  }

  /** What only the service knows may have changed since the dashboard was last shown. */
  entered(): void {
    this.venueStates.hasFailed = this.apStates.hasFailed = false;
    this.refreshStates();
    if (this.wasShown) {
      this.alarmCard().begin();
      this.trafficCard().refresh();
    }
    this.wasShown = true;
    void this.showFingerprintAskDialogIfEnabled();
  }

  protected getAccountsFullName(): string {
    return this.store.getLoggedInTenant().accountInformation.fullName;
  }

  protected async refreshContents(refresher: HTMLIonRefresherElement): Promise<void> {
    await this.pullToRefresh.refreshContents();
    await refresher.complete();
  }

  /** Tells how long the way from the sign-in took: only once for each sign-in. */
  protected sendKpiIfCameFromLogin(query: Partial<Queries>): void {
    const { alarms, report } = Object.assign(this.queries, query);
    if (!alarms || !report || this.durations.maDashboardStartTime === -1) return;
    this.durations.durationForMaDashboard(alarms, report);
    this.durations.maDashboardStartTime = -1;
  }

  private refreshStates(): void {
    void this.venueStates.follow(this.venues.refreshStates());
    void this.apStates.follow(this.aps.getPage(1, { sortParameter: 'deviceName', sortDirection: SortType.ASC }));
  }

  private async showFingerprintAskDialogIfEnabled(): Promise<void> {
    if (!(await this.fingerprint.isAvailable()) || localStorage.getItem(FINGERPRINT_USER_CHOICE)) return;
    const choose = (choice: boolean) => () => {
      localStorage.setItem(USE_FINGERPRINT, String(choice));
      localStorage.setItem(FINGERPRINT_USER_CHOICE, String(choice));
    };
    await this.messages.showPopup({
      title: 'ENABLE_FINGERPRINT',
      body: 'ASK_TO_SAVE_TOUCH_ID',
      buttons: [
        { text: 'NO', handler: choose(false) },
        { text: 'YES', handler: choose(true) },
      ],
    });
  }
}
