import { Clock } from '../clock';
import type { World } from '../world';
import { demoAccounts } from './accounts';
import { DemoTenant } from './demo-tenant';
import { fernStreet, fernStreetEurope } from './fern';
import { heronInns } from './heron';
import { widePlains } from './plains';
import { quarryRail } from './quarry';
import { smallTenants } from './small-tenants';

/** The demo data as it is after each start and each reset; without a time its clock shows the real one. */
export function createWorld(now?: Date): World {
  const clock = new Clock(now);
  const resetAt = clock.now();
  const documents = [heronInns(), quarryRail(), fernStreet(), fernStreetEurope(), ...smallTenants()];
  const tenants = documents.map((document) => new DemoTenant(document.name, () => document, clock, resetAt));
  tenants.push(new DemoTenant('plains', widePlains, clock, resetAt));
  return {
    clock,
    resetAt,
    accounts: demoAccounts(),
    tenants: new Map(tenants.map((tenant) => [tenant.id, tenant])),
  };
}
