/*
 * Lets a serial number through to the details step once it is valid and not yet among the added
 * APs. The number is kept in newAps, which belongs to the controller of the whole flow and is
 * therefore shared with the other steps. The constructor decides whether that shared state begins
 * afresh, entered sets up the question before leaving, and click is the gate to the next step.
 */
import { afterNextRender, Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { isSerialNumberValid } from '../../../rules/aps/serial-number';
import { AnalyticsService } from '../../../session/analytics-service';
import { SerialNumberInput } from '../../../ui/serial-number-input/serial-number-input';
import { AddAccessPointsController } from './add-access-points';

/** The first step to a new AP: its serial number, typed or scanned. */
@Component({
  selector: 'app-add-access-point-manual-entering',
  imports: [IonButton, IonContent, IonIcon, IonInput, SerialNumberInput, TranslatePipe],
  templateUrl: './manual-entering.html',
  styleUrl: './manual-entering.css',
})
export class AddAccessPointManualEnteringController
  extends State<'app.add-access-point.manual-entering'>
  implements ScreenPage
{
  protected readonly flow = inject(AddAccessPointsController);
  protected readonly newAps = this.flow.newAps;
  protected readonly isSerialNumberValid = isSerialNumberValid;
  /**
   * A required child query throws when it is read before the view exists, so only focusField reads
   * it, after the first render.
   */
  private readonly field = viewChild.required(IonInput);
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('ACCESS_POINT_SERIAL_NUMBER');
    // Back from the details step, what is in newAps stays and no view is tracked. Any other way
    // in, also one with no back view at all, clears the state first.
    if (this.transition.backView()?.stateName !== 'app.add-access-point.details') {
      this.newAps.startAnew();
      inject(AnalyticsService).trackView('Add AP From Venue');
    }
    afterNextRender(() => void this.focusField());
  }

  entered(): void {
    this.flow.askBeforeLeaving();
  }

  protected click(stateName: 'app.add-access-point.details'): void {
    // An invalid number ends the tap without a message; only a valid one gets as far as the check
    // for duplicates.
    if (!isSerialNumberValid(this.newAps.apSerialNumber)) return;
    if (this.newAps.isApAlreadyAdded()) this.flow.tell('SERIAL_NUMBER_ALREADY_REGISTERED');
    else this.transition.stateGo(stateName, { venueId: this.view.stateParams.id });
  }

  /** The page is still sliding in: the browser must not scroll to the field. */
  private async focusField(): Promise<void> {
    const field = await this.field().getInputElement();
    field.focus({ preventScroll: true });
  }
}
