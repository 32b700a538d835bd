import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';

const NOTHING_TO_TELL = ['-', '--', 'N/A'];

/** A value among others. A spinner takes its place while there is none: the service is still being asked. */
@Component({
  selector: 'app-live-value',
  imports: [TranslatePipe],
  styleUrl: './live-value.css',
  template: `
    @if (value(); as value) {
      <span [class.nothing]="hasNothingToTell(value)">{{ value | translate }}</span>
    } @else {
      <span class="spinner" role="img" [attr.aria-label]="'LOADING' | translate"></span>
    }
  `,
})
export class LiveValue {
  readonly value = input<Phrase>();

  protected hasNothingToTell(value: Phrase): boolean {
    return typeof value === 'object' && 'plain' in value && NOTHING_TO_TELL.includes(value.plain);
  }
}
