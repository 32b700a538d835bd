/*
 * Sends a partner's questions about customer accounts through DataAccess and hands back the record
 * in the reply. Account ids that go into a path pass through pathSegment first, and every reply
 * passes through answer(), which rejects what isn't a record. The only state kept between calls is
 * the promise for the portal domain.
 */
import { inject, Injectable } from '@angular/core';
import type { Licenses } from '../../../simulator/wire/operation-answers';
import { SessionEnded } from '../../reference/session-ended';
import { DataAccess, NcsREST } from '../data-access';
import { isRecord } from '../tree/names';
import { pathSegment } from '../tree/server-path';

/** What a partner asks about the accounts of customers: `varId` is the partner's own account, `tenantId` the customer's. */
@Injectable({ providedIn: 'root' })
export class CustomHttpReqService {
  private readonly dataAccess = inject(DataAccess);
  /**
   * Holds the promise, not the text, so calls made while the first request is under way share it.
   */
  private zpxPortalDomainPromise?: Promise<string>;

  /** The first to expire comes first. */
  async getCustomerLicenses(varId: string, tenantId: string): Promise<Licenses> {
    const path = `tenants/tenant/${pathSegment(varId)}/get-tenant-license-list/${pathSegment(tenantId)}`;
    // answer() proves only that the body is a record, so license may still be absent and then
    // becomes an empty list.
    const body = (await this.answer(this.dataAccess.get(path), 'retrieve licenses')) as Partial<Licenses>;
    // Compares instants, not texts: 2026-03-01T00:00:00+02:00 comes before 2026-02-28T23:00:00Z,
    // although its text is the greater one.
    const expiry = (license: Licenses['license'][number]) => Date.parse(license['expires-date']);
    // Copied first, because sort works in place and would reorder the list in the reply.
    return { ...body, license: [...(body.license ?? [])].sort((a, b) => expiry(a) - expiry(b)) };
  }

  getCustomerConnectedAps(varId: string, tenantId: string): Promise<{ 'active-devices'?: number }> {
    const path = `tenants/tenant/${pathSegment(varId)}/get-tenant-connected-aps/${pathSegment(tenantId)}`;
    return this.answer(this.dataAccess.get(path), 'retrieve number of connected APs');
  }

  getCustomerActiveAlarms(varId: string, tenantId: string): Promise<{ 'number-of-alarms'?: number }> {
    const path = `api/running/tenants/tenant/${pathSegment(varId)}/alarm/_operations/alarm-count`;
    const body = { input: { 'target-tenant-id': tenantId } };
    const headers = { Accept: NcsREST.data, ContentType: NcsREST.data };
    return this.answer(this.dataAccess.post(path, body, headers), 'retrieve number of tenant Alarms');
  }

  private async answer(reply: Promise<unknown>, purpose: string): Promise<Record<string, unknown>> {
    // A failed request rejects here with its own error, which getZpxPortalDomain needs to
    // recognise SessionEnded.
    const body = await reply;
    if (!isRecord(body)) throw new Error(`Invalid http answer structure, failed to ${purpose}`);
    return body;
  }

  // No screen uses what follows yet.

  /** The addresses of the regions between which a customer can choose. */
  getMultiRegionSettings(tenantId: string): Promise<Record<string, unknown>> {
    const id = pathSegment(tenantId);
    return this.answer(
      this.dataAccess.get(`/t/${id}/tenants/tenant/${id}/login-url`),
      'retrieve multi-regional settings',
    );
  }

  /** Asked once; only the end of a session doesn't count as the answer. */
  getZpxPortalDomain(): Promise<string> {
    return (this.zpxPortalDomainPromise ??= this.fetchZpxPortalDomain());
  }

  private async fetchZpxPortalDomain(): Promise<string> {
    const path = 'api/running/tenant-services-global-parameters/access-related-services/zpx-portal-domain';
    try {
      const body = await this.answer(this.dataAccess.get(path), 'retrieve zpx-portal-domain');
      return body['vantel-tnb:zpx-portal-domain'] as string;
    } catch (error) {
      // Clearing the field lets the next call ask again. Any other failure stays: after a 503,
      // later callers get the same rejection without a new request.
      if (error instanceof SessionEnded) this.zpxPortalDomainPromise = undefined;
      throw error;
    }
  }
}
