import { Component, model } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';

/** Shows a secret, and hides it again. The sign-in page draws its own: it comes first, and has no room for a shared one. */
@Component({
  selector: 'app-eye',
  imports: [IconButton, TranslatePipe],
  styleUrl: './eye.css',
  template: `
    <button
      [appIconButton]="isShown() ? 'eye-off-outline' : 'eye-outline'"
      [attr.aria-label]="(isShown() ? 'HIDE_PASSWORD' : 'SHOW_PASSWORD') | translate"
      (click)="isShown.set(!isShown())"
    ></button>
  `,
})
export class Eye {
  readonly isShown = model.required<boolean>();
}
