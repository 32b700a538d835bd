import { Clock } from '../clock';
import { createLiveState } from '../live/live-state';
import type { TenantDocument } from '../wire/tenant-document';
import type { Tenant, World } from '../world';
import { demoAccounts } from './accounts';
import { fernStreet, fernStreetEurope } from './fern';
import { heronInns } from './heron';
import { widePlains } from './plains';
import { quarryRail } from './quarry';
import { smallTenants } from './small-tenants';

const EUROPEAN = ['fjord', 'fern-eu'];
const ONLY_AMERICAN = ['corner'];
const ON_THE_PREVIOUS_RELEASE = ['dune'];

/** The demo data as it is after each start and each reset; without a time its clock shows the real one. */
export function createWorld(now?: Date): World {
  const clock = new Clock(now);
  const documents = [heronInns(), quarryRail(), fernStreet(), fernStreetEurope(), ...smallTenants(), widePlains()];
  return {
    clock,
    resetAt: clock.now(),
    accounts: demoAccounts(),
    tenants: new Map(documents.map((document) => [document.name, createTenant(document, clock)])),
  };
}

function createTenant(document: TenantDocument, clock: Clock): Tenant {
  const id = document.name;
  return {
    id,
    region: EUROPEAN.includes(id) ? 'EU' : 'NA',
    ...(ONLY_AMERICAN.includes(id) && { offeredRegions: ['NA'] }),
    serverVersion: ON_THE_PREVIOUS_RELEASE.includes(id) ? '18.02' : '18.02b',
    document,
    live: createLiveState(document, clock),
  };
}
