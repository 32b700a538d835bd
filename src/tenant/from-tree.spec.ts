import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { fromTree } from './from-tree';
import { openTenant } from './testing/tenant-session';

it('takes along what is worked out from a node that a change has left in place', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const venue = TestBed.runInInjectionContext(() => fromTree(() => store.tenant.venues.venue.byId('Lakeside_v03')!));
  const networks = computed(() => venue().networksCount);
  expect(networks()).toBe(3);
  await venue().tenantServicesRefs.accessServiceProfileRef[0]!.delete({ shallRefreshData: false });
  expect(networks()).toBe(2);
});
