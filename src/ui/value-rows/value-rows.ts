import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Texts } from '../../messages/texts';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { KeyValue } from '../../reference/key-value';
import { LiveValue } from '../live-value/live-value';
import { PasswordFieldController } from '../password-field/password-field';
import { StatusMark } from '../status-mark/status-mark';

/** Labelled values, one below the other: stands in a card. */
@Component({
  selector: 'app-value-rows',
  imports: [IonIcon, LiveValue, PasswordFieldController, StatusMark, TranslatePipe],
  templateUrl: './value-rows.html',
  styleUrl: './value-rows.css',
})
export class ValueRows {
  readonly rows = input.required<readonly KeyValue[]>();
  /** So many of them are shown. */
  readonly limit = input<number>();

  /** Those that explain something in brackets. */
  protected readonly hasLongLabels = computed(() =>
    this.rows().some(({ colName }) => this.texts.translate(colName, { count: 0 }).includes('(')),
  );

  private readonly texts = inject(Texts);
}
