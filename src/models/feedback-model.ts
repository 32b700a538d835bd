/*
 * Passes feedback and the page it is about to the tenant's feedback action, whose failures reach
 * the caller.
 */
import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

@Injectable({ providedIn: 'root' })
export class FeedbackModel {
  private readonly store = inject(DataStore);

  create(visitedPage: string, message: string): Promise<unknown> {
    return this.store.tenant.feedbackAction({ visitedPage, feedbackText: message });
  }
}
