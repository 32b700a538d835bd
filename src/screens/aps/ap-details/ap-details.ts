/*
 * Shows one AP out of the tenant in memory and has its live state fetched from the service. The
 * constructor starts the requests: the state, the number of events and, for an LTE AP, the timing
 * master. Their results end up in answers, totalOfEvents and timingMaster. The status card, the
 * properties and the tiles all read answers, so they can tell the time before the first reply from
 * the time after it, whether that reply was a success or a failure.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { AdministratorModel } from '../../../models/administrator-model';
import { ApsModel } from '../../../models/aps-model';
import { EventsModel } from '../../../models/events-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { APStatusService } from '../../../reference/ap-status-service';
import type { DetailRows } from '../../../reference/key-value';
import { LatestRequest } from '../../../reference/latest-request';
import { ApDetailsButtons, buttonsOfAp } from '../../../rules/aps/ap-details-buttons';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApProperties } from '../../../rules/aps/ap-properties';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { fromTree } from '../../../tenant/from-tree';
import type { Ap } from '../../../tenant/tree/tenant-tree';
import { AlarmList } from '../../../ui/alarm-list/alarm-list';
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
import { StackCenteredAppearanceCardviewsController } from '../../../ui/stack-centered-appearance-cardviews/stack-centered-appearance-cardviews';
import { TableTextCardviewController } from '../../../ui/table-text-cardview/table-text-cardview';
import { ViewApsOnFloorplan } from '../../../ui/view-aps-on-floorplan/view-aps-on-floorplan';

/** An access point: how it is, where it hangs, and what can be done with it. */
@Component({
  selector: 'app-ap-details',
  imports: [
    AlarmList,
    ChartCardViewController,
    CustomStacksContainerController,
    DeleteConfirmationPopupController,
    FourElementsCardViewController,
    IonContent,
    KeepScroll,
    StackCenteredAppearanceCardviewsController,
    TableTextCardviewController,
    ViewApsOnFloorplan,
  ],
  templateUrl: './ap-details.html',
})
export class ApDetailsController extends State<'app.ap-details'> {
  /**
   * Read once when the screen is created; a later change of the mode doesn't reach the buttons of
   * this instance.
   */
  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  protected readonly nameOfAp = nameOfAp;
  private readonly apStatus = inject(APStatusService);
  private readonly aps = inject(ApsMaModel);
  private readonly events = inject(EventsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly apProperties = inject(ApProperties);
  private readonly transition = inject(TransitionService);

  private readonly apId = this.view.stateParams.id;
  /** How often the service has answered, or has failed to. From the first time on the record has all that can be known. */
  protected readonly answers = signal(0);
  private readonly request = new LatestRequest();
  private readonly timingMaster = signal<string | undefined>(undefined);
  /**
   * A plain field is enough, since it isn't displayed: the events tile reads it at the moment of
   * the tap.
   */
  private totalOfEvents?: number;

  protected readonly ap = entityOfScreen(() => this.aps.getOne(this.apId));
  /**
   * Stays undefined while answers is 0, so no status is claimed before the service has been heard.
   */
  protected readonly state = fromTree(() => (this.answers() ? this.stateOf(this.ap()!) : undefined));
  protected readonly properties = fromTree(() => this.propertiesOf(this.ap()!));
  protected readonly cardsData = fromTree(() => this.tilesOf(this.ap()!));

  /**
   * The record type demands an entry for each button, so a new member of ApDetailsButtons doesn't
   * compile until it has a link here.
   */
  private readonly links: Record<ApDetailsButtons, StackFooterLink> = {
    [ApDetailsButtons.EditAp]: { text: 'EDIT_AP', clickCallBack: () => this.edit() },
    [ApDetailsButtons.Reboot]: { text: 'REBOOT_AP', clickCallBack: () => void this.reboot() },
    [ApDetailsButtons.Troubleshoot]: {
      text: 'TROUBLESHOOT',
      clickCallBack: () => this.transition.stateGo('app.recover-me', { apId: this.apId }),
    },
  };

  constructor() {
    super();
    const ap = this.ap();
    // With no such AP in the tenant there is nothing to title or to ask for, and the requests
    // below are never sent.
    if (!ap) return;
    this.setHeaderTitle(() => ({ plain: nameOfAp(this.ap()!) }));
    this.refreshState();
    whenTenantIsReloaded(() => this.refreshState());
    this.countEvents(ap);
    if (ap.type === ApsModel.TYPE_LTE) void this.aps.getLteApTimingMasterInfo(ap).then(this.timingMaster.set);
  }

  /**
   * An arrow function in a field keeps its this when it is handed on as a callback.
   */
  protected readonly deleteAp = (): Promise<void> => this.aps.deleteAp(this.apId);

  private refreshState(): void {
    // Runs after success and failure alike. Raising the number, rather than setting a flag, makes
    // the signal change with every reply, so a second one is noticed too.
    const show = () => this.answers.update((number) => number + 1);
    // On failure the check has to come before show, which raises answers and would make isMissed
    // false for good. If the first request fails, answers is 0: the popup appears and answers
    // becomes 1. If one after a reload fails as well, answers is already 1 and the user is left in
    // peace.
    void this.request.follow(this.aps.getOneByPage(this.apId), show, () => {
      // Who has seen a state needn't know that there is no newer one, and who has left the screen needn't know at all.
      const isMissed = !this.answers() && this.transition.currentView() === this.view;
      if (isMissed) void this.messages.showPopup({ body: 'ERROR_FETCHING_AP_DETAILS' });
      show();
    });
  }

  /** The list of events is told how many there are. */
  private countEvents({ id, venue }: Ap): void {
    // Just the first page is asked for, because only the total that comes with it is used. It has
    // a LatestRequest of its own, so that its failure doesn't set hasFailed of the state request.
    // If it fails or is still under way, totalOfEvents is undefined and the event list is opened
    // without a total.
    const events = this.events.getByAp({ apId: id, venueId: venue.name }, { page: 0 });
    void new LatestRequest().follow(events, ({ numberOfEvents }) => (this.totalOfEvents = numberOfEvents));
  }

  private edit(): void {
    const venueId = this.ap()!.venue.name;
    // The step of the adding flow serves for editing as well; isEditMode and the id tell it which
    // AP is meant.
    this.transition.stateGo('app.add-access-point.details', { venueId, apId: this.apId, isEditMode: true });
  }

  private async reboot(): Promise<void> {
    // Passed as a function, so that the reboot starts inside attempt and not before it. The
    // message of success follows only when attempt gives a true result.
    const reboot = () => this.aps.rebootAp(this.apId);
    if (await this.messages.attempt('REBOOT_AP_PROGRESS', reboot, 'FAILED_REBOOTING_AP')) {
      await this.messages.showPopup({ body: 'SUCCESS_REBOOTING_AP' });
    }
  }

  private stateOf({ states }: Ap) {
    // The default for statusMsgList reads statusMsg, which therefore has to stand before it in the
    // pattern. The text shown may be the one made for lists, but the buttons are chosen by
    // statusMsg.
    const { mark, statusMsg, statusMsgList = statusMsg } = this.apStatus.getStatus(states.statusCode);
    // An AP without details has no MAC address to show, and the field is left undefined instead of
    // holding an empty text.
    const macAddress = states.details?.macAddress;
    return {
      mark,
      text: { plain: statusMsgList },
      macAddress: macAddress ? { plain: macAddress } : undefined,
      links: buttonsOfAp(statusMsg, this.isReadOnlyMode).map((button) => this.links[button]),
    };
  }

  private propertiesOf(ap: Ap): DetailRows {
    // A failed request counts as an answer too, so the flag says that waiting is over and not that
    // live values have arrived.
    const known = { isLiveStateThere: this.answers() > 0, timingMaster: this.timingMaster() };
    return this.apProperties.rowsOf(ap, known, {
      openVenue: () => this.transition.stateGo('app.venueDetails', { id: ap.venue.name }),
      openApGroup: () => this.transition.stateGo('app.apGroupDetails', { id: ap.apGroup.name }),
    });
  }

  private tilesOf(ap: Ap): CardsDataTile[] {
    const { id, venue } = ap;
    const { details } = ap.states;
    // A failure alone doesn't make the count unknown: details from an earlier answer are still in
    // the tenant and go on being used.
    const isCountUnknown = this.request.hasFailed && !details;
    // Undefined before the first reply, and also when the count is unknown. Otherwise numClients
    // is turned into a number: '12' gives 12, while a missing or unreadable value gives NaN and so
    // 0.
    const totalOfClients = this.answers() && !isCountUnknown ? Number(details?.numClients) || 0 : undefined;
    return [
      {
        text: 'NETWORKS',
        icon: 'vc-network',
        statistic: this.aps.getActiveNetworksOfAp(ap).length,
        clickCallback: () => this.transition.stateGo('app.networks-ap', { apId: id }),
      },
      {
        text: 'EVENTS_WITHOUT_NUMBERS',
        icon: 'vc-event',
        statistic: 0,
        // The total is fetched from the field inside the callback. Taken outside, it would keep
        // the value from when the tiles were built, often before the events had been counted.
        clickCallback: () => {
          const { totalOfEvents } = this;
          this.transition.stateGo('app.event-list', { type: 'ap', id, totalOfEvents, venueId: venue.name });
        },
      },
      {
        text: isCountUnknown ? 'CLIENTS_WITHOUT_NUMBERS' : 'CLIENTS',
        icon: 'vc-client',
        statistic: isCountUnknown ? 0 : totalOfClients,
        // Hands on undefined where the count is unknown, not the 0 that the tile gets as its
        // statistic, so the client list isn't told that there are none.
        clickCallback: () => this.transition.stateGo('app.client-list', { type: 'ap', id, totalOfClients }),
      },
    ];
  }
}
