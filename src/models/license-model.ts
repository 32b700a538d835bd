/*
 * Fetches the tenant's licences and keeps the answer per tenant, so that callers share one
 * request.
 */
import { inject, Injectable } from '@angular/core';
import type { Licenses } from '../../simulator/wire/operation-answers';
import { DataStore } from '../tenant/data-store';
import { CustomHttpReqService } from '../tenant/operations/custom-http-req-service';
import { StatusObject } from '../tenant/status-object';
import type { Tenant } from '../tenant/tree/tenant-tree';

@Injectable({ providedIn: 'root' })
export class LicenseModel {
  private readonly requests = inject(CustomHttpReqService);
  private readonly store = inject(DataStore);
  /**
   * Keyed by the tenant object, not by its id: another object for the same tenant starts without
   * an answer.
   */
  private readonly answers = new WeakMap<Tenant, StatusObject<Licenses>>();

  /** The licences of the tenant itself. An answer of the last minute is good enough unless `force` is set. */
  async getAll(force = false): Promise<Licenses> {
    const { tenant } = this.store;
    const answer = this.answers.get(tenant) ?? new StatusObject<Licenses>();
    // Stored before the request starts, so that a call made meanwhile finds it.
    this.answers.set(tenant, answer);
    // The `!` relies on a promise being there whenever `canRefresh()` is false.
    if (!force && !answer.canRefresh()) return answer.getPromise()!;
    return answer.refresh(
      () => this.requests.getCustomerLicenses(tenant.id, tenant.id),
      (licenses) => licenses,
    );
  }
}
