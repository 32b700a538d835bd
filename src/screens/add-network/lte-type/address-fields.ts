/*
 * Shows one input per server address, with buttons to add and remove some, and a hint below an
 * address that fails the check given by the parent. It edits the parent's array and the objects in
 * it directly, so there is no output for changes. The rows are tracked by object, which keeps each
 * input with its address when another one is removed.
 */
import { Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { TextKey } from '../../../reference/text-key';
import { type AddressField, canHaveMore } from '../../../rules/add-network/lte-values';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { WithoutSpaces } from '../../../ui/without-spaces/without-spaces';

/** The addresses of one kind of server, one to three of them. */
@Component({
  selector: 'app-address-fields',
  imports: [FormsModule, IconButton, IonInput, TranslatePipe, WithoutSpaces],
  styles: `
    .address {
      display: flex;
      align-items: center;
    }

    .address > ion-input {
      flex: 1;
    }

    .link {
      margin-block: -8px;
    }
  `,
  template: `
    @for (address of addresses(); track address) {
      <div>
        <div class="address">
          <ion-input
            appWithoutSpaces
            fill="solid"
            labelPlacement="floating"
            autocapitalize="off"
            autocomplete="off"
            [(ngModel)]="address.value"
          >
            <span slot="label"><span class="star">*</span> {{ name() | translate }} #{{ $index + 1 }}</span>
          </ion-input>
          @if ($index > 0) {
            <button
              appIconButton="close"
              [attr.aria-label]="('REMOVE' | translate) + ' ' + (name() | translate) + ' #' + ($index + 1)"
              (click)="addresses().splice($index, 1)"
            ></button>
          }
        </div>
        @if (address.value && !isAddress()(address)) {
          <p class="field-hint">{{ hint() | translate }}</p>
        }
      </div>
    }
    @if (canHaveMore(addresses())) {
      <button type="button" class="link" (click)="addresses().push({ value: '' })">{{ addMore() | translate }}</button>
    }
  `,
  host: { class: 'fields' },
})
export class AddressFields {
  readonly name = input.required<TextKey>();
  /**
   * Must be the array that the owner goes on using, since push and splice change it in place. The
   * first row has no remove button, so one address stays. When the second of three is removed, the
   * third is shown as #2.
   */
  readonly addresses = input.required<AddressField[]>();
  /**
   * Gets the whole field, not just its text. An empty field shows no hint, so the parent has to
   * catch missing addresses itself.
   */
  readonly isAddress = input.required<(address: AddressField) => boolean>();
  /** What a field takes. */
  readonly hint = input.required<TextKey>();
  readonly addMore = input.required<TextKey>();
  protected readonly canHaveMore = canHaveMore;
}
