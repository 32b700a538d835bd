/*
 * Checks that a tenant id set on the session's data after the session was opened ends up in the
 * path.
 */
import { TestBed } from '@angular/core/testing';
import { PexaData } from './pexa-data';
import { SharedService } from './shared-service';
import { openSession } from './testing/open-session';

it('the load path is that of the tenant which is current at that moment', async () => {
  await openSession();
  TestBed.inject(PexaData).tenantId = 'heron';
  expect(TestBed.inject(SharedService).getTenantURL()).toBe(
    'api/running/tenants/tenant/heron?deep&operations=false&with-defaults',
  );
});
