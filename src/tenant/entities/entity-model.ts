import type { HeaderConf } from '../data-access';
import type { DataStore } from '../data-store';
import type { ChangeOptions } from '../tree/tree-types';
import type { TreeNode } from '../tree/tree-node';

/**
 * Which members of a record travel: a name keeps the member whole, a record names members that are pruned further, and a
 * list of one template prunes every element.
 */
export type PruningTemplate = readonly (
  string | { readonly [member: string]: PruningTemplate | readonly [PruningTemplate] }
)[];

export type Data = Record<string, unknown>;

/** How one kind of entity is reached, shaped and changed. The engine carries it out. */
export interface EntityModel {
  /** Address of one entity, such as "tenants/tenant/{name}/venues/venue/{name}", or of a single record. */
  path: string;
  /** Members that new entities and edit copies have. */
  attributes: readonly string[];
  defaultValues?: Data;
  /** The configuration's datastore. Without it paths are plain and updates replace the entity. */
  ncsType?: 'running';
  /** Name under which a body is wrapped; the create request goes to what holds the list of that name. */
  endingSegment?: string;
  headerConf?: HeaderConf;
  ncsAttributes?: PruningTemplate;
  /** Not sent when an entity is changed in part. */
  patchAttributes?: readonly string[];
  /** Updates replace the entity whole unless a patch is asked for. */
  forcePUT?: true;
  /** Leaves out what doesn't belong to this sort of entity. */
  applyConstraints?(data: Data): void;
  /** The last word on a finished body. */
  formatSouthbound?(body: Data): unknown;
  /** Run after the service has accepted a change: they bring the tree up to date at once. */
  postCreate?(store: DataStore, data: Data): unknown;
  postUpdate?(store: DataStore, data: Data): unknown;
  postDelete?(store: DataStore, node: TreeNode): unknown;
  /** In place of a plain delete: takes along what refers to the entity. */
  customDelete?(store: DataStore, node: TreeNode, options: ChangeOptions): Promise<unknown>;
}
