import { Component, signal } from '@angular/core';
import type { Phrase } from '../../reference/text-key';
import { TranslatePipe } from '../translate-pipe';

/** Where short messages come and go. It stays in the page: screen readers tell what changes in it. */
@Component({
  selector: 'app-toast',
  imports: [TranslatePipe],
  host: { role: 'status' },
  styleUrl: './toast.css',
  template: `
    @if (text(); as text) {
      <p>{{ text | translate }}</p>
    }
  `,
})
export class Toast {
  readonly text = signal<Phrase | undefined>(undefined);
}
