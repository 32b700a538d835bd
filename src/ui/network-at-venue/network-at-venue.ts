/*
 * Reads one network and one venue from the models by their ids and gives the template their names,
 * their state and the actions of the row. Turning off goes straight to NetworkSwitch, and so does
 * turning on an LTE network. For other types, turning on runs a check and then opens the screen
 * where the APs are chosen. The direct changes pass through leaveDeleted, which leads the user
 * back if what the screen is about is gone.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { TransitionService } from '../../navigation/transition-service';
import { ImageSelectorHelper } from '../../rules/image-selector-helper';
import { NetworkSwitch } from '../../rules/networks/network-switch';
import { prettyNetworkTypeHashMap } from '../../rules/networks/network-type-names';
import { fromTree } from '../../tenant/from-tree';
import { ScheduleStatusCellController } from '../schedule-status-cell/schedule-status-cell';
import { ToggleBtnCellController } from '../toggle-btn-cell/toggle-btn-cell';
import { VenueNetworkApCellController } from '../venue-network-ap-cell/venue-network-ap-cell';
import { leavingDeleted } from './leaving-deleted';

/** A row that turns a network on and off at a venue: for the venue in a list of the network's venues, else for the network. */
@Component({
  selector: 'app-network-at-venue',
  imports: [ScheduleStatusCellController, ToggleBtnCellController, TranslatePipe, VenueNetworkApCellController],
  templateUrl: './network-at-venue.html',
  styleUrl: './network-at-venue.css',
})
export class NetworkAtVenue {
  readonly networkId = input.required<string>();
  readonly venueId = input.required<string>();
  readonly isFromNetworkList = input(false, { transform: booleanAttribute });

  /**
   * Read once, when the row is made: a later change of the mode doesn't reach it.
   */
  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  protected readonly pictures = inject(ImageSelectorHelper);
  protected readonly typeNames = prettyNetworkTypeHashMap;
  /**
   * leavingDeleted calls inject, so it has to run here, while the row is being made, and not
   * inside a callback.
   */
  private readonly leaveDeleted = leavingDeleted();
  private readonly networks = inject(NetworksModel);
  private readonly networkSwitch = inject(NetworkSwitch);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);

  protected readonly isNetworkAdvertised = fromTree(() => this.networkSwitch.isOn(this.networkId(), this.venueId()));
  /**
   * The row needs ids that the models hold: title and turnOnCallback read properties straight off
   * the result.
   */
  protected readonly network = fromTree(() => this.networks.getOne(this.networkId())!);
  protected readonly venue = fromTree(() => this.venues.getOne(this.venueId())!);
  protected readonly title = fromTree(() => {
    const { displayName = '' } = this.isFromNetworkList() ? this.venue() : this.network();
    return { plain: displayName };
  });

  /** Saving on which of the venue's APs it is on turns a Wi-Fi network on. */
  protected readonly turnOnCallback = async (): Promise<void> => {
    const [network, venue] = [this.networkId(), this.venueId()];
    if (this.network().type === 'lte') return this.leaveDeleted(this.networkSwitch.turnOn(network, venue));
    // If the check fails, the error goes to the caller and the screen isn't opened. This step
    // doesn't pass through leaveDeleted, so even an ItemGone is thrown on.
    await this.networkSwitch.check(network, venue);
    this.chooseAps();
  };

  /**
   * An ItemGone is swallowed only if the view is deleted as well; other failures reach the caller
   * through the returned promise.
   */
  protected readonly turnOffCallback = () =>
    this.leaveDeleted(this.networkSwitch.turnOff(this.networkId(), this.venueId()));

  protected chooseAps(): void {
    this.transition.stateGo('app.add-network.manage-ap-group.ap-groups-selection', {
      network: this.networkId(),
      venue: this.venueId(),
      isFromNetworkList: this.isFromNetworkList(),
    });
  }
}
