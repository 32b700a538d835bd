/*
 * Draws the steps of the wizard as numbered buttons and lets the user go back to one that is done.
 * The place is derived from the name of the current state, so the header follows the navigation
 * without keeping a position of its own.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import type { Step } from '../steps';

/** How far the way to a new network is, and the way back to any earlier step. */
@Component({
  selector: 'app-add-network-header',
  imports: [TranslatePipe],
  template: `
    <ol class="steps">
      @for (step of steps(); track step.stateName) {
        @let index = $index + 1;
        <li [class.done]="index < currentActiveStep()">
          <button
            type="button"
            [attr.aria-label]="index + ' ' + (step.title | translate: { count: 0 })"
            [attr.aria-current]="index === currentActiveStep() ? 'step' : null"
            [disabled]="index >= currentActiveStep()"
            (click)="click(index)"
          >
            <span>{{ index }}</span>
          </button>
        </li>
      }
    </ol>
    <h2 class="step-title">{{ steps()[currentActiveStep() - 1]!.title | translate: { count: 0 } }}</h2>
  `,
  host: { class: 'steps-head', role: 'navigation' },
})
export class AddNetworkHeaderController {
  readonly steps = input.required<readonly Step[]>();
  readonly stateName = input.required<string>();
  /**
   * Counted from 1. The state has to be among the steps: 0 would leave the title without a step to
   * read.
   */
  protected readonly currentActiveStep = computed(
    () => this.steps().findIndex(({ stateName }) => stateName === this.stateName()) + 1,
  );
  private readonly transition = inject(TransitionService);

  protected click(index: number): void {
    // Negative, as the buttons of the current and later steps are disabled: at step 4, a tap on 2
    // gives goBack(-2).
    this.transition.goBack(index - this.currentActiveStep());
  }
}
