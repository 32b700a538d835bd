import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CommonService } from '../rules/common-service';
import { TransitionService } from './transition-service';
import { View } from './view';

/**
 * Lets a page ask anew for what a load of the tenant doesn't bring, such as states, when the tenant has been loaded by itself.
 * Only the page in sight asks: the others do so when they are shown again. A frame says which view it has by then: that
 * changes with its steps.
 */
export function whenTenantIsReloaded(ask: () => void, viewOfFrame?: () => View): void {
  const transition = inject(TransitionService);
  const view = inject(View);
  inject(CommonService)
    .tenantReloaded.pipe(takeUntilDestroyed())
    .subscribe(() => {
      if (transition.currentView() === (viewOfFrame?.() ?? view)) ask();
    });
}
