/*
 * Shows the percentage of a creation run as a bar, with counts and a clock when the run has more
 * than one AP. A timer refreshes the clock, and the end of the run closes the popup around it.
 */
import { Component, DestroyRef, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { OpenPopup } from '../../../messages/popup/open-popup';
import type { ApCreationRun } from '../../../rules/aps/ap-creation-run';
import { CreationDetails } from './creation-details';

/** Inside a popup, which it closes at the end: how far the creation of APs is. */
@Component({
  selector: 'app-creation-progress',
  imports: [CreationDetails],
  styleUrl: './creation-progress.css',
  template: `
    <div class="progress" role="progressbar" aria-labelledby="percentage" [attr.aria-valuenow]="run().progress">
      <span id="percentage" class="percentage">{{ run().progress }}%</span>
      <span class="track"><span class="bar" [style.width.%]="run().progress"></span></span>
    </div>
    @if (run().total > 1) {
      <app-creation-details
        [created]="run().created"
        [failed]="run().failed"
        [total]="run().total"
        [elapsedTime]="elapsedTime()"
      />
    }
  `,
})
export class CreationProgress implements OnInit {
  readonly run = input.required<ApCreationRun>();
  /**
   * Follows the run, yet can be set, which the timer needs.
   */
  protected readonly elapsedTime = linkedSignal(() => this.run().elapsedTime);
  private readonly popup = inject(OpenPopup);

  constructor() {
    // The first tick comes a second later, when the required input is set; reading it directly in
    // the constructor would throw.
    const clock = setInterval(() => this.elapsedTime.set(this.run().elapsedTime), 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }

  ngOnInit(): void {
    // Waits for ngOnInit because run has no value before.
    void this.run().end.then(() => this.popup.close());
  }
}
