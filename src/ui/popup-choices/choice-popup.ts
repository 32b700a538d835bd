import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { TextKey } from '../../reference/text-key';
import { type PopupChoice, PopupChoices } from './popup-choices';

/** Lets the user choose one of a few things in a popup, which ends with the choice. */
@Injectable({ providedIn: 'root' })
export class ChoicePopup {
  private readonly messages = inject(MessageHandlingService);

  /** Gives the one that is marked when the popup is closed without a choice. */
  async choose<Value>(name: TextKey, choices: readonly PopupChoice<Value>[], marked: Value): Promise<Value> {
    const body = { component: PopupChoices, inputs: { name, choices, marked, closesPopup: true } };
    return (await this.messages.showPopup<Value>({ title: name, body, canBeTappedAway: true })) ?? marked;
  }

  /** The same where only "OK" makes the choice count. */
  async confirm<Value>(name: TextKey, choices: readonly PopupChoice<Value>[], marked: Value): Promise<Value> {
    let chosen = marked;
    const mark = (value: Value) => (chosen = value);
    const body = { component: PopupChoices, inputs: { name, choices, marked, mark } };
    return (await this.messages.isConfirmed({ title: name, body })) ? chosen : marked;
  }
}
