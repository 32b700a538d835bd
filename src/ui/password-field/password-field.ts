import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';

/** A secret as stars, with an eye at the end of the line that shows it. */
@Component({
  selector: 'app-password-field',
  imports: [IconButton, TranslatePipe],
  styleUrl: './password-field.css',
  template: `
    <span>{{ isShown() ? secretValue() : stars() }}</span>
    <button
      [appIconButton]="isShown() ? 'eye-off-outline' : 'eye-outline'"
      [attr.aria-label]="(isShown() ? 'HIDE_PASSWORD' : 'SHOW_PASSWORD') | translate"
      (click)="isShown.set(!isShown())"
    ></button>
  `,
})
export class PasswordFieldController {
  readonly secretValue = input.required<string>();
  protected readonly isShown = signal(false);
  protected readonly stars = computed(() => '*'.repeat(this.secretValue().length));
}
