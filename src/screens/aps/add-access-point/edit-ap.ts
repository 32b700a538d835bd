/*
 * Edits the name and description of an existing AP and saves them through the same popup and run
 * that create new APs. Saving settles the name, checks it against the venue, sends only the
 * changed texts, and then reads from the status of a stand-alone entry how it went. The way back
 * is taken after success, or when the AP is no longer found.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { entityOfScreen, leadingBack } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { AddedApStatus } from '../../../reference/added-ap-status';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { EditedText } from '../../../rules/aps/edited-text';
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
  private readonly leadBack = leadingBack();
  private readonly transition = inject(TransitionService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  private readonly serialNumber = this.view.stateParams.apId ?? '';
  private readonly ap = entityOfScreen(() => this.aps.getOne(this.serialNumber));

  /**
   * Both texts take their former value from a function, so it is read from the AP signal and may
   * still be undefined while there is no AP.
   */
  protected readonly name = new EditedText(() => this.ap()?.provisioningData?.name);
  protected readonly description = new EditedText(() => this.ap()?.metadata.description);

  /**
   * Goes back only once the user agrees to discard.
   */
  protected async cancelEditMode(): Promise<void> {
    if (await this.unsavedChanges.mayFlowBeDiscarded()) this.transition.goBack();
  }

  protected async saveEditMode(): Promise<void> {
    const { description, name, serialNumber } = this;
    // What it was called before it may be called again, also with blanks around it.
    const apName = name.isAsBefore ? name.text : name.text.trim();
    // An untouched name skips the check, so a description can be saved whatever the other APs are
    // called.
    if (!name.isAsBefore && this.isNameAlreadyInVenue(apName)) {
      this.flow.tell('THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE');
      return;
    }
    // Undefined stands for a text that wasn't changed. If only the description was edited, name is
    // undefined here.
    const changes = {
      name: name.isChanged ? apName : undefined,
      description: description.isChanged ? description.text : undefined,
    };
    // Set before the request for both texts, so that a mark from an earlier try doesn't stay on a
    // text that is unchanged now.
    for (const text of [name, description]) text.isSent = text.isChanged;
    // Made only for this run and never put on the flow's list. Being the single entry, it gives a
    // popup without an abort button and without counts.
    const ap: NewAp = { serialNumber, status: AddedApStatus.PENDING, shouldRetry: false };
    const save = () => this.aps.editAp(serialNumber, changes);
    // False means that the session ended, so nothing more is told and no screen is changed.
    if (!(await this.creation.follow('EDITING_ACCESS_POINT', new Map([[apName, ap]]), save))) return;
    // The run completes after a failure too, so the status has to be looked at. An AP that still
    // exists gets a plain error and the form stays open; one that is gone leads away from the
    // form.
    if (ap.status === AddedApStatus.SUCCESS) this.transition.goBack();
    else if (this.aps.getOne(serialNumber)) this.flow.tell('ERROR');
    else await this.leadBack('ITEM_NOT_FOUND');
  }

  /** A name that differs in its capitals is taken by the AP itself, one that differs in the blanks around it alone isn't. */
  private isNameAlreadyInVenue(apName: string): boolean {
    // Needs the AP to be there.
    const { provisioningData, venue } = this.ap()!;
    // With " Lobby " stored, "Lobby" passes the own serial number along, so the AP doesn't stand
    // in its own way. With "lobby" the argument is undefined and the AP counts like any other.
    const ownSerialNumber = apName === provisioningData?.name?.trim() ? this.serialNumber : undefined;
    return this.aps.doesAPNameExistInVenueActiveApsList(venue.name, apName, ownSerialNumber);
  }
}
