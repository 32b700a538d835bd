/*
 * Runs the provider service against a simulator of its own, first with a load that succeeds and
 * then with one that fails.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../testing/tenant-session';
import { WisprProvidersService } from './wispr-providers-service';

it('knows the WISPr providers of its tenant, also when a later load fails', async () => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  const providers = TestBed.inject(WisprProvidersService);
  expect(providers.isLoaded()).toBe(false);
  providers.init();
  await providers.getPromise();
  expect(providers.isLoaded()).toBe(true);
  const known = [{ name: 'zone-a', description: 'Zone A Hotspots' }];
  expect(providers.getAuthList()).toEqual(known);

  // The tenant is put back afterwards, because `isLoaded` compares with the name of the tenant in
  // the store.
  const heron = store.tenant;
  store.forgetTenant();
  expect(providers.isLoaded()).toBe(false);
  store.tenant = heron;

  // Makes the second load fail, while the lists of the first must survive it.
  await service.control('POST', 'faults', { method: 'GET', path: 'wispr-aaa', body: {} });
  providers.init();
  await expect(providers.getPromise()).rejects.toThrow();
  expect(providers.isLoaded()).toBe(false);
  expect(providers.getAcctList()).toEqual(known);
});
