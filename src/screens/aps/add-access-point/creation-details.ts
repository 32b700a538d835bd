/*
 * Lists the counts and the elapsed time of a creation run, purely from its inputs. The progress
 * popup binds it to a run that goes on, the question whether to abort gives it values that stand
 * still. With 3 created, 1 failed and a total of 10, the first row reads 4 of 10.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { StatusMark } from '../../../ui/status-mark/status-mark';

/** What has become of the APs that are being created, and how long it has taken so far. */
@Component({
  selector: 'app-creation-details',
  imports: [StatusMark, TranslatePipe],
  styles: `
    .values {
      padding: 0 20px;
    }

    .failed {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--vc-bad);
    }
  `,
  template: `
    <dl class="values">
      <div>
        <dt>{{ 'PROCESSED' | translate }}</dt>
        <dd>{{ created() + failed() }} {{ 'OF' | translate }} {{ total() }}</dd>
      </div>
      <div>
        <dt>{{ 'CREATED' | translate }}</dt>
        <dd>{{ created() }}</dd>
      </div>
      <div>
        <dt>{{ 'FAILED' | translate }}</dt>
        <dd [class.failed]="failed()">
          @if (failed()) {
            <app-status-mark mark="red" [size]="20" />
          }
          {{ failed() }}
        </dd>
      </div>
      <div>
        <dt>{{ 'ELAPSED_TIME' | translate }}</dt>
        <dd>{{ elapsedTime() }}</dd>
      </div>
    </dl>
  `,
})
export class CreationDetails {
  readonly created = input.required<number>();
  /**
   * Zero hides the red mark and leaves the row in its normal colour.
   */
  readonly failed = input.required<number>();
  readonly total = input.required<number>();
  /**
   * Shown as it comes, so the caller formats it.
   */
  readonly elapsedTime = input.required<string>();
}
