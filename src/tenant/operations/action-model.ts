import type { Tenant } from '../tree/tenant-tree';
import type { ResultLists } from './action-result-service';

/** One remote operation: what is sent for it, and what becomes of the answer. */
export interface ActionModel {
  /** The address of the node that carries the operation, as a template, and the operation's own name. */
  path: string;
  /**
   * It only asks: identical calls share their answer for a minute, and no answer is a failure. Everything else is sent each
   * time, and may be answered by nothing or by a plain word.
   */
  isQuery?: boolean;
  /** False: it is sent to the tenant's server itself, not through the configuration datastore. */
  isNcsREST?: boolean;
  /** The arguments that the service knows, where it refuses others. */
  actionParameters?: readonly string[];
  resultLists?: ResultLists;
  /** Whether an answer tells what was asked, or that the thing was done. Any other is a failure too. */
  isAnswered?: (answer: never, tenant: Tenant) => boolean;
  /** Completes the answer from the tree, and brings the tree up to date with it. */
  enrichmentFunction?: (answer: never, tenant: Tenant) => void;
  /** Failures are reported to the usage metrics alone. */
  ignoreErrorStatuses?: 'ALL';
}
