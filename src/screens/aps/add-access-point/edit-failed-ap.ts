/*
 * Puts a failed AP from the flow's list into the shared fields, where its name and serial number
 * can be corrected. A retry hands over to the flow, which looks whether the AP exists by now,
 * updates the list and creates it again. Navigation is locked meanwhile, so other ways out pass
 * through leave(), which keeps or drops the corrections.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenName, ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { isSerialNumberValid } from '../../../rules/aps/serial-number';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { SerialNumberInput } from '../../../ui/serial-number-input/serial-number-input';
import { AddAccessPointsController } from './add-access-points';
import { ApNameField } from './ap-name-field';

/** Corrects the name or the serial number of an AP that could not be created. */
@Component({
  selector: 'app-add-access-point-edit-failed-ap',
  imports: [ApNameField, IonButton, IonContent, IonIcon, IonInput, KeyboardHelper, SerialNumberInput, TranslatePipe],
  templateUrl: './edit-failed-ap.html',
  styleUrl: './edit-failed-ap.css',
})
export class AddAccessPointEditFailedApController
  extends State<'app.add-access-point.edit-failed-ap'>
  implements ScreenPage
{
  protected readonly flow = inject(AddAccessPointsController);
  protected readonly isSerialNumberValid = isSerialNumberValid;
  protected readonly newAps = this.flow.newAps;
  private readonly transition = inject(TransitionService);
  /** By which the list knows the AP until the corrections are accepted. */
  private readonly oldApName = this.view.stateParams.apId ?? '';

  constructor() {
    super();
    this.setHeaderTitle({ plain: this.oldApName });
    this.newAps.typedName = this.oldApName;
    // The AP must be on the list under the name from the route, or this throws.
    this.newAps.apSerialNumber = this.newAps.listOfAps.get(this.oldApName)!.serialNumber;
  }

  entered(): void {
    // Set on entering rather than in the constructor, together with the callback that decides in
    // place of the locked transition.
    this.transition.canTransit = false;
    this.transition.confirmPopUpCallBack = (stateName) => this.leave(stateName);
  }

  protected async retry(): Promise<void> {
    // False covers both a problem that the user was told and an ended session; either way the
    // screen stays as it is.
    if (!(await this.flow.retry(this.oldApName))) return;
    const { apSerialNumber: apId, venueId } = this.newAps;
    // The lock from entered() still holds here, and this call is the way past it.
    this.transition.stateGoThroughLock('app.add-access-point.success', { apId, venueId });
  }

  /** The X drops the corrections, every other way keeps them. Both lead back to the results. */
  private leave(stateName: ScreenName): void {
    // These two targets are how the X is recognised. Their names serve for nothing else, as the
    // way taken below is goBack() and not the target asked for.
    const isDropped = stateName === 'app.dashboard' || stateName === 'app.partner';
    // Dropped corrections needn't be valid. Otherwise a problem keeps the user here, with the lock
    // still on.
    const problem = isDropped ? undefined : this.newAps.problemOfFailedAp(this.oldApName);
    if (problem) {
      this.flow.tell(problem);
      return;
    }
    // Looks the AP up by its old name: after "Lobby" was corrected to "Lobby 2", the list still
    // knows it as "Lobby" up to this call.
    if (!isDropped) this.newAps.updateFailedApDetails(this.oldApName);
    // Comes before goBack(), which would otherwise start with the lock from entered() in force.
    this.transition.setVariableAsDefault();
    this.transition.goBack();
  }
}
