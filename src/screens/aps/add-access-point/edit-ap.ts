import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { AddedApStatus } from '../../../reference/added-ap-status';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { isApNameValid, type NewAp } from '../../../rules/aps/new-aps';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { AddAccessPointsController } from './add-access-points';
import { ApNameField } from './ap-name-field';
import { CreationPopups } from './creation-popups';

/** The form of an AP that the tenant has: its name and its description. */
@Component({
  selector: 'app-edit-ap',
  imports: [ApNameField, FieldLabel, FormsModule, IonButton, IonContent, IonTextarea, KeyboardHelper, TranslatePipe],
  styles: ':host { display: contents; }',
  templateUrl: './edit-ap.html',
})
export class EditAp extends State<'app.add-access-point.details'> {
  protected readonly isApNameValid = isApNameValid;
  protected readonly maxLetters = 64;
  private readonly aps = inject(ApsMaModel);
  private readonly creation = inject(CreationPopups);
  private readonly flow = inject(AddAccessPointsController);
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  private readonly serialNumber = this.view.stateParams.apId ?? '';
  private readonly ap = entityOfScreen(() => this.aps.getOne(this.serialNumber));

  protected typedName = this.ap()?.provisioningData?.name ?? '';
  protected apDescription = this.ap()?.metadata.description ?? '';

  protected async cancelEditMode(): Promise<void> {
    if (await this.unsavedChanges.mayFlowBeDiscarded()) this.transition.goBack();
  }

  protected async saveEditMode(): Promise<void> {
    const { serialNumber } = this;
    const storedName = this.ap()!.provisioningData?.name ?? '';
    // What nobody has touched stays as it is stored, also with blanks around it.
    const apName = this.typedName === storedName ? storedName : this.typedName.trim();
    if (apName !== storedName && this.isNameAlreadyInVenue(apName, storedName)) {
      this.flow.tell('THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE');
      return;
    }
    const ap: NewAp = { serialNumber, status: AddedApStatus.PENDING, shouldRetry: false };
    const save = () => this.aps.editAp(serialNumber, apName, this.apDescription);
    if (!(await this.creation.follow('EDITING_ACCESS_POINT', new Map([[apName, ap]]), save))) return;
    if (ap.status === AddedApStatus.SUCCESS) this.transition.goBack();
    else this.flow.tell('ERROR');
  }

  /** A name that differs in its capitals is taken by the AP itself, one that differs in the blanks around it alone isn't. */
  private isNameAlreadyInVenue(apName: string, storedName: string): boolean {
    const ownSerialNumber = apName === storedName.trim() ? this.serialNumber : undefined;
    return this.aps.doesAPNameExistInVenueActiveApsList(this.ap()!.venue.name, apName, ownSerialNumber);
  }
}
