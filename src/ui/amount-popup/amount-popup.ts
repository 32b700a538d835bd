import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { Phrase, TextKey } from '../../reference/text-key';
import { AmountChoice } from './amount-choice';

export interface AmountLimits {
  bounds: readonly [least: number, most: number];
  hasSlider?: boolean;
  /** What 0 means, which can't be chosen again once it was left. */
  wordForNone?: TextKey;
}

/** Lets the user set an amount in a popup. */
@Injectable({ providedIn: 'root' })
export class AmountPopup {
  private readonly messages = inject(MessageHandlingService);

  /** Edits the amount in place, and tells whether it was confirmed. */
  isConfirmed(title: Phrase, edited: { amount: number }, limits: AmountLimits): Promise<boolean> {
    return this.messages.isConfirmed({
      title,
      body: { component: AmountChoice, inputs: { name: title, edited, limits } },
    });
  }
}
