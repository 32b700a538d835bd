/*
 * Puts a `refresh` on the nodes named in a table of models, and turns the service's answers into
 * values on those nodes. `addVerbs` prepares the shape of the tree; afterwards a call runs from
 * the node through its status object, which decides whether a request is due, to `ask` and then
 * `write`. The status object is kept on the node itself, so callers of the same node share a
 * request and its outcome. Failures are reported once, where the request is made, and passed on to
 * the callers.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { Analytics } from '../analytics';
import { BpmService } from '../bpm-service';
import { DataAccess, NcsREST } from '../data-access';
import { DataStore } from '../data-store';
import { counterpart } from '../entities/standing';
import { Logger } from '../logger';
import { MessageCenter } from '../message-center';
import { StatusObject } from '../status-object';
import { serverPath } from '../tree/server-path';
import type { Tenant } from '../tree/tenant-tree';
import type { TreeList, TreeNode, TreeRecord } from '../tree/tree-node';
import { type Place, placeAt } from '../tree/tree-shape';
import { fillContainer, fillList } from './fill-nodes';
import { membersOf } from './live-answer';
import type { LiveModel, RefreshOptions, WriteContext } from './live-model';
import { liveModels } from './live-models';

/** Carries the table of live values out: lets nodes of the tree be refreshed, and writes what the service answers. */
@Injectable({ providedIn: 'root' })
export class OperativeDataService {
  private readonly analytics = inject(Analytics);
  private readonly bpmService = inject(BpmService);
  private readonly dataAccess = inject(DataAccess);
  private readonly injector = inject(Injector);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);

  /**
   * The order counts: a node has to be in the shape before its verb can be placed there, and
   * `statistics` before a model that lies below it.
   */
  addVerbs(root: Place): void {
    root.addContainer('statistics', 'record');
    for (const model of Object.values<LiveModel>(liveModels)) {
      addNode(root, model);
      placeAt(root, model.place).addVerbs({
        refresh: (node: TreeNode, options?: RefreshOptions) => this.refresh(node, model, root, options),
      });
    }
  }

  /**
   * There is no `await` in here, so everything up to the return runs within the call. A second
   * caller in the same turn therefore finds the request under way already.
   */
  private async refresh(node: TreeNode, model: LiveModel, root: Place, options: RefreshOptions = {}): Promise<unknown> {
    const tenant = ancestor(node) as unknown as Tenant;
    const path = serverPath(ancestor(node, model.levelsUp ?? 0), model.path, 'operational');
    this.track(model.path, tenant);
    const status = statusOf(node);
    if (!options.forceRefresh && !status.canRefresh()) {
      this.logger.debug(`${path}: refreshed within: 60s`);
      return status.getPromise();
    }
    this.logger.debug(`${path}: refreshing ${KINDS[model.type]}`);
    // These are counted once more when they are sent.
    if (model.type === 'custom') this.track(`api/operational/${model.path.replace('?', '/?')}`, tenant);
    // Whoever holds the list sees it fill anew.
    if (model.type === 'list') (node as TreeList<unknown>).refill([]);
    // The store is asked for its tenant when the answer comes, not when the request starts. A node
    // without a match in the present tree is written to itself.
    const result = status.refresh(
      () => this.ask(path, model, tenant),
      // A load may have replaced the tree meanwhile.
      (answer) => this.write(counterpart(this.injector.get(DataStore).tenant, node) ?? node, model, root, answer),
    );
    // These nodes are settled by the same request: they wait for `result`, then resolve with
    // themselves, whether or not the answer mentioned them. If it fails, they fail too.
    for (const other of model.alsoRefreshed?.(node as never, this.contextOf(node, root), options.selection) ?? []) {
      const outcome = statusOf(other).refresh(
        () => result,
        () => other,
      );
      // Perhaps nobody waits for this one.
      outcome.catch(() => undefined);
    }
    return result;
  }

  private write(node: TreeNode, model: LiveModel, root: Place, answer: unknown): unknown {
    const context = this.contextOf(node, root);
    // A custom model writes on its own and may name another result; if it returns nothing, callers
    // get the node.
    if (model.type === 'custom') return model.write(node as never, membersOf(answer) as never, context) ?? node;
    const place = placeAt(root, model.place);
    if (model.type === 'list') fillList(node as TreeList<unknown>, model, answer, place, context.tenant);
    else fillContainer(node as TreeRecord, model, answer, place, context);
    return node;
  }

  private contextOf(node: TreeNode, root: Place): WriteContext {
    return { tenant: ancestor(node) as unknown as Tenant, root, logger: this.logger };
  }

  private async ask(path: string, model: LiveModel, tenant: Tenant): Promise<unknown> {
    const isCollection = model.type === 'list' || (model.type === 'custom' && model.isCollection);
    try {
      const answer = await this.dataAccess.get(path, { Accept: isCollection ? NcsREST.collection : NcsREST.data });
      // An empty answer is no failure for a list: it is logged and handed on. For the other kinds
      // the check below rejects it.
      if (model.type === 'list') {
        if (answer === null) this.logger.warn(`${path}: response is an empty string`);
        return answer;
      }
      if (typeof answer !== 'object' || answer === null) throw new RequestFailed(200, path);
      // Only a plain `false` rejects. A model without this check, or one that returns nothing,
      // accepts the answer. The status is 200 because the request as such succeeded.
      if (model.type === 'custom' && model.isAnswered?.(membersOf(answer) as never, tenant) === false) {
        throw new RequestFailed(200, path);
      }
      return answer;
    } catch (error) {
      this.report(error, model);
      throw error;
    }
  }

  /** The caller gets the failure in any case. Of an ended session the user is told centrally. */
  private report(error: unknown, { ignoreErrorStatuses }: LiveModel): void {
    if (error instanceof SessionEnded) return;
    // Neither way is awaited, so reporting doesn't hold up the caller.
    if (ignoreErrorStatuses) this.bpmService.sendError({ displayed: false, error });
    else this.messageCenter.defaultErrorHandler(error).catch(() => undefined);
  }

  private track(path: string, tenant: Tenant): void {
    this.analytics.trackEvent('APIs', `[GET] ${path}`, tenant.name);
  }
}

/** For the log. */
const KINDS = { container: 'operative object', list: 'operative list', custom: 'through custom model' };

/** Up to the tenant itself, unless it is told how far. */
function ancestor(node: TreeNode, levels = Infinity): TreeNode {
  // With 0 levels this is the node itself, with 1 its parent. Beyond the top it stops at the
  // topmost node, so a number too high does no harm.
  let level = node;
  for (let count = 0; count < levels && level._parent; count++) level = level._parent;
  return level;
}

/** Kept out of sight of whoever copies the node. */
function statusOf(node: TreeNode & { _status?: StatusObject<unknown> }): StatusObject<unknown> {
  // A property defined this way is neither enumerable nor writable: copying by spread or as JSON
  // skips it, and the node keeps one status object for life.
  if (!node._status) Object.defineProperty(node, '_status', { value: new StatusObject<unknown>() });
  return node._status!;
}

/** Lets the tree have the node that is refreshed, where the service's document has none. */
function addNode(root: Place, model: LiveModel): void {
  // Splits at the last dot: `statistics.counters` gives `statistics` and `counters`, while
  // `apStatus` gives an empty text and `apStatus`, so it is added to the root.
  const [, above = '', name = ''] = /^(?:(.*)\.)?(\w+)$/.exec(model.place) ?? [];
  if (!name || (model.type === 'custom' && !model.isMade)) return;
  placeAt(root, above).addContainer(name, model.type === 'list' ? 'list' : 'record', model.onlyWith);
  // Without the key, `byId` could not find the rows of the added list.
  if (model.type === 'list') placeAt(root, model.place).item.setKey(model.key);
}
