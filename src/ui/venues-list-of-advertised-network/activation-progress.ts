import { Component, effect, inject, input, type Signal } from '@angular/core';
import { OpenPopup } from '../../messages/popup/open-popup';
import type { TextKey } from '../../reference/text-key';
import { BoldText } from '../bold-text/bold-text';

/** Tells in a popup at which venue a run has arrived. The popup ends with the run. */
@Component({
  selector: 'app-activation-progress',
  imports: [BoldText],
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 24px;
    }

    .spinner {
      flex: none;
    }
  `,
  template: `
    <span class="spinner" aria-hidden="true"></span>
    <app-bold-text role="status" [text]="text()" [values]="{ venueName: nameOfVenue()() }" />
  `,
  host: { class: 'popup-text' },
})
export class ActivationProgress {
  readonly text = input.required<TextKey>();
  readonly nameOfVenue = input.required<Signal<string>>();
  /** Comes also after a failure. */
  readonly end = input.required<Promise<unknown>>();

  constructor() {
    const popup = inject(OpenPopup);
    effect(() => void this.end().then(() => popup.close()));
  }
}
