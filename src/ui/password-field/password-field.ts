import { Component, computed, input, signal } from '@angular/core';
import { Eye } from '../eye/eye';

/** A secret as stars, with an eye at the end of the line that shows it. */
@Component({
  selector: 'app-password-field',
  imports: [Eye],
  styleUrl: './password-field.css',
  template: `
    <span>{{ isShown() ? secretValue() : stars() }}</span>
    <app-eye [(isShown)]="isShown" />
  `,
})
export class PasswordFieldController {
  readonly secretValue = input.required<string>();
  protected readonly isShown = signal(false);
  protected readonly stars = computed(() => '*'.repeat(this.secretValue().length));
}
