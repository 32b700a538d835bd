import { type HeaderConf, NcsREST } from '../data-access';
import type { Tenant } from '../tree/tenant-tree';
import type { Place } from '../tree/tree-shape';
import type { ChangeOptions } from '../tree/tree-types';
import type { ConstraintSet } from './constraints-service';

/**
 * Which members of a record travel: a name keeps the member whole, a record names members that are pruned further, and a
 * list of one template prunes every element.
 */
export type PruningTemplate = readonly (
  string | { readonly [member: string]: PruningTemplate | readonly [PruningTemplate] }
)[];

/** The same for a record of this type, whose members the compiler knows. */
export type TemplateOf<Of> = readonly (
  NameIn<Of> | { readonly [Name in NameIn<Of>]?: InnerTemplate<NonNullable<Of[Name]>> }
)[];
type InnerTemplate<Value> = Value extends readonly (infer Item)[] ? readonly [TemplateOf<Item>] : TemplateOf<Value>;
export type NameIn<Of> = keyof Of & string;

/** What a new record of this type begins with. An empty text stands for "not set". */
export type DefaultsOf<Value> = Value extends readonly (infer Item)[]
  ? readonly DefaultsOf<Item>[]
  : Value extends object
    ? { readonly [Name in keyof Value]?: DefaultsOf<Value[Name]> }
    : Value | '';

export type Data = Record<string, unknown>;

export interface RelativeOptions extends ChangeOptions {
  /** Deleted on the service alone: the tree keeps it until that goes to which it belongs. */
  staysInTree?: boolean;
}

/** What goes together with an entity. */
export interface Relative {
  delete(options: RelativeOptions): Promise<unknown>;
}

/** How one kind of entity is reached, shaped and changed. The engine carries it out. */
export interface EntityModel {
  /** Address of one entity, such as "tenants/tenant/{name}/venues/venue/{name}", or of a single record. */
  path: string;
  /** The list in which the tenant has those of all venues: there, too, new ones can be made. */
  tenantWideList?: string;
  /** Members that new entities and edit copies have. */
  attributes: readonly string[];
  /** Members that edit copies have, too, where the entity has them. New entities go without. */
  storedAttributes?: readonly string[];
  defaultValues?: Data;
  /** Gives a copy the records that its users write into, where the entity has none. */
  complete?(copy: Data): void;
  /** The configuration's datastore. Without it paths are plain and updates replace the entity. */
  ncsType?: 'running';
  /** Name under which a body is wrapped. The create request goes to what holds the record or the list of that name. */
  endingSegment?: string;
  headerConf?: HeaderConf;
  ncsAttributes?: PruningTemplate;
  /** Members that a patch leaves out. The key always is: the path has it. */
  patchAttributes?: readonly string[];
  /** Updates replace the entity whole unless a patch is asked for. */
  forcePUT?: true;
  /** Deleted by its plain path, though the datastore holds it. */
  hasPlainDelete?: true;
  /**
   * A new one takes the place of one that is there already: an earlier try may have brought that, though its answer was
   * lost. Other kinds refuse it.
   */
  mayBeThere?: true;
  /** What comes of a new one where others may have made the one that is there: it leaves them what they have set. */
  onTopOf?(present: Data, sent: Data): Data;
  /** What an entity may have only together with something else. */
  modelConstraint?: ConstraintSet;
  /** Puts an entity into the form in which it is sent. It may change what it gets. */
  formatSouthbound?(entity: Data): unknown;

  /** The service holds exactly what it was sent: the tree takes that over. Other entities are read anew after a change. */
  isKeptAsSent?: true;
  /** Brings into the tree what was sent, where that is more than one entity. */
  follow?(tenant: Tenant, sent: Data): Promise<void>;
  /** Takes over what counts of an entity that was read anew. Others take the place of the tree's. */
  takeOver?(entity: never, document: never, place: Place): void;
  /** Members that the tree's entity keeps when it is read anew: other requests fill them. */
  lasting?: readonly string[];
  /** What has to be deleted before the entity of this name, in this order. */
  family?(tenant: Tenant, name: string): Relative[];
  /** Removes from the tree what it kept of the family until now. */
  takeAlong?(tenant: Tenant, name: string): void;
  /** Marks the live values as old that a change of such an entity touches. */
  outdate?(tenant: Tenant): void;
}

/** A row for entities whose record is of the first type, and whose live values in the tree are of the second. */
export interface EntityModelOf<Of, Live = unknown> extends Omit<
  EntityModel,
  'attributes' | 'storedAttributes' | 'defaultValues' | 'ncsAttributes' | 'patchAttributes' | 'lasting'
> {
  attributes: readonly NameIn<Of>[];
  storedAttributes?: readonly NameIn<Of>[];
  defaultValues?: DefaultsOf<Of>;
  ncsAttributes?: TemplateOf<Of>;
  patchAttributes?: readonly NameIn<Of>[];
  lasting?: readonly (NameIn<Of> | NameIn<Live>)[];
}

const headerConf: HeaderConf = { Accept: NcsREST.data, ContentType: NcsREST.data };

/** What the entities of the configuration's datastore have in common. */
export function inDatastore(path: string) {
  const endingSegment = path.split('/').findLast((segment) => !segment.startsWith('{'));
  return { path, ncsType: 'running', endingSegment, headerConf } as const;
}
