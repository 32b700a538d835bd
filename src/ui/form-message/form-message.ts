import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';
import { StatusMark } from '../status-mark/status-mark';

/** What is wrong with a field: a line of its own below the field. */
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
