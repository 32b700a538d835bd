/*
 * Shows a list of venues with a switch for one network, and lets an administrator turn that
 * network on or off at all of them. The count of venues where it is on comes from `NetworkSwitch`;
 * the tick, the half-ticked state and the availability of the common checkbox derive from it. A
 * common switch runs venue by venue while a popup names the current one, and closing the popup
 * stops the run before the next venue.
 */
import { booleanAttribute, Component, inject, input, linkedSignal, signal } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { AdministratorModel } from '../../models/administrator-model';
import { NetworksModel } from '../../models/networks-model';
import { ItemGone } from '../../reference/item-gone';
import { NetworkSwitch } from '../../rules/networks/network-switch';
import { fromTree } from '../../tenant/from-tree';
import type { Venue } from '../../tenant/tree/tenant-tree';
import { CheckboxQxController } from '../checkbox-qx/checkbox-qx';
import { leavingDeleted } from '../network-at-venue/leaving-deleted';
import { NetworkAtVenue } from '../network-at-venue/network-at-venue';
import { NextRows } from '../next-rows/next-rows';
import { ActivationProgress } from './activation-progress';

/** Venues at which a network can be turned on and off: one by one, or at all of them in turn. */
@Component({
  selector: 'app-venues-list-of-advertised-network',
  imports: [CheckboxQxController, NetworkAtVenue, NextRows],
  templateUrl: './venues-list-of-advertised-network.html',
  styles: 'app-checkbox-qx { font-weight: 700 }',
})
export class VenuesListOfAdvertisedNetwork {
  readonly networkId = input.required<string>();
  readonly venuesArray = input.required<readonly Venue[]>();
  readonly hideActivateAll = input(false, { transform: booleanAttribute });

  /**
   * Read once, when the component is created, so a later change of the mode is not noticed here.
   */
  private readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  private readonly leaveDeleted = leavingDeleted();
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworksModel);
  private readonly networkSwitch = inject(NetworkSwitch);

  private readonly numberOfActiveVenues = fromTree(
    () => this.venuesArray().filter(({ id }) => this.networkSwitch.isOn(this.networkId(), id)).length,
  );
  /** Ticked as soon as the network is on anywhere: a tap then turns it off everywhere. */
  protected readonly isAnyVenueActivated = linkedSignal(() => this.numberOfActiveVenues() > 0);
  /**
   * Neither none nor all: of three venues, one or two make this true, while zero or three make it
   * false. An empty list gives false as well.
   */
  protected readonly areSomeOfTheVenuesActivated = fromTree(
    () => this.numberOfActiveVenues() > 0 && this.numberOfActiveVenues() < this.venuesArray().length,
  );
  /**
   * Where the network is on at some venue, it can be turned off even if it could not be on
   * everywhere.
   */
  protected readonly shouldEnableActiveAllBtn = fromTree(
    () =>
      !this.hideActivateAll() &&
      !this.isReadOnlyMode &&
      (this.numberOfActiveVenues() > 0 || this.networkSwitch.canBeOnEverywhere(this.networkId())),
  );
  /**
   * The popup gets the signal itself, not its value, so its text can follow the loop in
   * `switchAll`.
   */
  private readonly nameOfUpdatingVenue = signal('');

  protected async activateOrDeactivateAllVenues(isOn: boolean): Promise<void> {
    let isCancelled = false;
    // The run starts before the popup opens and goes on behind it. The callback reads the variable
    // anew each time, so it sees the change made further down.
    const run = this.switchAll(isOn, () => isCancelled);
    // `allSettled` fulfils even when the run fails, so the popup only learns that it is over. The
    // error itself comes out where `run` is awaited below.
    await this.messages.showPopup({
      title: isOn ? 'ACTIVATE_IN_ALL_VENUES' : 'DEACTIVATE_IN_ALL_VENUES',
      body: {
        component: ActivationProgress,
        inputs: {
          text: isOn ? 'ACTIVATING_NETWORK_ON_VENUE' : 'DEACTIVATING_NETWORK_FROM_VENUE',
          nameOfVenue: this.nameOfUpdatingVenue,
          end: Promise.allSettled([run]),
        },
      },
      buttons: [{ text: 'CANCEL' }],
    });
    // Set however the popup was closed. After a completed run it changes nothing, because the loop
    // has already ended.
    isCancelled = true;
    // The venue in progress is finished in any case.
    await this.messages.attempt(isOn ? 'TURNING_ON' : 'TURNING_OFF', () => this.leaveDeleted(run));
    // If the count is the same as before, the linked signal does not compute itself again, and a
    // tick set by hand would stay. This brings it back in line with the venues.
    this.isAnyVenueActivated.set(this.numberOfActiveVenues() > 0);
  }

  /**
   * One venue after the other, never in parallel. An error that is not excused below ends the
   * loop, and the venues done by then keep their new state.
   */
  private async switchAll(isOn: boolean, isCancelled: () => boolean): Promise<void> {
    for (const { id, displayName = '' } of this.venuesArray()) {
      // Asked only between venues, so a switch that has begun is not broken off.
      if (isCancelled()) return;
      this.nameOfUpdatingVenue.set(displayName);
      try {
        if (isOn) await this.networkSwitch.turnOn(this.networkId(), id);
        else await this.networkSwitch.turnOff(this.networkId(), id);
      } catch (error) {
        // A venue that somebody else has deleted needs no switching. Without the network there is nothing left to switch.
        if (!(error instanceof ItemGone && this.networks.getOne(this.networkId()))) throw error;
      }
    }
  }
}
