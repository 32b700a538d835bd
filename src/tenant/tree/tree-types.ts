import type { Attributes, Edited, EntityKind, EntityRecords } from '../entities/entity-records';
import type { TreeList, TreeNode } from './tree-node';

/** The tree's name of a member of the service's documents: "serial-number" is "serialNumber". */
type TreeName<Name> = Name extends `${infer First}-${infer Rest}` ? `${First}${Capitalize<TreeName<Rest>>}` : Name;

/** A record of the service with the tree's names, free of the tree: what a request takes and what an edit copy holds. */
export type Plain<Wire> = Wire extends readonly (infer Item)[]
  ? Plain<Item>[]
  : Wire extends object
    ? { [Name in keyof Wire as TreeName<Name>]: Plain<Wire[Name]> }
    : Wire;

/** What every record and list of the tree knows of itself. */
export interface Node {
  readonly _parent?: TreeNode;
  readonly __NAME: string;
}

/** The same record as a part of the tree: its lists of records know their place and their keys. */
export type Tree<Wire> = Wire extends readonly (infer Item)[]
  ? [Item] extends [object]
    ? TreeList<Tree<Item>>
    : Item[]
  : Wire extends object
    ? Node & { [Name in keyof Wire as TreeName<Name>]: Tree<Wire[Name]> }
    : Wire;

/** A kind's record, but for the members that the kind describes itself. */
export type TreeOf<Wire, Own extends PropertyKey = never> = Omit<Tree<Wire>, Own>;

/** The same type with these members always there: the tree makes them where the service sends none. */
export type With<Type, Names extends keyof Type> = Omit<Type, Names> & Required<Pick<Type, Names>>;

export interface ChangeOptions {
  /** False: the tree follows the change alone, without being loaded anew. */
  shallRefreshData?: boolean;
}

export interface SubmitOptions extends ChangeOptions {
  /** Changes what is given and leaves the rest as it is, where the kind would otherwise be replaced whole. */
  forcePatch?: boolean;
}

/** A new entity, or the copy of one for a change. The tree follows when the service has accepted it. */
export type Edit<Data> = Data & {
  /** Gives the tree as it is after the change. It is rejected as every request is. */
  submit(options?: SubmitOptions): Promise<unknown>;
};

/** The verbs of an entity that the service keeps under a key of its own. */
export interface Entity<Kind extends EntityKind> extends Node {
  readonly id: string;
  /** A copy of what the tree has. */
  cloneForUpdate(): Edit<Edited<Kind>>;
  delete(options?: ChangeOptions): Promise<unknown>;
  getServerPath(): string;
  /**
   * A copy of what the service has at this moment: for whatever is sent whole, so that others keep what they have set since the
   * last load. Throws `ItemGone` where it is deleted.
   */
  readForUpdate(): Promise<Edit<Edited<Kind>>>;
}

/** The verbs of what an entity holds under an address of its own: one record, or a list that is kept as a whole. */
export interface EntityPart<Kind extends EntityKind> extends Node {
  create(existing?: Partial<Attributes<Kind>>): Edit<Edited<Kind>>;
  cloneForUpdate(): Edit<Edited<Kind>>;
  delete(options?: ChangeOptions): Promise<unknown>;
  getServerPath(): string;
}

/** Parts that are no more than their record. */
export type EntityPartOf<Wire, Kind extends EntityKind> = Tree<Wire> & EntityPart<Kind>;

/** The entities of all venues. A new one says to which it belongs. */
export interface TenantWideList<Item, Kind extends EntityKind> extends TreeList<Item> {
  create(existing?: Partial<Attributes<Kind>>): Edit<Edited<Kind>>;
}

/** The verbs of a list of entities. */
export interface EntityList<Item, Kind extends EntityKind> extends TreeList<Item> {
  /** A blank entity, or one with the values of another. Nothing is sent before it is submitted. */
  create(existing?: Partial<Attributes<Kind>>): Edit<Edited<Kind>>;
  /** The entity of this key as the service has it now, and this list. The tree stays as it is. */
  get(id: string): Promise<[entity: EntityRecords[Kind], list: this]>;
  /** Asks for an entity that was changed. The result puts it into the tree, unless that has something newer by then. */
  reread(id: string): Promise<() => void>;
}

/** Entities that are no more than their record, and the list of them. */
export type EntityOf<Wire, Kind extends EntityKind> = Tree<Wire> & Entity<Kind>;
export type EntityListOf<Wire, Kind extends EntityKind> = EntityList<EntityOf<Wire, Kind>, Kind>;
