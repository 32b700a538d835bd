/*
 * Looks up the AP named in the screen's parameters and joins its name with its active networks
 * into one value. The title and the template both draw on that value, so they speak of the same
 * AP.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { ImageSelectorHelper } from '../../../rules/image-selector-helper';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';

/** The networks that an AP sends. */
@Component({
  selector: 'app-networks-ap',
  imports: [BoldText, IonContent, KeepScroll, ListCardViewController, ListRow],
  templateUrl: './networks-ap.html',
})
export class NetworksApController extends State<'app.networks-ap'> {
  protected readonly pictures = inject(ImageSelectorHelper);
  protected readonly transition = inject(TransitionService);
  private readonly aps = inject(ApsMaModel);

  protected readonly ap = entityOfScreen(() => {
    const ap = this.aps.getOne(this.view.stateParams.apId);
    // An unknown AP gives undefined before its name or networks are asked for, which tells the
    // screen that its entity is missing.
    return ap && { name: nameOfAp(ap), wlans: this.aps.getActiveNetworksOfAp(ap) };
  });

  constructor() {
    super();
    // The name is empty while there is no AP, so the title needs no case of its own.
    this.setHeaderTitle(() => ({ plain: this.ap()?.name ?? '' }));
  }
}
