import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

@Injectable({ providedIn: 'root' })
export class FeedbackModel {
  private readonly store = inject(DataStore);

  /** The feedback has arrived when the "action result" of the answer contains "OK". */
  create(visitedPage: string, message: string): Promise<{ 'action result'?: string }> {
    return this.store.tenant.feedbackAction({ visitedPage, feedbackText: message });
  }
}
