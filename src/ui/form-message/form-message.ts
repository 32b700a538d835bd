import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';
import { StatusMark } from '../status-mark/status-mark';

/** Says what is wrong with what stands beside it, in a line of its own. */
@Component({
  selector: 'app-form-message',
  imports: [StatusMark, TranslatePipe],
  host: { role: 'alert' },
  styleUrl: './form-message.css',
  template: `<app-status-mark mark="red" [size]="20" />{{ text() | translate }}`,
})
export class FormMessage {
  readonly text = input.required<Phrase>();
}
