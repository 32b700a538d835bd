import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { isApNameValid } from '../../../rules/aps/new-aps';
import { FieldLabel } from '../../../ui/field-label/field-label';

/** The field for the name of an AP. It says what it takes where the name is none. */
@Component({
  selector: 'app-ap-name-field',
  imports: [FieldLabel, FormsModule, IonInput, TranslatePipe],
  template: `
    <ion-input fill="solid" labelPlacement="floating" autocomplete="off" [(ngModel)]="apName">
      <app-field-label text="AP_NAME" />
    </ion-input>
    @if (!isApNameValid(apName())) {
      <p class="field-hint">{{ 'AP_NAME_HINT' | translate }}</p>
    }
  `,
})
export class ApNameField {
  readonly apName = model.required<string>();
  protected readonly isApNameValid = isApNameValid;
}
