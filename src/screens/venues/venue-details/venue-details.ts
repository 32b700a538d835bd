/*
 * Shows a venue from the tenant's data at once and completes it with what the service answers: its
 * state, its number of events and its number of clients. The requests start in the constructor,
 * side by side, and only if the venue exists. The venue and the client count are signals from
 * which the tiles are computed, so either one redraws them, while the number of events is merely
 * kept for the next screen. A failure of either number ends in `handleError`, which tells the user
 * at most once per page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { ClientsModel } from '../../../models/clients-model';
import { EventsModel } from '../../../models/events-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { LatestRequest } from '../../../reference/latest-request';
import { SessionEnded } from '../../../reference/session-ended';
import { VenueStatusService } from '../../../reference/venue-status-service';
import { ImageSelectorHelper } from '../../../rules/image-selector-helper';
import type { Venue } from '../../../tenant/tree/tenant-tree';
import { AlarmList } from '../../../ui/alarm-list/alarm-list';
import { ChartCardViewController } from '../../../ui/chart-card-view/chart-card-view';
import {
  type CardsDataTile,
  FourElementsCardViewController,
} from '../../../ui/four-elements-card-view/four-elements-card-view';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { StackCenteredAppearanceCardviewsController } from '../../../ui/stack-centered-appearance-cardviews/stack-centered-appearance-cardviews';
import { StreetMap } from '../../../ui/street-map/street-map';
import { ViewApsOnFloorplan } from '../../../ui/view-aps-on-floorplan/view-aps-on-floorplan';

/** A venue: where it is, how it is, and what is there. */
@Component({
  selector: 'app-venue-details',
  imports: [
    AlarmList,
    ChartCardViewController,
    FourElementsCardViewController,
    IonContent,
    KeepScroll,
    StackCenteredAppearanceCardviewsController,
    StreetMap,
    TranslatePipe,
    ViewApsOnFloorplan,
  ],
  templateUrl: './venue-details.html',
  styleUrl: './venue-details.css',
})
export class VenueDetailsController extends State<'app.venueDetails'> {
  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  protected readonly transition = inject(TransitionService);
  protected readonly venueId = this.view.stateParams.id;
  private readonly clients = inject(ClientsModel);
  private readonly events = inject(EventsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly pictures = inject(ImageSelectorHelper);
  private readonly venues = inject(VenuesModel);
  private readonly venueStatus = inject(VenueStatusService);

  /** The tenant's record: it stands at once. */
  protected readonly venue = entityOfScreen(() => this.venues.getOne(this.venueId));
  /**
   * A computed value is worked out only when it is read, so a page without a venue can be
   * constructed. It must not be read while `venue()` is empty, since `tilesOf` takes the record
   * apart.
   */
  protected readonly cardsData = computed(() => this.tilesOf(this.venue()!));
  /**
   * One follower for the first request and for those after a reload.
   */
  private readonly stateRequest = new LatestRequest();
  /**
   * Undefined until the answer comes, then the number, or 'unknown' after a failure. The tile of
   * the clients looks different in each case.
   */
  private readonly clientCount = signal<number | 'unknown' | undefined>(undefined);
  /**
   * Not a signal, because no tile shows it: it is read when the events tile is clicked. It stays
   * undefined when the request fails.
   */
  private totalOfEvents?: number;
  /**
   * Shared by the two requests for numbers, so the second failure finds out about the first.
   */
  private wasFailureTold = false;

  constructor() {
    super();
    this.setHeaderTitle(() => ({ plain: this.venue()?.displayName ?? '' }));
    // An id without a venue leaves the title empty and sends no request.
    if (!this.venue()) return;
    this.refreshState();
    // A reload asks for the state again, but not for the two numbers, which are fetched once per
    // page.
    whenTenantIsReloaded(() => this.refreshState());
    // Neither number is waited for. Each method catches the failure of its own request, so one can
    // fail without holding up the other.
    void this.initEventsNumber();
    void this.initClientsNumber();
  }

  /** What is known of it; a venue may lack any part. */
  protected addressOf({ streetAddress }: Venue): string {
    // A venue without an address gives an empty text. Empty parts are dropped before joining, so
    // no stray comma appears: A1 'Graz', no A3 and the country code 'AT' give 'Graz, AT'.
    const { A1, A3, countryCode } = streetAddress ?? {};
    return [A1, A3, countryCode].filter(Boolean).join(', ');
  }

  /** Asked whenever the page is drawn, since the state comes by itself. */
  protected lookOf({ statusCode }: Venue): { picture: string; state: string } {
    return {
      picture: this.pictures.getVenueImageSrcCallback(statusCode),
      state: this.venueStatus.getStatus(statusCode).message,
    };
  }

  /** After a failure the venue has the state that was known. */
  private refreshState(): void {
    void this.stateRequest.follow(this.venues.refreshState(this.venueId));
  }

  private async initEventsNumber(): Promise<void> {
    try {
      // Only the total is taken from the answer; the events of this page are not used.
      this.totalOfEvents = (await this.events.getByVenue(this.venueId, { page: 0 })).numberOfEvents;
    } catch (error) {
      this.handleError(error);
    }
  }

  private async initClientsNumber(): Promise<void> {
    // One record per page keeps the answer small, as only `totalCount` is read from it.
    const query = { forceAction: false, recordsPerPage: 1 };
    try {
      this.clientCount.set((await this.clients.getDataByVenue(this.venueId, query)).totalCount);
    } catch (error) {
      // Set before the failure is handled, so the tile stops waiting even where `handleError`
      // stays silent.
      this.clientCount.set('unknown');
      this.handleError(error);
    }
  }

  /** Both numbers may fail: the user is told once, and not any more on another screen. */
  private handleError(error: unknown): void {
    // Compares the view itself and not its name, so the details of another venue do not count as
    // this page.
    const isInSight = this.transition.currentView() === this.view;
    if (error instanceof SessionEnded || this.wasFailureTold || !isInSight) return;
    // Marked only when the message is really shown. A failure that came while the page was out of
    // sight leaves the next one free to be told.
    this.wasFailureTold = true;
    void this.messages.showPopup({ body: 'ERROR_FETCHING_VENUE_DETAILS' });
  }

  /**
   * Runs inside `cardsData`; reading `clientCount` here is what makes the tiles follow the answer.
   */
  private tilesOf({ aps, networksCount }: Venue): CardsDataTile[] {
    const { transition, venueId } = this;
    const clients = this.clientCount();
    // The list of clients gets a number or undefined, never the word 'unknown'. It cannot tell a
    // failed request from one still under way.
    const totalOfClients = clients === 'unknown' ? undefined : clients;
    return [
      {
        text: 'NETWORKS',
        icon: 'vc-network',
        statistic: networksCount,
        clickCallback: () => transition.stateGo('app.advertisedNetworkListOfVenue', { venueId }),
      },
      {
        text: 'APS',
        icon: 'vc-ap',
        statistic: aps.ap.length,
        clickCallback: () => transition.stateGo('app.aps-list', { id: venueId, type: 'venues' }),
      },
      {
        text: clients === 'unknown' ? 'CLIENTS_WITHOUT_NUMBERS' : 'CLIENTS',
        icon: 'vc-client',
        statistic: clients === 'unknown' ? 0 : clients,
        // Carries the total known when the tiles were computed. A later answer changes the signal,
        // which builds new tiles with a new callback.
        clickCallback: () => transition.stateGo('app.client-list', { type: 'venue', id: venueId, totalOfClients }),
      },
      {
        text: 'EVENTS_WITHOUT_NUMBERS',
        icon: 'vc-event',
        statistic: 0,
        // Reads the field at the moment of the click, so an answer that came after the tiles were
        // built is still passed on.
        clickCallback: () =>
          transition.stateGo('app.event-list', { type: 'venue', id: venueId, totalOfEvents: this.totalOfEvents }),
      },
    ];
  }
}
