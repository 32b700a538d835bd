/*
 * Shows one network by deriving its look, settings, tiles and links from the tenant's tree, all
 * starting from the network with the id in the screen's parameters. What the tree doesn't tell in
 * clear is fetched separately, kept in a signal and merged when the setting rows are made. The
 * constructor starts that fetch, repeats it whenever the tenant is reloaded, and has the events of
 * a Wi-Fi network counted. If there is no network, it stops before any of this.
 */
import { Component, inject, signal, type TemplateRef, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { InAppBrowserService } from '../../../messages/in-app-browser-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { ModalViewService } from '../../../messages/modal-view/modal-view-service';
import { AdministratorModel } from '../../../models/administrator-model';
import { EventsModel } from '../../../models/events-model';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { type Network, NetworksModel } from '../../../models/networks-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { capitalizeFirstLetterFilter } from '../../../reference/display-filters';
import { LatestRequest } from '../../../reference/latest-request';
import { NetworkType } from '../../../reference/network-type';
import { editableNetworkType } from '../../../rules/networks/editable-network-type';
import { pictureOfNetwork } from '../../../rules/networks/network-picture';
import { type FetchedSettings, SettingsFetcher } from '../../../rules/networks/network-settings/fetched-settings';
import { NetworkSettings } from '../../../rules/networks/network-settings/network-settings';
import { prettyNetworkTypeHashMap } from '../../../rules/networks/network-type-names';
import { fromTree } from '../../../tenant/from-tree';
import { ChartCardViewController } from '../../../ui/chart-card-view/chart-card-view';
import {
  CustomStacksContainerController,
  type StackFooterLink,
} from '../../../ui/custom-stacks-container/custom-stacks-container';
import { DeleteConfirmationPopupController } from '../../../ui/delete-confirmation-popup/delete-confirmation-popup';
import {
  type CardsDataTile,
  FourElementsCardViewController,
} from '../../../ui/four-elements-card-view/four-elements-card-view';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ModalHeader } from '../../../ui/modal-header/modal-header';
import { StackCenteredAppearanceCardviewsController } from '../../../ui/stack-centered-appearance-cardviews/stack-centered-appearance-cardviews';
import { TableTextCardviewController } from '../../../ui/table-text-cardview/table-text-cardview';

/** A network: how devices get into it, its settings with their secrets, and where it is on. */
@Component({
  selector: 'app-network-details',
  imports: [
    ChartCardViewController,
    CustomStacksContainerController,
    DeleteConfirmationPopupController,
    FourElementsCardViewController,
    IonContent,
    KeepScroll,
    ModalHeader,
    StackCenteredAppearanceCardviewsController,
    TableTextCardviewController,
  ],
  templateUrl: './network-details.html',
  styleUrl: './network-details.css',
})
export class NetworkDetailsController extends State<'app.networkDetails'> {
  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  private readonly modals = inject(ModalViewService);
  private readonly browser = inject(InAppBrowserService);
  private readonly events = inject(EventsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworksModel);
  private readonly networkSettings = inject(NetworkSettings);
  private readonly profiles = inject(NetworkProfileModel);
  private readonly settingsFetcher = inject(SettingsFetcher);
  private readonly transition = inject(TransitionService);
  private readonly walledGarden = viewChild.required<TemplateRef<unknown>>('walledGarden');

  /**
   * Taken once: the screen stays with this network for as long as it lives.
   */
  protected readonly networkId = this.view.stateParams.id;
  /** Each load of the tenant masks its secrets again: the screen keeps what it was told. */
  private readonly fetched = signal<FetchedSettings>({});
  private readonly request = new LatestRequest();
  /**
   * Undefined until the count has arrived, and for networks that aren't Wi-Fi, whose events aren't
   * counted.
   */
  private totalOfEvents?: number;

  /**
   * A network missing from the start gets its own message, different from the one for a network
   * that disappears later.
   */
  protected readonly network = entityOfScreen(() => this.networks.getOne(this.networkId), {
    neverFound: 'ERROR_FETCHING_NETWORK_DETAILS',
  });
  /**
   * To be read only while there is a network, like the settings, tiles and links below: the method
   * reads its venues without a check.
   */
  protected readonly look = fromTree(() => this.lookOf(this.network()!));
  /**
   * Reads the fetched settings inside the callback, so the rows are made from the newest ones and
   * not from those at the start.
   */
  protected readonly settings = fromTree(() =>
    this.networkSettings.rowsOf(this.network()!, this.fetched(), {
      openLink: (url) => void this.browser.openLink(url),
      openWalledGarden: (domains) => {
        // Set before the modal opens, because its template has no other source for the domains.
        this.walledGardenDomains = domains;
        void this.modals.showModal(this.walledGarden(), 'WALLED_GARDEN');
      },
    }),
  );
  protected readonly cardsData = fromTree(() => this.tilesOf(this.network()!));
  protected readonly links = fromTree(() => this.linksOf(this.network()!));
  /** Where a device may go before it is admitted. */
  protected walledGardenDomains: readonly string[] = [];

  constructor() {
    super();
    // Without a network there is nothing to name, fetch or count, and the lines below take it for
    // granted.
    const network = this.network();
    if (!network) return;
    this.setHeaderTitle(() => ({ plain: this.network()!.displayName }));
    this.fetchSettings();
    // The reload masks the secrets again, so they are asked for once more, while those already
    // known stay on the screen.
    whenTenantIsReloaded(() => this.fetchSettings());
    if (network.type === 'wifi') this.countEvents();
    // The types of other networks with a portal are told by the portal: without it they are unknown.
    if (network.wlanNetworkType === NetworkType.ManagedGuest && !this.profile?.guestAccessPortalService) {
      // Only tells the user. The page goes on without the portal, whose fields have defaults in
      // the methods below.
      void this.messages.showPopup({ body: 'ERROR_FETCHING_NETWORK_DETAILS' });
    }
  }

  /**
   * An arrow function in a field, so it keeps its this when it is handed on and called from
   * elsewhere.
   */
  protected readonly deleteNetwork = (): Promise<void> => this.networks.delete(this.networkId);

  /**
   * A network is on as soon as it has one venue: with 2 venues it is green and well, with 0 it is
   * grey and still to be set up. LTE has no type to name, and a Wi-Fi type without a name in the
   * map counts as an open one. When the profile or its portal is missing, the sign-in ways are an
   * empty list instead of an error.
   */
  private lookOf(network: Network) {
    const { enableSmsLogin, externalIdentityProvider = [] } = this.profile?.guestAccessPortalService ?? {};
    const isOn = network.venues.length > 0;
    return {
      mark: isOn ? ('green' as const) : ('grey' as const),
      state: isOn ? ('ALL_IS_WELL' as const) : ('SETUP' as const),
      type: network.type === 'lte' ? undefined : (prettyNetworkTypeHashMap[network.wlanNetworkType] ?? 'PUBLIC_OPEN'),
      picture: pictureOfNetwork(network, enableSmsLogin),
      signInWays: externalIdentityProvider.map(({ name }) => ({
        name: capitalizeFirstLetterFilter(name),
        src: `img/social/social-${name}.png`,
      })),
    };
  }

  /**
   * Looked up at each use and not stored, since a reload of the tenant may bring another profile.
   */
  private get profile() {
    return this.profiles.getOne(this.networkId);
  }

  /**
   * Hands over what is already known along with the network, and replaces the whole of it with the
   * result.
   */
  private fetchSettings(): void {
    const request = this.settingsFetcher.fetch(this.network()!, this.fetched());
    void this.request.follow(request, (settings) => this.fetched.set(settings));
  }

  /** The list of events is told how many there are. */
  private countEvents(): void {
    // The first page is enough, because the answer carries the total number besides the events.
    const events = this.events.getByWlan(this.networkId, { page: 0 });
    // Has a request of its own, so that counting and fetching the settings don't share one.
    void new LatestRequest().follow(events, ({ numberOfEvents }) => (this.totalOfEvents = numberOfEvents));
  }

  /**
   * Undefined, and not an empty list, when the administrator may only read or the network is of a
   * type that can't be edited here.
   */
  private linksOf(network: Network): StackFooterLink[] | undefined {
    const type = editableNetworkType(network);
    if (this.isReadOnlyMode || !type) return undefined;
    const params = { id: this.networkId, type, isEditMode: true };
    return [
      {
        text: 'EDIT_NETWORK',
        clickCallBack: () => this.transition.stateGo('app.add-network.choose-name-type', params),
      },
    ];
  }

  /**
   * Venues and APs show their numbers from the tree. The number of events isn't put on the tile
   * but passed to the list of events.
   */
  private tilesOf({ aps, venues }: Network): CardsDataTile[] {
    const { networkId, transition } = this;
    return [
      {
        text: 'VENUES',
        icon: 'vc-venue',
        statistic: venues.length,
        clickCallback: () => transition.stateGo('app.venuesListOfAdvertisedNetwork', { networkId }),
      },
      {
        text: 'APS',
        icon: 'vc-ap',
        statistic: aps.length,
        clickCallback: () => transition.stateGo('app.aps-list', { id: networkId, type: 'networks' }),
      },
      {
        text: 'EVENTS_WITHOUT_NUMBERS',
        icon: 'vc-event',
        statistic: 0,
        // The total is read at the tap and not when the tile was made, so an answer that came in
        // between is passed on; before that it is undefined.
        clickCallback: () =>
          transition.stateGo('app.event-list', { type: 'wlan', id: networkId, totalOfEvents: this.totalOfEvents }),
      },
    ];
  }
}
