import { inject, Injectable, Injector } from '@angular/core';
import { ItemGone } from '../../reference/item-gone';
import { isRefusedAs, RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { Analytics } from '../analytics';
import { DataAccess, NcsREST } from '../data-access';
import { DataStore } from '../data-store';
import { Logger } from '../logger';
import { MessageCenter } from '../message-center';
import { withoutSecrets } from '../secrets';
import { SpinnerMessage } from '../spinner-message';
import { asCamelCase, detached, isPage, isRecord, toCamelCase, toHyphen } from '../tree/names';
import { pathSegment, serverPath } from '../tree/server-path';
import type { Link } from '../tree/tenant-tree';
import { TreeList, type TreeNode } from '../tree/tree-node';
import { type Place, placeAt } from '../tree/tree-shape';
import type { ChangeOptions, Edit, SubmitOptions } from '../tree/tree-types';
import { ConstraintsService } from './constraints-service';
import { DataStoreConstants } from './data-store-constants';
import { blank, copyOf, northbound, saysTheSame, southbound } from './entity-data';
import type { Data, EntityModel, RelativeOptions } from './entity-model';
import { entityModels } from './entity-models';
import { without } from './prune';
import { entityAt, putAt, removeAt, type Standing, standingIn, standingOf } from './standing';

/** A row of the table, and where the tree holds what it describes. */
interface Kind extends EntityModel {
  place: Place;
  /** The member by which an entity is known in its list; none for a single record. */
  key?: string;
  patchAttributes: readonly string[];
}

/** What the engine does, and the methods by which the usage analytics know it. */
const METHODS = { get: 'GET', create: 'POST', update: 'PUT', delete: 'DELETE' } as const;
const FETCH_QUERY = '?operations=false&with-defaults&deep';

/**
 * Carries the table of entity models out: gives the tree's nodes their verbs, and does what they ask for. The tree follows a
 * change as soon as the service has accepted it; a fresh load comes after that, unless the caller wants none.
 */
@Injectable({ providedIn: 'root' })
export class EntityEngine {
  private readonly analytics = inject(Analytics);
  private readonly constraints = inject(ConstraintsService);
  private readonly dataAccess = inject(DataAccess);
  private readonly injector = inject(Injector);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  private readonly texts = inject(DataStoreConstants);
  /** By the address of each entity that was changed, the last time that it was read anew. */
  private readonly rereads = new Map<string, symbol>();

  private get store(): DataStore {
    return this.injector.get(DataStore);
  }

  addVerbs(root: Place): void {
    for (const model of Object.values<EntityModel>(entityModels)) {
      const path = treePath(model);
      const place = placeAt(root, path);
      const key = /\{(\w+)\}$/.exec(model.path)?.[1];
      const patchAttributes = [...(model.patchAttributes ?? []), ...(key ? [key] : [])];
      const kind: Kind = { ...model, patchAttributes, place, key };
      const create = (node: TreeNode, existing?: Data) => this.create(node, kind, existing);
      place.addVerbs({
        cloneForUpdate: (node: TreeNode) => this.cloneForUpdate(node, kind),
        delete: (node: TreeNode, options?: ChangeOptions) => this.delete(node, kind, options),
        getServerPath: (node: TreeNode) => addressOf(node, kind),
        readForUpdate: (node: TreeNode) => this.readForUpdate(node, kind),
      });
      if (key) place.setKey(key);
      if (path.endsWith('.*')) {
        const reread = (list: TreeNode, id: string) => this.reread({ holder: list, id }, kind);
        const get = (list: TreeNode, id: string) => this.get(list, kind, id);
        placeAt(root, path.slice(0, -'.*'.length)).addVerbs({ create, get, reread });
      } else {
        place.addVerbs({ create });
      }
      const { tenantWideList } = kind;
      if (tenantWideList) {
        const listFor = (entity: Data) => this.listInVenue(tenantWideList, entity);
        placeAt(root, tenantWideList).addVerbs({
          create: (node: TreeNode, existing?: Data) => this.create(node, kind, existing, listFor),
        });
      }
    }
  }

  /** `listFor` tells the list in which the new entity belongs, where it isn't the one that was asked. */
  private create(node: TreeNode, kind: Kind, existing?: Data, listFor?: (entity: Data) => TreeNode): Edit<Data> {
    const data = existing ? copyOf(existing, kind) : blank(kind);
    return this.editable(data, (entity) =>
      this.perform('create', node, kind, async () => {
        await this.store.loadData();
        const holder = listFor?.(entity) ?? node;
        const address = addressOf(holder, kind);
        const sent = this.southbound(entity, kind);
        let made = sent;
        // Nobody creates a tenant: a document of it brings new entities into the one that is there.
        if (!holder._parent) await this.send('patch', address, kind, sent);
        else made = await this.add(holder, kind, sent);
        await this.follow(holder, kind, made);
      }),
    );
  }

  /** Gives the entity as it is there then. */
  private async add(holder: TreeNode, kind: Kind, sent: Data): Promise<Data> {
    try {
      await this.send('post', aboveEnding(addressOf(holder, kind), kind), kind, sent);
      return sent;
    } catch (error) {
      if (!kind.mayBeThere || !isRefusedAs('already exists', error)) throw error;
      const standing = standingOf(holder, kind.key, sent);
      const present = await this.fetch(addressAt(standing, kind));
      const wanted = kind.onTopOf?.(toCamelCase(present) as Data, sent) ?? sent;
      const isAsWanted = saysTheSame(present, toHyphen(wanted));
      if (!isAsWanted) await this.send('put', addressAt(standing, kind, !kind.ncsType), kind, wanted);
      return wanted;
    }
  }

  private cloneForUpdate(node: TreeNode, kind: Kind): Edit<Data> {
    const data = copyOf(node as unknown as Data, kind, [...kind.attributes, ...(kind.storedAttributes ?? [])]);
    return this.editable(data, (entity, { forcePatch }) =>
      this.perform('update', node, kind, async () => {
        const sent = this.southbound(entity, kind);
        const isReplaced = !kind.ncsType || (kind.forcePUT && !forcePatch);
        if (isReplaced) await this.send('put', addressOf(node, kind), kind, sent);
        else await this.send('patch', addressOf(node, kind), kind, without(sent, ...kind.patchAttributes));
        await this.follow(node, kind, sent);
      }),
    );
  }

  /**
   * The copy of what the service has now, which the tree then has, too. Where somebody else has deleted it, the tenant is loaded:
   * what it belonged to may be gone as well.
   */
  private async readForUpdate(node: TreeNode, kind: Kind): Promise<Edit<Data>> {
    const standing = standingOf(node, kind.key);
    const isNewest = this.beginReread(standing, kind);
    this.track('GET', standing.holder, kind);
    try {
      const document = await this.fetch(addressAt(standing, kind));
      if (isNewest()) this.put(standing, kind, document);
      this.store.enrich();
      return this.cloneForUpdate(kind.place.grow(document, standing.holder, standing.id) as TreeNode, kind);
    } catch (error) {
      if (!isRefusedAs('object does not exist', error)) throw error;
      const current = standingIn(this.store.tenant, standing);
      if (current) removeAt(current);
      this.relink(kind);
      await this.store.loadIfPossible();
      throw new ItemGone();
    }
  }

  private get(list: TreeNode, kind: Kind, id: string): Promise<[entity: unknown, list: TreeNode]> {
    return this.perform('get', list, kind, async () => {
      const document = await this.fetch(addressAt({ holder: list, id }, kind));
      return [toCamelCase(document), list];
    });
  }

  private async delete(node: TreeNode, kind: Kind, options: RelativeOptions = {}): Promise<unknown> {
    await this.perform('delete', node, kind, async () => {
      const standing = standingOf(node, kind.key);
      for (const relative of kind.family?.(this.store.tenant, standing.id) ?? []) {
        await relative.delete({ shallRefreshData: false });
      }
      const path = addressOf(node, kind.hasPlainDelete ? { path: kind.path } : kind);
      // The service takes the deletes of networks without a media type.
      await this.send('delete', path, kind.family ? {} : kind);
      this.rereads.delete(addressAt(standing, kind));
      if (options.staysInTree) return;
      const current = standingIn(this.store.tenant, standing);
      if (current) removeAt(current);
      kind.takeAlong?.(this.store.tenant, standing.id);
      this.relink(kind);
    });
    const load = this.load(options);
    if (!kind.family) return load;
    // A network is gone by then, with all its family: only the end of the session calls that in question.
    return load.catch((error: unknown) => {
      if (error instanceof SessionEnded) throw error;
    });
  }

  /**
   * Asks for an entity that was changed, and gives what puts it into the tree. That does nothing when there is something
   * newer by then: another change of the entity, which brings it by itself, or a whole tree.
   */
  private async reread(standing: Standing, kind: Kind): Promise<() => void> {
    const isNewest = this.beginReread(standing, kind);
    this.track('GET', standing.holder, kind);
    const document = await this.fetch(addressAt(standing, kind)).catch((error: unknown) => {
      if (isNewest()) throw error;
    });
    return () => {
      if (isNewest()) this.put(standing, kind, document);
    };
  }

  /** Gives what tells, once the answer is there, whether it is still the newest that is known of the entity. */
  private beginReread(standing: Standing, kind: Kind): () => boolean {
    const { tenant } = this.store;
    const address = addressAt(standing, kind);
    const reread = Symbol(address);
    this.rereads.set(address, reread);
    return () => this.rereads.get(address) === reread && this.store.tenant === tenant;
  }

  private async fetch(address: string): Promise<unknown> {
    const reply = await this.dataAccess.get(address + FETCH_QUERY, { Accept: NcsREST.data });
    const [name = '', entity] = isRecord(reply) ? (Object.entries(reply)[0] ?? []) : [];
    if (!name.includes('vantel-tnb:')) throw new RequestFailed(200, address);
    return entity;
  }

  private editable(data: Data, submit: (entity: Data, options: SubmitOptions) => Promise<void>): Edit<Data> {
    return Object.defineProperty(data, 'submit', {
      value: async (options: SubmitOptions = {}) => {
        await submit(detached(data), options);
        return this.load(options);
      },
    }) as Edit<Data>;
  }

  /** Does the work while the message centre tells of it. */
  private async perform<Result>(
    verb: keyof typeof METHODS,
    node: TreeNode,
    kind: Kind,
    work: () => Promise<Result>,
  ): Promise<Result> {
    this.track(METHODS[verb], node, kind);
    const text =
      verb === 'delete' && kind.family
        ? this.texts.translate('deleteWlan')
        : this.texts.translate(`${verb}Type`, [this.texts.getTypeName(typeName(node))]);
    const done = work();
    const spinner = this.messageCenter.spinnerDelayed(new SpinnerMessage(text, 5, done, true));
    try {
      return await done;
    } catch (error) {
      // Of an ended session the user is told centrally.
      if (!(error instanceof SessionEnded)) this.messageCenter.defaultErrorHandler(error).catch(() => undefined);
      throw error;
    } finally {
      this.messageCenter.cancelDelayedSpinner(spinner);
    }
  }

  private southbound(entity: Data, kind: Kind): Data {
    if (kind.modelConstraint) this.constraints.applyConstraints(entity, kind.modelConstraint);
    return southbound(entity, kind);
  }

  /**
   * The service takes a change by any success, but a page of HTML is none. What is gone already is deleted: by an
   * earlier try whose answer was lost, or by somebody else.
   */
  private async send(
    method: 'post' | 'put' | 'patch' | 'delete',
    path: string,
    { endingSegment, headerConf }: Pick<Kind, 'endingSegment' | 'headerConf'>,
    sent?: Data,
  ): Promise<void> {
    const content = toHyphen(sent);
    const body = sent && endingSegment ? { [endingSegment]: content } : content;
    this.logger.debug(method, path, this.logger.isMaxLevel() ? withoutSecrets(body) : 'log(5)');
    try {
      const reply = await this.dataAccess.makeRequest(method, path, body, headerConf);
      if (isPage(reply)) throw new RequestFailed(200, path);
    } catch (error) {
      if (method !== 'delete' || !isRefusedAs('object does not exist', error)) throw error;
    } finally {
      // The answer to a load under way may be from before the change, which may have been made though this failed.
      this.store.status.reset();
    }
  }

  /** Brings a created or updated entity into the tree. */
  private async follow(node: TreeNode, kind: Kind, sent: Data): Promise<void> {
    if (kind.follow) {
      await kind.follow(this.store.tenant, sent);
    } else {
      const standing = standingOf(node, kind.key, sent);
      if (kind.isKeptAsSent) this.put(standing, kind, northbound(sent));
      else (await this.reread(standing, kind))();
    }
    this.relink(kind);
  }

  /** Puts an entity into the current tree, if that has the place for it. */
  private put(standing: Standing, kind: Kind, document: unknown): void {
    const current = standingIn(this.store.tenant, standing);
    if (!current) return;
    const old = entityAt(current) as Data | undefined;
    if (kind.takeOver) {
      if (old) kind.takeOver(old as never, document as never, kind.place);
      return;
    }
    const entity = kind.place.grow(document, current.holder, current.id) as Data;
    for (const name of kind.lasting ?? []) {
      if (old && Object.hasOwn(old, name)) entity[name] = old[name];
    }
    putAt(current, entity);
  }

  private relink(kind: Kind): void {
    kind.outdate?.(this.store.tenant);
    this.store.enrich();
  }

  private async load({ shallRefreshData = true }: ChangeOptions): Promise<unknown> {
    return shallRefreshData ? this.store.refreshData() : undefined;
  }

  /** Tenant-wide lists stand in the tenant as the venue's own do in the venue. */
  private listInVenue(path: string, entity: Data): TreeNode {
    const name = (entity['venue'] as Link | undefined)?.name;
    const venue = name ? this.store.tenant.venues.venue.byId(name) : undefined;
    if (!venue) {
      const problem = name ? `VENUE: ${name}, DOES NOT EXIST` : 'NO VENUE SPECIFIED';
      this.logger.error(problem);
      throw new Error(problem);
    }
    return path.split('.').reduce<Data>((holder, member) => holder[member] as Data, venue as never) as never;
  }

  private track(method: string, node: TreeNode, { path }: Kind): void {
    this.analytics.trackEvent('APIs', `[${method}] ${templateOf(node, path)}`, this.store.tenant.id);
  }
}

function addressOf(node: TreeNode, { path, ncsType }: Pick<EntityModel, 'path' | 'ncsType'>): string {
  return serverPath(node, templateOf(node, path), ncsType);
}

/** Of a list its own, else that of the entity. */
function templateOf(node: TreeNode, path: string): string {
  return node instanceof TreeList ? path.replace(/\/\{\w+\}$/, '') : path;
}

/** Where the datastore has an entity, also one that the tree doesn't know yet. Changes of some go to the plain path. */
function addressAt(standing: Standing, { path, key }: Kind, isPlain = false): string {
  const model = { path, ncsType: isPlain ? undefined : ('running' as const) };
  return key
    ? `${addressOf(standing.holder, model)}/${pathSegment(standing.id)}`
    : addressOf(entityAt(standing) as TreeNode, model);
}

/** A new entity is sent to what holds the list or the record of its kind. */
function aboveEnding(address: string, { endingSegment }: EntityModel): string {
  return endingSegment ? address.slice(0, -`/${endingSegment}`.length) : address;
}

/** An element of a list is called like the list. */
function typeName(node: TreeNode): string {
  return node._parent instanceof TreeList ? node._parent.__NAME : node.__NAME;
}

/** Where the tree holds what a model describes: "…/{name}/ap-groups/ap-group/{name}" is "….apGroups.apGroup.*". */
function treePath({ path }: EntityModel): string {
  const [, below = ''] = path.split('tenants/tenant/{name}');
  return below
    .split('/')
    .slice(1)
    .map((segment) => (segment.startsWith('{') ? '*' : asCamelCase(segment)))
    .join('.');
}
