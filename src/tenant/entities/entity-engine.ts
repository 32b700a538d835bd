import { inject, Injectable, Injector } from '@angular/core';
import { Analytics } from '../analytics';
import { DataAccess } from '../data-access';
import { DataStore } from '../data-store';
import { DataStoreConstants } from './data-store-constants';
import type { Data, EntityModel } from './entity-model';
import { entityModels } from './entity-models';
import { Logger } from '../logger';
import { MessageCenter, SpinnerMessage } from '../message-center';
import { asCamelCase, isPage, isRecord, toHyphen } from '../tree/names';
import { prune } from './prune';
import { withoutSecrets } from '../secrets';
import { pathSegment, serverPath } from '../tree/server-path';
import type { TreeList, TreeNode, TreeRecord } from '../tree/tree-node';
import { type Place, placeAt } from '../tree/tree-shape';
import type { Link } from '../tree/tenant-tree';
import type { ChangeOptions, Edit, SubmitOptions } from '../tree/tree-types';

/** Carries the table of entity models out: gives the tree's nodes their verbs, and does what they ask for. */
@Injectable({ providedIn: 'root' })
export class EntityEngine {
  private readonly dataAccess = inject(DataAccess);
  private readonly analytics = inject(Analytics);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  private readonly injector = inject(Injector);

  private get store(): DataStore {
    return this.injector.get(DataStore);
  }

  addVerbs(root: Place): void {
    for (const model of Object.values<EntityModel>(entityModels)) {
      const path = treePath(model);
      const place = placeAt(root, path);
      place.addVerbs({
        cloneForUpdate: (node: TreeRecord) => this.cloneForUpdate(node, model),
        delete: (node: TreeRecord, options?: ChangeOptions) => this.delete(node, model, options),
        getServerPath: (node: TreeRecord) => serverPath(node, model.path, model.ncsType),
      });
      const create = (node: TreeNode, existing?: Data) => this.create(node, model, existing);
      const key = keyOf(model);
      if (key) place.setKey(key);
      if (key && path) {
        const get = (list: TreeList<unknown>, id: string) => this.get(list, model, place, id);
        placeAt(root, path.slice(0, -2)).addVerbs({ create, get });
      } else {
        place.addVerbs({ create });
      }
    }
    // All APs and all AP groups stand in lists of the tenant, too. What is created there says which venue it belongs to.
    for (const [path, model] of [
      ['aps.ap', entityModels.ap],
      ['apGroups.apGroup', entityModels.apGroup],
    ] as const) {
      placeAt(root, path).addVerbs({
        create: (list: TreeNode, existing?: Data) =>
          this.create(list, model, existing, (data) => this.listInVenue(path, data)),
      });
    }
  }

  /** `listOf` tells the list in which the new entity belongs, where it isn't the one that was asked. */
  private create(node: TreeNode, model: EntityModel, existing?: Data, listOf?: (data: Data) => TreeNode): Edit<Data> {
    const data = existing ? copyOf(existing, model.attributes) : blank(model);
    return this.editable(data, async (options) => {
      const copy = structuredClone(data);
      const target = listOf?.(copy) ?? node;
      // A patch of the tenant brings the entities that it holds; it is the one create without a list.
      const isPatch = options.forcePatch ?? false;
      const ownPath = serverPath(
        target,
        isList(target) ? model.path.replace(/\/\{\w+\}$/, '') : model.path,
        model.ncsType,
      );
      const path = isPatch
        ? ownPath
        : ownPath.slice(0, ownPath.length - (model.endingSegment ? model.endingSegment.length + 1 : 0));
      this.track(isPatch ? 'PATCH' : 'POST', model);
      const sent = model.applyConstraints?.(copy) ?? copy;
      await this.store.loadData();
      return this.change('createType', target, options, async () => {
        await this.send(isPatch ? 'patch' : 'post', path, this.body(sent, model), model);
        await model.postCreate?.(this.store, copy);
      });
    });
  }

  private cloneForUpdate(node: TreeNode, model: EntityModel): Edit<Data> {
    const data = copyOf(node as unknown as Data, model.attributes);
    return this.editable(data, (options) => {
      const copy = structuredClone(data);
      const isReplaced = !model.ncsType || (model.forcePUT && !options.forcePatch);
      const sent = model.applyConstraints?.(copy) ?? copy;
      const unsent = isReplaced ? [] : [...(model.patchAttributes ?? []), keyOf(model)];
      const part = Object.fromEntries(Object.entries(sent).filter(([name]) => !unsent.includes(name)));
      const path = serverPath(node, model.path, model.ncsType);
      this.track('PUT', model);
      return this.change('updateType', node, options, async () => {
        await this.send(isReplaced ? 'put' : 'patch', path, this.body(part, model), model);
        await model.postUpdate?.(this.store, copy);
      });
    });
  }

  private delete(node: TreeNode, model: EntityModel, options: ChangeOptions = {}): Promise<unknown> {
    this.track('DELETE', model);
    if (model.customDelete) return model.customDelete(this.store, node, options);
    const path = serverPath(node, model.path, model.ncsType);
    return this.change('deleteType', node, options, async () => {
      await this.send('delete', path, undefined, model);
      await model.postDelete?.(this.store, node);
    });
  }

  /** The entity as the service has it now, as a node that belongs to the list but isn't in it yet. */
  private async get(list: TreeList<unknown>, model: EntityModel, place: Place, id: string): Promise<unknown> {
    const path = serverPath(list, model.path.replace(/\/\{\w+\}$/, ''), model.ncsType);
    this.track('GET', model);
    const reply = await this.dataAccess.get(`${path}/${pathSegment(id)}${FETCH_QUERY}`, model.headerConf);
    if (reply === true) throw true;
    const [name = '', entity] = isRecord(reply) ? (Object.entries(reply)[0] ?? []) : [];
    if (!name.includes('vantel-tnb:')) throw NO_REASON;
    return place.grow(entity, list, String(list.length));
  }

  private editable(data: Data, submit: (options: SubmitOptions) => Promise<unknown>): Edit<Data> {
    return Object.defineProperty(data, 'submit', {
      value: (options: SubmitOptions = {}) => submit(options),
    }) as Edit<Data>;
  }

  /** Request, then the tree's own change, then a fresh load unless none is wanted. Only the first two can't be told apart. */
  private async change(
    text: string,
    node: TreeNode,
    options: ChangeOptions,
    work: () => Promise<void>,
  ): Promise<unknown> {
    const done = work();
    const type = DataStoreConstants.getTypeName(typeName(node));
    const spinner = this.messageCenter.spinnerDelayed(
      new SpinnerMessage(DataStoreConstants.translate(text, [type]), 5, done, true),
    );
    try {
      await done;
    } catch (error) {
      return await this.messageCenter.defaultErrorHandler(undefined, error);
    } finally {
      this.messageCenter.cancelDelayedSpinner(spinner);
    }
    return options.shallRefreshData === false ? undefined : this.store.refreshData();
  }

  /** The service takes a change by any success, but neither an ended session nor a page of HTML is one. */
  private async send(verb: string, path: string, body: unknown, model: EntityModel): Promise<void> {
    this.logger.debug(verb, path, this.logger.isMaxLevel() ? withoutSecrets(body) : 'log(5)');
    const reply = await this.dataAccess.makeRequest(verb, path, body, model.headerConf);
    if (reply === true) throw true;
    if (isPage(reply)) throw NO_REASON;
  }

  private body(data: Data, model: EntityModel): unknown {
    const pruned = model.ncsType && model.ncsAttributes ? prune(data, model.ncsAttributes) : data;
    const wire = toHyphen(pruned) as Data;
    const body = model.endingSegment ? { [model.endingSegment]: wire } : wire;
    return model.formatSouthbound?.(body) ?? body;
  }

  private listInVenue(path: 'aps.ap' | 'apGroups.apGroup', data: Data): TreeNode {
    const name = (data['venue'] as Link | undefined)?.name;
    const venue = name ? this.store.tenant.venues.venue.byId(name) : undefined;
    if (!venue) {
      const problem = name ? `VENUE: ${name}, DOES NOT EXIST` : 'NO VENUE SPECIFIED';
      this.logger.error(problem);
      throw new Error(problem);
    }
    return path === 'aps.ap' ? venue.aps.ap : venue.apGroups.apGroup;
  }

  private track(method: string, model: EntityModel): void {
    this.analytics.trackEvent('APIs', `[${method}] ${model.path}`, this.store.tenant.name);
  }
}

const FETCH_QUERY = '?operations=false&with-defaults&deep';
const NO_REASON = 'An unknown error occurred.';

function isList(node: TreeNode): node is TreeList<unknown> {
  return Array.isArray(node);
}

function blank({ attributes, defaultValues }: EntityModel): Data {
  const data = Object.fromEntries(attributes.map((name) => [name, '']));
  return { ...data, ...structuredClone(defaultValues) };
}

/** Deep, and free of the tree. */
function copyOf(source: Data, attributes: readonly string[]): Data {
  const present = attributes.filter((name) => Object.hasOwn(source, name));
  return Object.fromEntries(present.map((name) => [name, structuredClone(source[name])]));
}

/** A list's own name; an element is called like its list. */
function typeName(node: TreeNode): string {
  return /^\d*$/.test(node.__NAME) ? (node._parent?.__NAME ?? '') : node.__NAME;
}

/** The member by which an entity is known in its list; none for a single record. */
function keyOf({ path }: EntityModel): string | undefined {
  return /\{(\w+)\}$/.exec(path)?.[1];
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
