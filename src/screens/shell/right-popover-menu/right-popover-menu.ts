import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import { type AddingItem, AddingItems } from '../../../ui/adding-items/adding-items';
import { DialogLayer } from '../../../ui/dialog-layer/dialog-layer';
import { IconButton } from '../../../ui/icon-button/icon-button';

const HOME: AddingItem = { text: 'HOME', icon: 'vc-home', stateName: 'app.dashboard' };

/** The three dots in the header, and the menu below them: what can be added, and the way home. */
@Component({
  selector: 'app-right-popover-menu',
  imports: [DialogLayer, IconButton, IonIcon, TranslatePipe],
  templateUrl: './right-popover-menu.html',
  styleUrls: ['../menu-dialog.css', './right-popover-menu.css'],
})
export class RightPopoverMenuController {
  /** Who may only look has nothing to add. */
  readonly isReadOnlyMode = input.required<boolean>();
  /** All of the menu leads away, and for now nothing may. */
  readonly isLocked = input(false);
  private readonly adding = inject(AddingItems);
  private readonly transition = inject(TransitionService);
  protected readonly items = computed(() => {
    const { network, ap, guest, dpskUser } = this.adding;
    return this.isReadOnlyMode() ? [HOME] : [network, ap, guest, dpskUser, HOME];
  });

  protected click(item: AddingItem): void {
    if (item !== HOME) this.adding.add(item, true);
    else if (this.transition.currentView()?.stateName !== HOME.stateName) {
      this.transition.stateGo(HOME.stateName, {}, { clearBackHistory: true });
    }
  }
}
