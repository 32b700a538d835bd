import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { TransitionService } from '../../../navigation/transition-service';
import type { Clickable } from '../../../reference/clickable';
import { AddNetworkPopupController } from '../../../ui/add-network-popup/add-network-popup';
import { MenuDialog } from '../menu-dialog';

const ADDING = [
  { text: 'ADD_NETWORK', icon: 'vc-network', stateName: 'app.add-network' },
  { text: 'ADD_AP', icon: 'vc-ap', stateName: 'app.add-access-point.venue-list' },
  { text: 'ADD_GUEST', icon: 'vc-guest-add', stateName: 'app.add-guest.name-and-info' },
  { text: 'ADD_DPSK_USER', icon: 'vc-key', stateName: 'app.add-dpsk-user' },
];
const HOME = { text: 'HOME', icon: 'vc-home', stateName: 'app.dashboard' };

/** The three dots in the header, and the menu below them: what can be added, and the way home. */
@Component({
  selector: 'app-right-popover-menu',
  imports: [IonIcon, MenuDialog, TranslatePipe],
  templateUrl: './right-popover-menu.html',
  styleUrls: ['../menu-dialog.css', './right-popover-menu.css'],
})
export class RightPopoverMenuController implements Clickable {
  /** Who may only look has nothing to add. */
  readonly isReadOnlyMode = input.required<boolean>();
  protected readonly items = computed(() => (this.isReadOnlyMode() ? [HOME] : [...ADDING, HOME]));
  private readonly addNetworkPopup = inject(AddNetworkPopupController);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworkProfileModel);
  private readonly transition = inject(TransitionService);

  click(stateName: string): void {
    const isHome = stateName === HOME.stateName;
    if (isHome && this.isCurrentStateDashboard()) return;
    if (stateName === 'app.add-network') void this.addNetworkPopup.showAddNetworkPopup(true);
    else if (stateName === 'app.add-dpsk-user') this.addDpskUser(stateName);
    else this.transition.stateGo(stateName, { fromRightMenu: true }, { clearBackHistory: isHome });
  }

  private addDpskUser(stateName: string): void {
    if (this.networks.getDpskWlans().length > 0) {
      this.transition.stateGo(stateName);
      return;
    }
    void this.messages.showPopup({
      title: 'DPSK_PASSPHRASE_CANNOT_BE_ADDED_BECAUSE_THERE_ARE_NO_DPSK_NETWORKS',
      body: 'TO_ADD_DSPK_NETWORK_USE_VANTEL_CLOUD_PORTAL',
    });
  }

  private isCurrentStateDashboard(): boolean {
    return this.transition.currentView()?.stateName === 'app.dashboard';
  }
}
