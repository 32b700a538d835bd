/*
 * Registers every AP of a tenant's document as running, then lets the tenant's own layout change
 * that picture.
 */
import type { TenantDocument } from '../../wire/tenant-document';
import type { LiveState } from '../live-state';
import { layOutHeron } from './heron';
import { layOutPlains } from './plains';
import { layOutQuarry } from './quarry';

/**
 * 25 hours in milliseconds.
 */
const UP_TIME = 90_000_000;

const byTenant: Record<string, (document: TenantDocument, live: LiveState) => void> = {
  heron: layOutHeron,
  quarry: layOutQuarry,
  plains: layOutPlains,
};

/** All APs run; a few tenants have more to tell. */
export function layOutDemo(document: TenantDocument, live: LiveState): void {
  const upSince = live.resetAt - UP_TIME;
  for (const venue of document.venues.venue) {
    for (const ap of venue.aps?.ap ?? []) {
      live.registerAp(ap['serial-number'], venue.name, { status: '2000', upSince });
    }
  }
  // Comes after the registration because the layouts look up APs in live.aps. Other tenants keep
  // the plain state.
  byTenant[document.name]?.(document, live);
}
