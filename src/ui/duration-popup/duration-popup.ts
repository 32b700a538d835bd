import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { TextKey } from '../../reference/text-key';
import type { TimeDuration, TimeDurationContent } from '../../reference/time-duration';
import { DurationChoice } from './duration-choice';

export interface DurationLimits {
  units: readonly TimeDuration[];
  /** The least and the most in a unit. */
  boundsOf: (unit: TimeDuration) => readonly [least: number, most: number];
  /** With which amount a unit begins that is chosen. Without it the amount stays. */
  startOf?: (unit: TimeDuration) => number;
}

/** Lets the user set a duration in a popup. */
@Injectable({ providedIn: 'root' })
export class DurationPopupController {
  private readonly messages = inject(MessageHandlingService);

  /** Gives the duration that was confirmed, if one was. */
  async showDurationTimePopup(
    title: TextKey,
    duration: TimeDurationContent,
    limits: DurationLimits,
  ): Promise<TimeDurationContent | undefined> {
    const edited = { ...duration };
    const body = { component: DurationChoice, inputs: { name: title, edited, limits } };
    return (await this.messages.isConfirmed({ title, body })) ? edited : undefined;
  }
}
