/*
 * Runs a client's page as a small state machine. The watch signal holds the phase and the task
 * that belongs to it; happen() lets follow() work out the next state from an event, stores it and
 * starts its task through carryOut(), whose outcome comes back as the next event until a state has
 * no task. Headings, rows and buttons are computed from the watch and from the clients that the
 * tasks have stored. Events and sessions are requested beside this loop. Once the screen is left,
 * happen() ignores whatever still arrives.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { ClientsModel } from '../../../models/clients-model';
import type { EventPage } from '../../../models/events-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { LatestRequest } from '../../../reference/latest-request';
import { SessionEnded } from '../../../reference/session-ended';
import type { Phrase } from '../../../reference/text-key';
import { type SessionInventory, SessionInventoryModel } from '../../../reports/session-inventory-model';
import { ClientProperties, type LinksOfClient } from '../../../rules/clients/client-properties';
import {
  canDisconnect,
  ClientConnection,
  type ConnectionWatch,
  follow,
  isAway,
  START_OF_WATCH,
  type WatchEvent,
} from '../../../rules/clients/connection-watch';
import { EventsOfList } from '../../../rules/events/events-of-list';
import type { ConnectedClient, HistoricalClient } from '../../../tenant/operations/client-operations';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { EntityLinks } from '../../../ui/entity-links/entity-links';
import { EventDays } from '../../../ui/event-days/event-days';
import { FailedState } from '../../../ui/failed-state/failed-state';
import { FormMessage } from '../../../ui/form-message/form-message';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { Loading } from '../../../ui/loading/loading';
import { PullToRefresh } from '../../../ui/pull-to-refresh/pull-to-refresh';
import { SessionCellController } from '../../../ui/session-cell/session-cell';
import { StackCenteredAppearanceCardviewsController } from '../../../ui/stack-centered-appearance-cardviews/stack-centered-appearance-cardviews';
import { TableTextCardviewController } from '../../../ui/table-text-cardview/table-text-cardview';
import { ValueRows } from '../../../ui/value-rows/value-rows';
import { registerSignalIcons } from './signal-icons';

const SECOND_MS = 1000;
/** Of the events and of the sessions. */
const ROWS = 5;

// Runs once when the module is loaded, so the icons are registered before a template can ask for
// them.
registerSignalIcons();

/**
 * A device on the networks, or one that was there. It isn't in the tenant's tree: the service is asked for it by its MAC
 * address. Who throws it off sees here how it comes back.
 */
@Component({
  selector: 'app-client-details',
  imports: [
    EmptyState,
    EventDays,
    FailedState,
    FormMessage,
    IonButton,
    IonContent,
    KeepScroll,
    ListCardViewController,
    ListRow,
    Loading,
    PullToRefresh,
    SessionCellController,
    StackCenteredAppearanceCardviewsController,
    TableTextCardviewController,
    TranslatePipe,
    ValueRows,
  ],
  templateUrl: './client-details.html',
  styleUrl: './client-details.css',
})
export class ClientDetailsController extends State<'app.client-details'> implements ScreenPage {
  protected readonly isReadOnly = inject(AdministratorModel).isReadOnlyMode();
  protected readonly transition = inject(TransitionService);
  private readonly clients = inject(ClientsModel);
  private readonly events = inject(EventsOfList);
  private readonly links = inject(EntityLinks);
  private readonly messages = inject(MessageHandlingService);
  private readonly properties = inject(ClientProperties);
  private readonly sessions = inject(SessionInventoryModel);

  protected readonly clientId = this.view.stateParams.clientId;
  protected readonly watch = signal(START_OF_WATCH);
  /** As it was found last. */
  private readonly connected = signal<ConnectedClient | undefined>(undefined);
  /**
   * Undefined until the look-up has got this far; an empty object means that it found no former
   * client either.
   */
  private readonly historical = signal<Partial<HistoricalClient> | undefined>(undefined);
  /** Pulled down. */
  private refresher?: HTMLIonRefresherElement;
  private second?: ReturnType<typeof setTimeout>;
  /**
   * Isn't reset: a controller whose screen was left takes no more events.
   */
  private isLeft = false;

  protected readonly eventPage = signal<EventPage | undefined>(undefined);
  protected readonly eventRequest = new LatestRequest();
  /**
   * A page without an event list gives no rows; of 12 events the first 5 are shown.
   */
  protected readonly shownEvents = computed(() => this.eventPage()?.event?.slice(0, ROWS) ?? []);
  protected readonly sessionPage = signal<SessionInventory | undefined>(undefined);
  protected readonly sessionRequest = new LatestRequest();
  protected readonly shownSessions = computed(() => this.sessionPage()?.event.slice(0, ROWS) ?? []);

  /**
   * While nothing is found out yet, or the look-up has failed, the route parameter decides, so
   * that the layout fits the list the user came from. Afterwards the phase alone counts.
   */
  protected readonly isHistorical = computed(() => {
    const { phase } = this.watch();
    if (phase === 'Loading' || phase === 'Failed') return this.view.stateParams.isHistoricalClient;
    return phase === 'Historical' || phase === 'None';
  });
  protected readonly isAway = computed(() => isAway(this.watch()));
  /**
   * A task during the countdown doesn't count as asking, so a pulled-down refresher needn't stay
   * open through it.
   */
  protected readonly isAsking = computed(() => {
    const { phase, task } = this.watch();
    return Boolean(task) && phase !== 'Countdown';
  });
  /**
   * Gives the AP's MAC address rather than true, so only its truthiness matters. Without that
   * address there is no button to offer, because the disconnect request needs it.
   */
  protected readonly canDisconnect = computed(() => canDisconnect(this.watch()) && this.connected()?.apMacAddress);
  /**
   * The passing phases of a disconnect come first; only when none of them holds does the choice
   * between last session and connection count.
   */
  protected readonly heading = computed<Phrase>(() => {
    const { phase } = this.watch();
    if (phase === 'Disconnecting') return ClientConnection.BeforeDisconnect;
    if (phase === 'Countdown') return 'NOT_CONNECTED';
    if (phase === 'Checking') return ClientConnection.AfterDisconnect;
    return this.isHistorical() ? 'LAST_SESSION' : 'CONNECTION';
  });
  /**
   * At 0, as without a countdown, there is no sentence. With 3 seconds left the values are {
   * second: 3 }, named after the placeholder in the text.
   */
  protected readonly countdown = computed<Phrase | undefined>(() => {
    const { secondsLeft: second } = this.watch();
    return second ? { key: ClientConnection.Disconnect, values: { second } } : undefined;
  });

  protected readonly connectionRows = computed(() => {
    const [former, client] = [this.historical(), this.connected()];
    return this.isHistorical()
      ? this.properties.lastSessionOf(former, this.linksOf(former))
      : this.properties.connectionOf(client, this.isAway(), this.linksOf(client));
  });
  /**
   * Mind the opposite flags: deviceOf() is told whether the client is present, connectionOf() and
   * operationalDataOf() whether it is away.
   */
  protected readonly deviceRows = computed(() =>
    this.isHistorical()
      ? this.properties.propertiesOf(this.historical())
      : this.properties.deviceOf(this.connected(), !this.isAway()),
  );
  protected readonly operationalRows = computed(() =>
    this.properties.operationalDataOf(this.connected(), this.isAway()),
  );

  /** What each task does, and what came of it. */
  private readonly tasks: Record<NonNullable<ConnectionWatch['task']>, () => Promise<WatchEvent>> = {
    // Asks for a former client only when no connected one is found. An error in either request
    // leaves the task and becomes 'failed' in carryOut().
    lookUp: async () => {
      const found = await this.findConnected();
      if (found !== 'unknown') return found;
      const client = await this.clients.getHistoricalOne(this.clientId);
      this.historical.set(client ?? {});
      return client ? 'historical' : 'unknown';
    },
    // Unlike lookUp, this doesn't fall back on the history: a client that isn't connected is
    // simply reported as 'unknown'.
    check: () => this.findConnected(),
    disconnect: async () => {
      // Relies on a client having been found before; canDisconnect holds only with one whose AP
      // address is known.
      const { apMacAddress, macAddress } = this.connected()!;
      await this.clients.clientsDisconnect({ apMac: apMacAddress.toUpperCase(), mac: macAddress.toUpperCase() });
      return 'disconnected';
    },
    // Lasts one second and reports it as an event, so a longer countdown takes one task per
    // second. The old timer is cleared first to keep a single one running; its promise then stays
    // pending and reports nothing.
    wait: () => {
      clearTimeout(this.second);
      return new Promise((resolve) => (this.second = setTimeout(() => resolve('second'), SECOND_MS)));
    },
  };

  constructor() {
    super();
    this.setHeaderTitle({ plain: this.view.stateParams.clientName || this.clientId });
    // The starting state is already in the signal, so its task is started directly: happen()
    // starts one only when the state changes.
    void this.carryOut(this.watch());
    void this.askForHistory(true);
  }

  left(): void {
    this.isLeft = true;
    clearTimeout(this.second);
  }

  protected happen(event: WatchEvent): void {
    // Requests aren't cancelled on leaving, so their answers may still come in; here they end
    // without a popup or a further task.
    if (this.isLeft) return;
    const before = this.watch();
    const watch = follow(before, event);
    // The same object back means that the event changes nothing in this state. Going on would
    // start the running task a second time.
    if (watch === before) return;
    this.watch.set(watch);
    // Whatever a check has found, it may have left new events and sessions. They are fetched
    // quietly, since the user didn't ask.
    if (before.task === 'check') void this.askForHistory(false);
    if (watch.hasDisconnectFailed) void this.messages.showPopup({ body: 'ERROR_WHILE_DISCONNECTING_CLIENT' });
    // Must follow the set above, because isAsking is computed from the new state.
    if (!this.isAsking()) this.endPull();
    void this.carryOut(watch);
  }

  /** On a small phone, or with large letters, the heading that tells how it goes may be out of sight. */
  protected disconnectClient(heading: HTMLElement): void {
    heading.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    this.happen('disconnect');
  }

  /**
   * Only remembers the refresher. It is completed by endPull() when the watch has nothing more to
   * ask, not when the events and sessions have arrived.
   */
  protected refreshContents(refresher: HTMLIonRefresherElement): void {
    this.refresher = refresher;
    this.refreshAll();
  }

  protected refreshAll(): void {
    this.happen('refresh');
    void this.askForHistory(true);
  }

  /**
   * Forgets the refresher, so that each pull is completed once; without a pull there is nothing to
   * do.
   */
  private endPull(): void {
    void this.refresher?.complete();
    this.refresher = undefined;
  }

  /**
   * Turns the outcome of a task into the next event. An ended session gives no event and leaves
   * the state as it is, while other errors become 'failed'.
   */
  private async carryOut({ task }: ConnectionWatch): Promise<void> {
    if (!task) return;
    const outcome = await this.tasks[task]().catch((error: unknown) =>
      // The user is told centrally, and led away.
      error instanceof SessionEnded ? undefined : 'failed',
    );
    if (outcome) this.happen(outcome);
  }

  private async findConnected(): Promise<WatchEvent> {
    const client = await this.clients.getConnectedOne(this.clientId);
    // The client found last stays stored, so its details can still be shown while it is away.
    if (!client) return 'unknown';
    // Has to be read before the new client is stored; afterwards both durations would be the same
    // one.
    const before = this.connected()?.connectionDuration;
    this.connected.set(client);
    return before && client.connectionDuration > before ? 'returned' : 'connected';
  }

  /** Who has asked for it is told of a failure. What is known stays meanwhile. */
  private async askForHistory(isByUser: boolean): Promise<void> {
    // Both requests are started before either is awaited, so they run side by side and one doesn't
    // hold up the other's rows.
    const events = this.events.getPage({ type: 'client', id: this.clientId }, { page: 0 });
    const sessions = this.sessions.getSessionInventoryByClient(this.clientId);
    await Promise.all([
      this.eventRequest.follow(events, this.eventPage.set),
      this.sessionRequest.follow(sessions, this.sessionPage.set),
    ]);
    // Judged after both have settled, so two failures make one popup. After leaving there is none,
    // nor for the quiet request that follows a check.
    const isMissed = isByUser && (this.eventRequest.hasFailed || this.sessionRequest.hasFailed) && !this.isLeft;
    if (isMissed) void this.messages.showPopup({ body: 'ERROR' });
  }

  /**
   * The default lets the rows be built before a client is found. The links keep the client they
   * were made for and open something only when called.
   */
  private linksOf(client: Partial<ConnectedClient | HistoricalClient> = {}): LinksOfClient {
    return {
      openAp: () => this.links.openAp(client.apSerialNumber),
      openVenue: () => this.links.openVenue(client.venue),
      openNetwork: () => this.links.openNetwork(client.wlan, client),
    };
  }
}
