/*
 * Describes the things a user can add, each with its text, icon and first screen, and takes the
 * user there. Callers hand one of these descriptions back to `add`, which sends networks through
 * the popup for the kind of network, DPSK users through a check for a fitting network, and the
 * rest straight to their screen.
 */
import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { NetworkProfileModel } from '../../models/network-profile-model';
import type { ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import type { TextKey } from '../../reference/text-key';
import { AddNetworkPopupController } from '../add-network-popup/add-network-popup';

export interface AddingItem {
  text: TextKey;
  icon: string;
  stateName: ScreenName;
}

/** What can be added from anywhere, and the ways to the forms. */
@Injectable({ providedIn: 'root' })
export class AddingItems {
  readonly network: AddingItem = {
    text: 'ADD_NETWORK',
    icon: 'vc-network',
    stateName: 'app.add-network.choose-name-type',
  };
  readonly ap: AddingItem = { text: 'ADD_AP', icon: 'vc-ap', stateName: 'app.add-access-point.venue-list' };
  readonly guest: AddingItem = { text: 'ADD_GUEST', icon: 'vc-guest-add', stateName: 'app.add-guest.name-and-info' };
  readonly dpskUser: AddingItem = { text: 'ADD_DPSK_USER', icon: 'vc-key', stateName: 'app.add-dpsk-user' };

  private readonly addNetworkPopup = inject(AddNetworkPopupController);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworkProfileModel);
  private readonly transition = inject(TransitionService);

  add(item: AddingItem, fromRightMenu?: boolean): void {
    // Items are told apart by identity, not by their fields: a copy of `network` would skip the
    // popup and go straight to its `stateName`, and a copy of `dpskUser` would skip the check.
    if (item === this.network) void this.addNetworkPopup.showAddNetworkPopup(fromRightMenu);
    else if (item === this.dpskUser) this.navigateToAddDPSKUser();
    else this.transition.stateGo(item.stateName, { fromRightMenu });
  }

  private navigateToAddDPSKUser(): void {
    // Counted at each tap, so the answer follows the networks the model has at that moment. With
    // none, a popup explains why and no screen opens.
    if (this.networks.getDpskWlans().length > 0) {
      this.transition.stateGo(this.dpskUser.stateName);
      return;
    }
    void this.messages.showPopup({
      title: 'DPSK_PASSPHRASE_CANNOT_BE_ADDED_BECAUSE_THERE_ARE_NO_DPSK_NETWORKS',
      body: 'TO_ADD_DSPK_NETWORK_USE_VANTEL_CLOUD_PORTAL',
    });
  }
}
