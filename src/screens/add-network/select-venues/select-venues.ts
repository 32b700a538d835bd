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
  /** Where an edited network is on. */
  private readonly storedVenues = fromTree(() =>
    this.venues.getDataByWlan(this.wizard.networkId ?? '').map(({ id }) => id),
  );
  /** Asked only while no venue is chosen. */
  private readonly canAllBeTurnedOn = fromTree(() => this.rules.shouldEnableActiveAll(this.toTurnOn()));

  constructor() {
    super();
    this.takeActivatedVenue();
  }

  protected readonly turnOnCallback = async (venue: Venue): Promise<void> => {
    this.rules.check(venue, this.toTurnOn());
    if (this.wizard.draft.isLte) this.choose(venue.id);
    else this.managedApsCallback(venue);
  };

  protected readonly turnOffCallback = ({ id }: Venue): void => {
    this.selectedVenues = this.selectedVenues.filter((other) => other !== id);
    this.wizard.draft.chosenAps.delete(id);
  };

  protected isNetworkAdvertised({ id }: Venue): boolean {
    return this.selectedVenues.includes(id);
  }

  protected areSomeOfTheVenuesActivated(): boolean {
    return this.selectedVenues.length < this.venuesArray().length;
  }

  /** With any venue chosen, a tap leads to none. */
  protected shouldEnableActiveAllBtn(): boolean {
    return !this.isReadOnlyMode && (this.selectedVenues.length > 0 || this.canAllBeTurnedOn());
  }

  protected activateOrDeactivateAllVenues(isCheck: boolean): void {
    if (isCheck) this.selectedVenues = this.venuesArray().map(({ id }) => id);
    else this.venuesArray().forEach(this.turnOffCallback);
  }

  /** Where the network is on at a venue is chosen on a screen of its own, which hands the venue back. */
  protected managedApsCallback({ id: venue }: Venue): void {
    this.transition.stateGo('app.add-network.manage-ap-group.ap-groups-selection', { venue, isFromNetworkList: true });
  }

  /** Those of an edited network, until the user changes something. */
  protected get selectedVenues(): readonly string[] {
    return this.wizard.draft.selectedVenues ?? this.storedVenues();
  }

  protected set selectedVenues(ids: readonly string[]) {
    this.wizard.draft.selectedVenues = ids;
  }

  /** The venue that comes back with its APs. */
  private takeActivatedVenue(): void {
    const { stateParams } = this.view;
    if (stateParams.activateParam) this.choose(stateParams.activateParam);
    stateParams.activateParam = undefined;
  }

  /** Also a venue that is chosen already: its APs may be others now. */
  private choose(id: string): void {
    this.selectedVenues = [...new Set([...this.selectedVenues, id])];
  }

  private toTurnOn(): NetworkToTurnOn {
    const { draft, networkId } = this.wizard;
    const ssid = draft.isLte ? undefined : draft.names.selectedNetworkSsid;
    return { ssid, networkId, venueCount: this.selectedVenues.length };
  }
}
