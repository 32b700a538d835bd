/*
 * Decides which screen the network wizard starts on and goes there. Without the LTE feature that
 * is the name and type screen at once; with it, a popup showing `NetworkKinds` is awaited, and the
 * chosen button supplies the screen's name.
 */
import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import { GlobalValuesService } from '../../tenant/global-values-service';
import { NetworkKinds } from './network-kinds';

/** The way into the network wizard. Where there is LTE, it asks for the kind of network first. */
@Injectable({ providedIn: 'root' })
export class AddNetworkPopupController {
  private readonly globalValues = inject(GlobalValuesService);
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);

  async showAddNetworkPopup(fromRightMenu?: boolean): Promise<void> {
    const stateName = this.globalValues.hasTenantFeatureLte()
      ? await this.messages.showBasePopup<ScreenName>({
          title: 'NETWORK_TYPE',
          body: { component: NetworkKinds },
          buttons: [{ text: 'CANCEL' }],
          canBeTappedAway: true,
        })
      : 'app.add-network.choose-name-type';
    // The popup may end without a screen name, as its cancel button carries none; the user then
    // stays where they are.
    if (stateName) this.transition.stateGo(stateName, { fromRightMenu });
  }
}
