import { inject, Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import { unlessMade } from '../reference/unless-made';
import { ActionService } from './operations/action-service';
import { DataAccess } from './data-access';
import { EnrichmentService } from './tree/enrichment-service';
import { EntityEngine } from './entities/entity-engine';
import { entityModels } from './entities/entity-models';
import { keepProfiles } from './entities/network-family';
import { GlobalValuesService } from './global-values-service';
import { Logger } from './logger';
import { MessageCenter } from './message-center';
import type { TenantDocument } from '../../simulator/wire/tenant-document';
import type { Data } from './entities/entity-model';
import { keepLiveValues } from './live/keep-live-values';
import { OperativeDataService } from './live/operative-data-service';
import { SessionOfTenant } from './session-of-tenant';
import { StatusObject } from './status-object';
import { shapeTenant } from './tree/tenant-containers';
import type { Tenant } from './tree/tenant-tree';
import { Place } from './tree/tree-shape';

/** What screens and models may read before the first load. */
const EMPTY_TENANT: Pick<TenantDocument, 'name' | 'account-control'> = {
  name: '',
  'account-control': { 'product-types': ['wifi'] },
};

/**
 * Owns the tenant in memory. A load builds a whole new tree, with the live values that are known, and then puts it in place of
 * the old one: whoever needs a node later keeps its key and looks it up again.
 */
@Injectable({ providedIn: 'root' })
export class DataStore {
  /** The current tree; an empty one before the first load. */
  tenant: Tenant;
  readonly status = new StatusObject<Tenant>();
  /** Tells of each load that has brought nothing, whoever has asked for it. */
  readonly loadFailed = new Subject<void>();
  /** Goes up with each change of the tree's entities: until then pages keep what they have worked out from them. */
  readonly revision = signal(0);

  private readonly dataAccess = inject(DataAccess);
  private readonly enrichment = inject(EnrichmentService);
  private readonly globalValues = inject(GlobalValuesService);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  private readonly session = inject(SessionOfTenant);
  private readonly root = new Place();
  /** Until the former answer is there, a web view may keep a request waiting that asks for the same. */
  private readonly overtaken = new Subject<void>();

  constructor() {
    inject(EntityEngine).addVerbs(this.root);
    inject(OperativeDataService).addVerbs(this.root);
    inject(ActionService).addVerbs(this.root);
    shapeTenant(this.root);
    this.tenant = this.root.grow(EMPTY_TENANT, undefined, 'tenant') as Tenant;
    this.takeFeatures();
    this.enrich();
  }

  /** Joins the load that is under way, and gives the tree that is there after a successful one. */
  loadData(): Promise<Tenant> {
    return this.status.getPromise() ?? this.refreshData();
  }

  /** Always asks the service, so that nobody gets the tree from before. A load that is under way is given up. */
  refreshData(): Promise<Tenant> {
    this.overtaken.next();
    const load = this.status.refresh(
      (isNewest) => this.fetchTenant(isNewest),
      (reply) => {
        this.replaceTree(reply['vantel-tnb:tenant']);
        return this.tenant;
      },
    );
    load.catch(() => this.loadFailed.next());
    return load;
  }

  /**
   * For a change of the tenant that has failed, but may have been made all the same: `isMade` looks for it in the tree, which is
   * loaded anew. Where it can't be loaded nobody knows, and the change has failed.
   */
  unlessMade(change: Promise<unknown>, isMade: () => boolean): Promise<void> {
    return unlessMade(change, async () => {
      await this.refreshData();
      return isMade();
    });
  }

  /** Loads the tenant after a change that was made without a load. */
  async loadAfter(change: Promise<unknown>): Promise<void> {
    await change;
    await this.loadIfPossible();
  }

  /** For what holds already, also where the tenant can't be loaded: only the end of the session calls that in question. */
  async loadIfPossible(): Promise<void> {
    await this.refreshData().catch((error: unknown) => {
      if (error instanceof SessionEnded) throw error;
    });
  }

  /** Brings links, counts and the tenant-wide lists up to date. For whoever changes the tree's lists without a load. */
  enrich(): void {
    this.enrichment.enrich(this.tenant);
    this.revision.update((number) => number + 1);
  }

  /** As before the first load: the next user gets nothing of the last one's. */
  forgetTenant(): void {
    this.status.forget();
    this.replaceTree(EMPTY_TENANT);
    this.globalValues.clearTenantFeatures();
  }

  /** The tenant of the session; a phone holds one at a time. */
  getLoggedInTenant(): Tenant {
    return this.tenant;
  }

  private async fetchTenant(isNewest: () => boolean): Promise<Data> {
    const start = performance.now();
    const url = this.session.getTenantURL();
    const reply = await this.dataAccess
      .get(url, entityModels._tenantModel.headerConf, this.overtaken)
      .catch(async (error: unknown) => {
        if (isNewest() && !(error instanceof SessionEnded)) await this.messageCenter.loadingTenantError();
        throw error;
      });
    const seconds = (performance.now() - start) / 1000;
    this.logger[seconds < 2 ? 'debug' : 'warn'](`Load tenant from server took ${seconds} sec`);
    if (this.session.isWhiteLabelError(reply)) throw new RequestFailed(200, url);
    return reply as Data;
  }

  /** A reply that can't be made into a tenant leaves the old tree in place. */
  private replaceTree(document: unknown): void {
    const start = performance.now();
    const old = this.tenant;
    try {
      this.tenant = this.root.grow(document, undefined, 'tenant') as Tenant;
      if (this.tenant.name === old.name) {
        keepLiveValues(old, this.tenant, this.root);
        keepProfiles(old, this.tenant, this.root);
      }
      this.takeFeatures();
      this.enrich();
    } catch (error) {
      this.tenant = old;
      this.takeFeatures();
      this.logger.error('The reply is no tenant: ', error);
      throw error;
    }
    const duration = Math.round(performance.now() - start);
    this.logger[duration < 50 ? 'debug' : 'warn'](`${this.tenant.name} tenant post-processing total ${duration} ms`);
  }

  private takeFeatures(): void {
    this.globalValues.setTenantFeatures(this.tenant.accountControl?.productTypes ?? []);
  }

  // No screen uses what follows yet.

  /** The customers' tenants among the loaded ones. */
  getManagedTenants(): Tenant[] {
    return this.tenant.accountInformation.isAVar ? [] : [this.tenant];
  }

  /** Whether the tenant of this name is loaded: then it is the current one. */
  selectTenant(name: string): boolean {
    if (!name) return false;
    const isLoaded = name === this.tenant.name;
    if (isLoaded) this.logger.debug(`selected tenant: ${name}`);
    else this.logger.warn(`Unable to select a tenant with id: ${name}`);
    return isLoaded;
  }
}
