import { Component, input } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';

/** The body of the popup in which the VLAN of an AP group is typed. */
@Component({
  selector: 'app-vlan-field',
  imports: [IonInput, TranslatePipe],
  styles: '.fields { padding: 4px 20px 0; }',
  template: `
    <div class="fields">
      <ion-input
        type="tel"
        fill="solid"
        [attr.aria-label]="'VLAN' | translate"
        [value]="edited().vlan"
        (ionInput)="type($event.detail.event, $event.target)"
      />
    </div>
    <p class="popup-note">{{ 'ENTER_A_NUMBER' | translate }}</p>
  `,
})
export class VlanField {
  /** What the popup edits in place: digits, or the default with a word that says so. */
  readonly edited = input.required<{ vlan: string }>();

  /** Takes digits alone. The first takes the place of the default. */
  protected type(event: Event | undefined, field: HTMLIonInputElement): void {
    const edited = this.edited();
    const isDefault = /\D/.test(edited.vlan);
    const text = isDefault ? (event as InputEvent).data : field.value;
    edited.vlan = String(text ?? '').replace(/\D/g, '');
    field.value = edited.vlan;
  }
}
