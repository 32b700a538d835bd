import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { LoggerService } from '../../../reference/logger-service';
import type { Phrase } from '../../../reference/text-key';
import { ApCreationRun } from '../../../rules/aps/ap-creation-run';
import type { NewAp } from '../../../rules/aps/new-aps';
import { HttpInterceptorAndTimeoutService } from '../../../session/http-interceptor-and-timeout-service';
import { DurationCalculationService } from '../../../tenant/duration-calculation-service';
import { CreationDetails } from './creation-details';
import { CreationProgress } from './creation-progress';

/** Tells how far the creation of APs is, and lets the user abort that of several. */
@Injectable({ providedIn: 'root' })
export class CreationPopups {
  private readonly durations = inject(DurationCalculationService);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);
  private readonly session = inject(HttpInterceptorAndTimeoutService);

  /** Begins, and completes at the end: the APs say what has become of them. False when the session ended meanwhile. */
  async follow(
    title: Phrase,
    aps: ReadonlyMap<string, NewAp>,
    create: (name: string, ap: NewAp) => Promise<unknown>,
  ): Promise<boolean> {
    const run = new ApCreationRun(aps, create, this.logger);
    while (run.isUnderWay && (await this.isAbortTapped(title, run))) {
      if (!(await this.isAbortConfirmed(run))) continue;
      run.abort();
      await this.messages.attempt('ABORTING', () => run.end);
    }
    // The session may also have ended after the last AP was created, while the user was asked whether to abort.
    const isInSession = (await run.end) && !this.session.isOver;
    if (isInSession) this.durations.durationForMaLoginAndAddingItems(run.startTime, 'adding item', 'addAp');
    return isInSession;
  }

  /** The popup closes by itself at the end. */
  private async isAbortTapped(title: Phrase, run: ApCreationRun): Promise<boolean> {
    const answer = await this.messages.showPopup({
      title,
      body: { component: CreationProgress, inputs: { run } },
      buttons: run.total > 1 ? [{ text: 'ABORT', handler: () => true }] : [],
      endsByItself: true,
    });
    return answer === true;
  }

  /** Meanwhile the run goes on, and what the popup shows stays as it was. */
  private isAbortConfirmed({ created, elapsedTime, failed, total }: ApCreationRun): Promise<boolean> {
    const body = { component: CreationDetails, inputs: { created, elapsedTime, failed, total } };
    return this.messages.isConfirmed({ title: 'ABORT_ACCESS_POINT_CREATION', body });
  }
}
