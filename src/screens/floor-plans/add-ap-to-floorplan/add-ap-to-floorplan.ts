/*
 * Lets the user put an AP on a floor plan and saves the spot. The AP and the plan are looked up by
 * the ids in the view's parameters, the helper holds the place while it is being chosen, and
 * saving hands that place to the model of the APs.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import { attemptingChange, entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { AddApToFloorplanHelper } from '../../../rules/floor-plans/add-ap-to-floorplan-helper';
import { ApPlacing } from '../ap-placing/ap-placing';

/** Where on a floor plan does an AP hang? */
@Component({
  selector: 'app-add-ap-to-floorplan',
  imports: [ApPlacing, IonButton, IonIcon, TranslatePipe],
  templateUrl: './add-ap-to-floorplan.html',
  styleUrl: './add-ap-to-floorplan.css',
})
export class AddApToFloorplanController extends State<'app.floorplan-master-state.add-ap-to-floorplan'> {
  private readonly params = this.view.stateParams;
  private readonly aps = inject(ApsMaModel);
  private readonly attemptChange = attemptingChange();
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);

  /**
   * Gives a result only when both the AP and the plan are found; if either is missing, there is
   * nothing to place or nowhere to put it.
   */
  protected readonly found = entityOfScreen(() => {
    const ap = this.aps.getOne(this.params.apId);
    const plan = this.venues.getFloorplanById(this.params.floorplanId, this.params.venueId);
    return ap && plan && { ap, plan };
  });
  protected readonly placing = new AddApToFloorplanHelper();

  constructor() {
    super();
    // The title is a function because the venue may not be known yet; until then it is empty.
    this.setHeaderTitle(() => ({ plain: this.venues.getOne(this.params.venueId)?.displayName ?? '' }));
  }

  /** Then the list of floor plans has done its work, too. */
  protected async sendApCoordinates(): Promise<void> {
    const { apId, floorplanId } = this.params;
    // Wrapped in a function, so that nothing is sent before attemptChange calls it.
    const save = () => this.aps.placeAp(apId, floorplanId, this.placing.place);
    // If the attempt doesn't report success, the screen stays and the chosen place is kept for
    // another try.
    if (await this.attemptChange('SAVING_AP_LOCATION', save)) this.transition.goBack(-2);
  }
}
