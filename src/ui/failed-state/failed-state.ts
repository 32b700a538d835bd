import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';
import { StatusMark } from '../status-mark/status-mark';

/** Says that something could not be loaded, in the place where it would stand. */
@Component({
  selector: 'app-failed-state',
  imports: [StatusMark, TranslatePipe],
  host: { class: 'state', role: 'alert' },
  styleUrl: './failed-state.css',
  templateUrl: './failed-state.html',
})
export class FailedState {
  readonly text = input<TextKey>('ERROR');
}
