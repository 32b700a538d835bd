/*
 * Wizard step that lists the tenant's venues and records in `wizard.venues` where the network
 * shall be on. An LTE network is switched on at a venue right away. Any other network first goes
 * to the screen for its APs, and the venue comes back as `activateParam`, which the constructor of
 * this page takes up. The counts and the state of the button for all venues are derived from the
 * same record.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { VenuesModel } from '../../../models/venues-model';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { NetworkActivationRules, type NetworkToTurnOn } from '../../../rules/networks/network-activation-rules';
import { fromTree } from '../../../tenant/from-tree';
import type { Venue } from '../../../tenant/tree/tenant-tree';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { NextRows } from '../../../ui/next-rows/next-rows';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';
import { AddNetworkController } from '../add-network';
import { StepFooter } from '../step-footer/step-footer';

/** The venues where the network shall be on. Nothing is sent before the network is. */
@Component({
  selector: 'app-add-network-select-venues',
  imports: [
    CheckboxQxController,
    EmptyState,
    IonContent,
    KeepScroll,
    NextRows,
    StepFooter,
    ToggleBtnCellController,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './select-venues.html',
  styleUrl: './select-venues.css',
})
export class AddNetworkSelectVenuesController extends State<'app.add-network.select-venues'> {
  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  private readonly transition = inject(TransitionService);
  protected readonly wizard = inject(AddNetworkController);
  private readonly rules = inject(NetworkActivationRules);
  private readonly venues = inject(VenuesModel);
  protected readonly venuesArray = fromTree(() => this.venues.getAll());
  /** Asked only while no venue is chosen. */
  private readonly canAllBeTurnedOn = fromTree(() => this.rules.shouldEnableActiveAll(this.toTurnOn()));

  constructor() {
    super();
    // Has to come after the field initializers, since it needs the injected wizard.
    this.takeActivatedVenue();
  }

  protected readonly turnOnCallback = async (venue: Venue): Promise<void> => {
    // Comes before both ways of turning on: if it throws, the venue is neither switched nor its AP
    // screen opened.
    this.rules.check(venue, this.toTurnOn());
    if (this.wizard.draft.isLte) this.wizard.venues.switch(venue.id, true);
    else this.managedApsCallback(venue);
  };

  protected readonly turnOffCallback = ({ id }: Venue): void => this.wizard.venues.switch(id, false);

  protected isNetworkAdvertised({ id }: Venue): boolean {
    return this.wizard.venues.isChosen(id);
  }

  /**
   * True as long as at least one venue is not chosen, so also when none is: with three venues, 0
   * and 2 chosen give true, 3 gives false. An empty list gives false.
   */
  protected areSomeOfTheVenuesActivated(): boolean {
    return this.numberOfChosen < this.venuesArray().length;
  }

  /** With any venue chosen, a tap leads to none. */
  protected shouldEnableActiveAllBtn(): boolean {
    // The order matters: with a venue chosen, the rules aren't asked, and in read-only mode
    // neither count nor rules can enable the button.
    return !this.isReadOnlyMode && (this.numberOfChosen > 0 || this.canAllBeTurnedOn());
  }

  protected activateOrDeactivateAllVenues(isCheck: boolean): void {
    // Goes straight to the record for each venue, without opening the AP screen, even for networks
    // that aren't LTE.
    for (const { id } of this.venuesArray()) this.wizard.venues.switch(id, isCheck);
  }

  /** Where the network is on at a venue is chosen on a screen of its own, which hands the venue back. */
  protected managedApsCallback({ id: venue }: Venue): void {
    // The flag makes the AP screen show the venue's name in its header instead of the network's.
    this.transition.stateGo('app.add-network.manage-ap-group.ap-groups-selection', { venue, isFromNetworkList: true });
  }

  protected get numberOfChosen(): number {
    return this.wizard.venues.chosen().length;
  }

  /** The venue that comes back with its APs. */
  private takeActivatedVenue(): void {
    const { stateParams } = this.view;
    if (stateParams.activateParam) this.wizard.venues.switch(stateParams.activateParam, true);
    // Used up once. If it stayed, a page built again with these parameters would switch the venue
    // back on after the user had turned it off.
    stateParams.activateParam = undefined;
  }

  /**
   * Describes the network from the draft as it is now, since it may not exist on the server yet.
   * The venue count follows the current choice, so the answer of the rules can change with each
   * switch.
   */
  private toTurnOn(): NetworkToTurnOn {
    const { draft, networkId } = this.wizard;
    // An LTE network is passed to the rules without an SSID.
    const ssid = draft.isLte ? undefined : draft.names.selectedNetworkSsid;
    return { ssid, networkId, venueCount: this.numberOfChosen };
  }
}
