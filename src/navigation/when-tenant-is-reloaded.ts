import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CommonService } from '../rules/common-service';
import { TransitionService } from './transition-service';
import { View } from './view';

/**
 * Lets a page ask anew for what a load of the tenant doesn't bring, such as states, when the tenant has been loaded by itself.
 * Only the page in sight asks: the others do so when they are shown again. The view of a frame changes with its steps.
 */
export function whenTenantIsReloaded(ask: () => void, view = ofPage(inject(View))): void {
  const transition = inject(TransitionService);
  inject(CommonService)
    .tenantReloaded.pipe(takeUntilDestroyed())
    .subscribe(() => {
      if (transition.currentView() === view()) ask();
    });
}

function ofPage(view: View): () => View {
  return () => view;
}
