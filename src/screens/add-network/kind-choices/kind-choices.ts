/*
 * Draws a radio group from a list of network kinds and reports two things to its parent: the
 * chosen type through a two-way binding, and the kind whose help icon was clicked through an
 * output. It keeps no list and opens no help itself, so several wizard steps can use it with kinds
 * of their own.
 */
import { Component, input, model, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { TextKey } from '../../../reference/text-key';
import type { WizardNetworkType } from '../../../rules/add-network/network-draft';
import { IconButton } from '../../../ui/icon-button/icon-button';

export interface NetworkKind {
  networkType: WizardNetworkType;
  radioTitle: TextKey;
  desc: TextKey;
}

/** Kinds of networks to choose from, each with a help icon. */
@Component({
  selector: 'app-kind-choices',
  imports: [IconButton, IonRadio, IonRadioGroup, TranslatePipe],
  template: `
    <ion-radio-group
      [attr.aria-label]="name() | translate"
      [value]="chosen()"
      (ionChange)="chosen.set($event.detail.value)"
    >
      @for (kind of networks(); track kind.networkType) {
        <div class="form-row borderless">
          <ion-radio class="form-row-main" justify="start" labelPlacement="end" [value]="kind.networkType">
            {{ kind.radioTitle | translate }}
          </ion-radio>
          <button
            appIconButton="help-circle"
            [attr.aria-label]="('HELP' | translate) + ' ' + (kind.radioTitle | translate)"
            (click)="helpCallback.emit(kind)"
          ></button>
        </div>
      }
    </ion-radio-group>
  `,
})
export class KindChoices {
  /** What is chosen, for screen readers. */
  readonly name = input.required<TextKey>();
  /**
   * Rows are tracked by networkType, so no type may occur twice in a list.
   */
  readonly networks = input.required<readonly NetworkKind[]>();
  /**
   * Has to equal the networkType of a row for that row to be marked.
   */
  readonly chosen = model.required<WizardNetworkType>();
  /**
   * Hands over the whole kind, so that the parent can choose the help by type as well as by text.
   */
  readonly helpCallback = output<NetworkKind>();
}
