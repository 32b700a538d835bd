/*
 * Loads the WISPr providers of the current tenant and keeps them for callers that read them
 * synchronously. `init` starts a load, `getPromise` lets a caller wait for it, and the list
 * getters then give what the last successful load stored. The lists alone don't tell whose they
 * are, so `isLoaded` has to be asked as well.
 */
import { inject, Injectable } from '@angular/core';
import { RequestFailed } from '../../reference/request-failed';
import { DataAccess } from '../data-access';
import { DataStore } from '../data-store';
import { Logger } from '../logger';
import { StatusObject } from '../status-object';
import { isRecord } from '../tree/names';
import { pathSegment } from '../tree/server-path';

export interface WisprProvider {
  name: string;
  description: string;
}

interface WisprAaa {
  auth?: WisprProvider[];
  acct?: WisprProvider[];
}

/** The operators of hotspots whose portal a network may use. */
@Injectable({ providedIn: 'root' })
export class WisprProvidersService {
  private readonly dataAccess = inject(DataAccess);
  private readonly logger = inject(Logger);
  private readonly store = inject(DataStore);
  private readonly status = new StatusObject<WisprAaa>();
  private promise?: Promise<WisprAaa>;
  /** The tenant whose providers these are; none after a failed load. */
  private loadedFor?: string;
  private authList: WisprProvider[] = [];
  private acctList: WisprProvider[] = [];

  /** Starts a load: `getPromise` gives its outcome. A failed one leaves the lists as they were. */
  init(): void {
    this.promise = this.load();
    // Marks the rejection as handled, so that a failed load nobody waits for raises no unhandled
    // rejection. The stored promise itself still rejects for callers of `getPromise`.
    this.promise.catch(() => undefined);
  }

  isLoaded(): boolean {
    // Comparing names makes the lists count as not loaded once the store holds a tenant of another
    // name, without a reset here.
    return this.loadedFor === this.store.tenant.name;
  }

  getPromise(): Promise<WisprAaa> | undefined {
    return this.promise;
  }

  getAuthList(): WisprProvider[] {
    return this.authList;
  }

  private async load(): Promise<WisprAaa> {
    const { name } = this.store.tenant;
    const path = `api/operational/tenants/tenant/${pathSegment(name)}/wispr-aaa?deep&with-defaults`;
    try {
      const providers = await this.status.refresh(
        () => this.dataAccess.get(path),
        (reply) => providersIn(reply, path),
      );
      // A list that the reply leaves out becomes empty, so the getters don't give undefined.
      this.authList = providers.auth ?? [];
      this.acctList = providers.acct ?? [];
      this.loadedFor = name;
      this.logger.debug('WISPr providers loaded');
      return providers;
    } catch (error) {
      this.loadedFor = undefined;
      this.logger.error('Unable to load the WISPr providers');
      throw error;
    }
  }

  // No screen uses what follows yet.

  getAcctList(): WisprProvider[] {
    return this.acctList;
  }
}

function providersIn(reply: unknown, url: string): WisprAaa {
  const providers = isRecord(reply) ? reply['vantel-tnb:wispr-aaa'] : undefined;
  // The request itself succeeded, hence the 200. Throwing here makes a reply without providers
  // fail like a failed request.
  if (!providers) throw new RequestFailed(200, url);
  return providers;
}
