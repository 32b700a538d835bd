import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { TransitionService } from '../navigation/transition-service';
import { ActionService } from '../tenant/operations/action-service';
import { PexaData } from './pexa-data';

/** Loads the whole tenant anew when the user pulls the dashboard down. Nobody can leave the screen meanwhile. */
@Injectable({ providedIn: 'root' })
export class PullToRefreshService {
  /** The cards on screen ask anew. */
  readonly refreshStart = new Subject<void>();
  /** Also after a failure, which nobody is told of. */
  readonly refreshComplete = new Subject<void>();
  private readonly actionService = inject(ActionService);
  private readonly pexaData = inject(PexaData);
  private readonly transition = inject(TransitionService);

  /** Does nothing while navigation is locked. Completes in each case: the pull indicator can go then. */
  async refreshContents(): Promise<void> {
    if (!this.transition.canTransit) return;
    this.transition.canTransit = false;
    this.refreshStart.next();
    await Promise.allSettled([this.pexaData.fetchData()]);
    // The dashboard asks for the states as soon as it hears of the end.
    this.actionService.resetActionsCache();
    this.refreshComplete.next();
    this.transition.canTransit = true;
  }
}
