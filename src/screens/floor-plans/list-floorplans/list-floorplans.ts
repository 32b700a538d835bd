/*
 * Shows the floor plans of one venue so that one can be picked for an AP, or a new one added.
 * Venue and AP come from the screen's parameters, and both ways out lead into the floor plan flow,
 * taking the AP's id along.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { ApsModel } from '../../../models/aps-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ImageMappingIcons } from '../../../ui/image-mapping-icons/image-mapping-icons';
import { FloorplanSlides } from '../../../ui/view-aps-on-floorplan/floorplan-slides';

/** On which of its venue's floor plans shall an AP be placed? */
@Component({
  selector: 'app-list-floorplans',
  imports: [ImageMappingIcons, IonContent, TranslatePipe],
  templateUrl: './list-floorplans.html',
  styleUrl: './list-floorplans.css',
})
export class ListFloorplansController extends State<'app.list-floorplans'> {
  private readonly params = this.view.stateParams;
  protected readonly floorplans = new FloorplanSlides(signal(this.params.venueId), signal(undefined), signal(false));
  private readonly aps = inject(ApsModel);
  private readonly transition = inject(TransitionService);
  private readonly ap = entityOfScreen(() => this.aps.getOne(this.params.apId));

  constructor() {
    super();
    // Given as a function because the AP is read from a signal: the title can follow a new name,
    // and is empty while there is no AP.
    this.setHeaderTitle(() => {
      const ap = this.ap();
      return { plain: ap ? nameOfAp(ap) : '' };
    });
  }

  protected choose(floorplanId: string): void {
    // The screen's own parameters travel on unchanged, with the chosen plan added to them.
    this.transition.stateGo('app.floorplan-master-state.add-ap-to-floorplan', { ...this.params, floorplanId });
  }

  protected addFloorplan(): void {
    // The next state takes the venue under the name id, so the parameters can't simply be spread
    // as in choose().
    const { apId, venueId } = this.params;
    this.transition.stateGo('app.floorplan-master-state.add-floorplan', { apId, id: venueId });
  }
}
