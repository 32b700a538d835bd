/*
 * Writes what is typed into the `secret` model and lets `isShown`, which the eye toggles, switch
 * the input between `password` and `text`. Ionic empties a password input when editing starts
 * again, hence `clearOnEdit` is off.
 */
import { booleanAttribute, Component, input, model } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import type { TextKey } from '../../reference/text-key';
import { Eye } from '../eye/eye';
import { FieldLabel } from '../field-label/field-label';

/** A field for a secret, with an eye that shows it. */
@Component({
  selector: 'app-secret-field',
  imports: [Eye, FieldLabel, IonInput],
  styles: ':host { display: block; }',
  template: `
    <ion-input
      fill="solid"
      labelPlacement="floating"
      autocapitalize="off"
      autocomplete="new-password"
      [clearOnEdit]="false"
      [type]="isShown() ? 'text' : 'password'"
      [value]="secret()"
      (ionInput)="secret.set($event.detail.value!)"
    >
      <app-field-label [text]="label()" [isRequired]="isRequired()" />
      <app-eye slot="end" [(isShown)]="isShown" />
    </ion-input>
  `,
})
export class SecretField {
  readonly label = input.required<TextKey>();
  /**
   * The bare attribute counts as true. It reaches the label alone.
   */
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly secret = model.required<string>();
  /**
   * A model, so one signal bound to two fields shows both at once.
   */
  readonly isShown = model(false);
}
