/*
 * Checks CustomHttpReqService within a partner's session, which openTenant sets up before the
 * service is injected. Where a test needs a special answer, it first posts a fault for the path
 * through service.control, then makes the call and checks the result or the error.
 */
import { TestBed } from '@angular/core/testing';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { openTenant } from '../testing/tenant-session';
import { CustomHttpReqService } from './custom-http-req-service';

describe('what a partner asks about customers', () => {
  it('is answered by account', async () => {
    await openTenant('paul@example.com', 'fern');
    const customers = TestBed.inject(CustomHttpReqService);
    expect(await customers.getCustomerActiveAlarms('fern', 'heron')).toEqual({ 'number-of-alarms': 7 });
    expect(await customers.getCustomerConnectedAps('fern', 'quarry')).toEqual({ 'active-devices': 6 });
    expect(await customers.getCustomerLicenses('fern', 'elm')).toEqual({
      'total-active-AP-licenses': 0,
      license: [],
    });
  });

  it('puts the licence that expires first in front', async () => {
    const { service } = await openTenant('paul@example.com', 'fern');
    // The March date has an offset on purpose: it is 22:00 UTC on 28 February.
    const [march, may, june] = ['2026-03-01T00:00:00+02:00', '2026-05-01T00:00:00Z', '2026-06-01T00:00:00Z'].map(
      (date) => ({ 'expires-date': date }),
    );
    // June, March, May: neither keeping this order nor reversing it would give the expected one.
    await service.control('POST', 'faults', {
      method: 'GET',
      path: 'license-list',
      body: { license: [june, march, may] },
    });
    const { license } = await TestBed.inject(CustomHttpReqService).getCustomerLicenses('fern', 'heron');
    expect(license).toEqual([march, may, june]);
  });

  // The text body arrives but is no record, so answer() makes the error. The two status rows fail
  // in the request itself, and that error must come through unchanged.
  it.each([
    [{ body: '', type: 'text/plain' }, new Error('Invalid http answer structure, failed to retrieve licenses')],
    [{ status: 503 }, new RequestFailed(503, expect.stringContaining('license-list') as string)],
    [{ status: 401 }, new SessionEnded()],
  ])('fails by %j', async (fault, error) => {
    const { service } = await openTenant('paul@example.com', 'fern');
    await service.control('POST', 'faults', { method: 'GET', path: 'license-list', ...fault });
    await expect(TestBed.inject(CustomHttpReqService).getCustomerLicenses('fern', 'heron')).rejects.toEqual(error);
  });

  it('asks for the portal domain once, and again only after a new sign-in', async () => {
    const { service } = await openTenant('paul@example.com', 'fern');
    const customers = TestBed.inject(CustomHttpReqService);
    const fault = { method: 'GET', path: 'zpx-portal-domain$' };
    // The first call is to meet the 401 and the second the domain, so the order of these two posts
    // matters.
    await service.control('POST', 'faults', { ...fault, status: 401 });
    await service.control('POST', 'faults', { ...fault, body: { 'vantel-tnb:zpx-portal-domain': 'example.com' } });
    await expect(customers.getZpxPortalDomain()).rejects.toBeInstanceOf(SessionEnded);
    expect(await customers.getZpxPortalDomain()).toBe('example.com');
    // This call gets the promise kept from the one before.
    expect(await customers.getZpxPortalDomain()).toBe('example.com');
  });
});
