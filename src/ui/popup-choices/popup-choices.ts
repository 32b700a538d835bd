import { Component, inject, input } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { OpenPopup } from '../../messages/popup/open-popup';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase, TextKey } from '../../reference/text-key';
import { ChoiceKeys } from '../choice-keys/choice-keys';

export interface PopupChoice<Value> {
  value: Value;
  text: Phrase;
  picture?: string;
  isDisabled?: boolean;
}

/** One of a few things to choose, as the body of a popup. */
@Component({
  selector: 'app-popup-choices',
  imports: [ChoiceKeys, IonRadio, IonRadioGroup, TranslatePipe],
  templateUrl: './popup-choices.html',
  styleUrl: './popup-choices.css',
})
export class PopupChoices<Value> {
  /** What is chosen, for screen readers. */
  readonly name = input.required<TextKey>();
  readonly choices = input.required<readonly PopupChoice<Value>[]>();
  /** The one that is marked first. */
  readonly marked = input.required<Value>();
  readonly note = input<TextKey>();
  /** Told of each choice. */
  readonly mark = input<(value: Value) => void>();
  /** A choice ends the popup, with its value as the result. */
  readonly closesPopup = input(false);
  private readonly popup = inject(OpenPopup);

  protected choose(value: Value): void {
    this.mark()?.(value);
    if (this.closesPopup()) this.popup.close(value);
  }

  /** A tap on what is marked already is no change, but ends the popup, too. */
  protected leave(value: Value): void {
    if (this.closesPopup() && value === this.marked()) this.popup.close();
  }
}
