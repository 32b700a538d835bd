/*
 * Gives tree nodes the functions listed in actionModels and carries out each call as a POST to the
 * service. A call goes through performAction, which first looks for an identical one in the node's
 * cache; otherwise send posts the declared arguments and answerOf reads, checks and enriches the
 * reply. The cache is kept per node and holds a StatusObject for each operation and argument.
 * Questions stay there for a minute, changes only while they are under way. A failure is reported
 * here and also thrown to the caller.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { Analytics } from '../analytics';
import { BpmService } from '../bpm-service';
import { DataAccess, NcsREST } from '../data-access';
import { DataStore } from '../data-store';
import { Logger } from '../logger';
import { MessageCenter } from '../message-center';
import { withoutSecrets } from '../secrets';
import { StatusObject } from '../status-object';
import { isPage, toHyphen } from '../tree/names';
import { serverPath } from '../tree/server-path';
import type { TreeNode } from '../tree/tree-node';
import { type Place, placeAt } from '../tree/tree-shape';
import type { ActionModel } from './action-model';
import { actionModels } from './action-models';
import { ActionResultService, failureIn } from './action-result-service';

type Argument = Record<string, unknown> & { FORCE_ACTION?: boolean };

/** Carries the table of remote operations out: gives the tree's nodes their functions, and does what they ask for. */
@Injectable({ providedIn: 'root' })
export class ActionService {
  private readonly actionResult = inject(ActionResultService);
  private readonly analytics = inject(Analytics);
  private readonly bpmService = inject(BpmService);
  private readonly dataAccess = inject(DataAccess);
  private readonly injector = inject(Injector);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  /** What was asked of each node. A tree that is replaced takes its part along. */
  private promiseCache = new WeakMap<TreeNode, Map<string, StatusObject<unknown>>>();

  /**
   * Fetched at each use instead of in a field, so this service can be built before DataStore
   * exists.
   */
  private get store(): DataStore {
    return this.injector.get(DataStore);
  }

  /**
   * The keys of actionModels are paths in the tree below root. Each function keeps its model and
   * receives the node it is called on.
   */
  addVerbs(root: Place): void {
    for (const [path, models] of Object.entries<Record<string, ActionModel>>(actionModels)) {
      for (const [functionName, model] of Object.entries(models)) {
        placeAt(root, path).addVerbs({
          [functionName]: (node: TreeNode, argument?: Argument) => this.performAction(node, model, argument),
        });
      }
    }
  }

  /** Every question is asked anew from now on. */
  resetActionsCache(): void {
    this.promiseCache = new WeakMap();
  }

  /** Joins an identical call that is under way, and for a question also one that was answered within the last minute. */
  private async performAction(node: TreeNode, model: ActionModel, argument: Argument = {}): Promise<unknown> {
    // Has to be read before the next line deletes it. The deletion in turn has to come before the
    // key is made, so that forced and plain questions share one entry. For a change the force has
    // no effect.
    const isForced = model.isQuery && argument.FORCE_ACTION;
    delete argument.FORCE_ACTION;
    const calls = this.callsOf(node);
    // The order of members counts: {a, b} and {b, a} give different keys and thus two requests.
    const key = `${model.path}:${JSON.stringify(argument)}`;
    const known = calls.get(key);
    if (known && !isForced) {
      this.logger.debug(`${model.path}: Returning cached response, executed within: 60s`);
      return known.getPromise();
    }
    this.track(model);
    const url = addressOf(node, model);
    const call = known ?? new StatusObject<unknown>();
    // Stored before the first await, so an identical call made in the meantime finds it. A forced
    // question refreshes the known object, and later callers get the newer answer.
    calls.set(key, call);
    try {
      return await call.refresh(
        () => this.send(url, model, argument),
        (reply) => this.answerOf(reply, url, model),
      );
    } catch (error) {
      // Joined callers returned above with the shared promise, so one failed request is reported
      // once, however many wait for it.
      this.report(error, model);
      throw error;
    } finally {
      // Runs after success and failure alike. A question stays until callsOf finds that it can be
      // refreshed.
      if (!model.isQuery) calls.delete(key);
    }
  }

  /** Those under way and of the last minute. */
  private callsOf(node: TreeNode): Map<string, StatusObject<unknown>> {
    const calls = this.promiseCache.get(node) ?? new Map<string, StatusObject<unknown>>();
    this.promiseCache.set(node, calls);
    // Deleting the current entry while looping over a Map is allowed and skips no other.
    for (const [key, call] of calls) if (call.canRefresh()) calls.delete(key);
    return calls;
  }

  private async send(url: string, model: ActionModel, argument: Argument): Promise<unknown> {
    const { path, isNcsREST = true } = model;
    const input = toHyphen(this.declaredOf(argument, model));
    this.logger.debug(`${path}: executing action with params: `, this.payload(input));
    const reply = await this.dataAccess.post(url, isNcsREST ? { input } : input, {
      Accept: NcsREST.operation,
      ContentType: NcsREST.operation,
    });
    // A question needs content, while a change counts as done with null or plain text. A page is
    // refused for both.
    const tellsNothing = reply === null || typeof reply === 'string';
    if (isPage(reply) || (model.isQuery && tellsNothing)) throw new RequestFailed(200, url);
    return reply;
  }

  /** The arguments that the operation knows. */
  private declaredOf(argument: Argument, { path, actionParameters }: ActionModel): Argument {
    if (!actionParameters) return argument;
    const members = Object.entries(argument);
    const declared = members.filter(([name]) => actionParameters.includes(name));
    if (declared.length < members.length) {
      this.logger.debug(`${path}: Action called with unknown parameter: `, this.payload(argument));
      this.logger.debug(`${path}: Expected parameter names: `, actionParameters);
      this.logger.error(`${path}: Unknown side effects might occur!`);
    }
    return Object.fromEntries(declared);
  }

  private answerOf(reply: unknown, url: string, model: ActionModel): unknown {
    // An answer read as undefined becomes an empty record, so the checks and the enrichment have
    // something to look at.
    const answer = this.actionResult.readAnswer(reply, model.resultLists) ?? {};
    this.logger.log(`${model.path} response: `, this.payload(answer));
    const failure = failureIn(answer, url);
    if (failure) throw failure;
    // Compared with false because a model without isAnswered gives undefined and has to pass. Both
    // checks come before the enrichment, so a refused answer never gets that far.
    if (model.isAnswered?.(answer as never, this.store.tenant) === false) throw new RequestFailed(200, url);
    model.enrichmentFunction?.(answer as never, this.store.tenant);
    return answer;
  }

  /** The caller has the failure in any case, and the end of the session was told centrally. */
  private report(error: unknown, { ignoreErrorStatuses }: ActionModel): void {
    if (error instanceof SessionEnded) return;
    // The handler's own failure is swallowed, as nobody awaits it and it would end as an unhandled
    // rejection.
    if (ignoreErrorStatuses) this.bpmService.sendError({ displayed: false, error });
    else this.messageCenter.defaultErrorHandler(error).catch(() => undefined);
  }

  private payload(value: unknown): unknown {
    // Below the highest log level a fixed text takes the place of the content.
    return this.logger.isMaxLevel() ? withoutSecrets(value) : 'log(5)';
  }

  private track({ path }: ActionModel): void {
    this.analytics.trackEvent('APIs', `[GET] ${nodePathOf(path)}`, this.store.tenant.name);
  }
}

function addressOf(node: TreeNode, { path, isNcsREST = true }: ActionModel): string {
  const nodePath = nodePathOf(path);
  // For a path x/y/op the node path is x/y, and slice(3) appends /op with its slash.
  return serverPath(node, nodePath, isNcsREST ? 'running' : undefined) + path.slice(nodePath.length);
}

/** The path without the operation's own name. */
function nodePathOf(path: string): string {
  // The path has to contain a slash: without one, lastIndexOf gives -1 and slice cuts off just the
  // last character.
  return path.slice(0, path.lastIndexOf('/'));
}
