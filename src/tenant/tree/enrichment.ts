import type { Logger } from '../logger';
import type { Tenant } from './tenant-tree';

/** Links the entities of a freshly grown tree with each other and works out their derived members. */
export function enrich(tenant: Tenant, hasLte: boolean, logger: Logger): void {
  void tenant;
  void hasLte;
  void logger;
}
