import type { Logger } from '../logger';
import type { Tenant } from '../tree/tenant-tree';
import type { TreeNode } from '../tree/tree-node';
import type { Place } from '../tree/tree-shape';

/** Live values, and the node of the tree that gets them when it is refreshed. */
export type LiveModel = OperContainerModel | OperListModel | CustomOperModel;

interface OperModel {
  /** Where the node stands in the tree. */
  place: string;
  /** Address in the live datastore, as a template for the node. */
  path: string;
  /** The end of the template stands for the node so many levels above this one. */
  levelsUp?: number;
  /** The node is only there together with this member. */
  onlyWith?: string;
  /** Failures are reported to the usage metrics alone. */
  ignoreErrorStatuses?: 'ALL';
  /** Nodes that are refreshed by the same answer. */
  alsoRefreshed?(node: never, context: WriteContext, selection?: ApSelection): TreeNode[];
}

/** A record of values. */
export interface OperContainerModel extends OperModel {
  type: 'container';
  /** The members that are taken from an answer; without this list, all. */
  attributes?: readonly string[];
  keypathDelimiter?: string;
  enrichFun?(node: never, tenant: Tenant): void;
}

export interface OperListModel extends OperModel {
  type: 'list';
  /** The member by which a row is known. */
  key: string;
  keypathDelimiter?: string;
  enrichmentFunction?(tenant: Tenant, list: never): void;
}

/** Values for other nodes than the one that is refreshed, or for many at once. */
export interface CustomOperModel extends OperModel {
  type: 'custom';
  /** The media type of lists in place of that of records. */
  isCollection?: true;
  /** The node is there for the refresh alone. */
  isMade?: true;
  /** Whether an answer tells what was asked. Any other is a failure too. */
  isAnswered?(answer: never, tenant: Tenant): boolean;
  /** Takes the answer over, and gives what the refresh resolves with where that isn't the node. */
  write(node: never, answer: never, context: WriteContext): unknown;
}

/** Where an answer is written that concerns more than the refreshed node. */
export interface WriteContext {
  tenant: Tenant;
  /** The shape of the tenant's tree. */
  root: Place;
  logger: Logger;
}

/** The APs of the venue with this name, or those with these serial numbers. */
export type ApSelection = string | readonly string[];

export interface RefreshOptions {
  /** Asks the service however fresh the values are. */
  forceRefresh?: boolean;
  /** Of a list of APs: whose states count as refreshed. All are when it is absent. */
  selection?: ApSelection;
}
