import { TestBed } from '@angular/core/testing';
import { ApsModel } from '../../models/aps-model';
import { openTenant } from '../../tenant/testing/tenant-session';
import { ApsByMacAddress } from './aps-by-mac-address';

it('finds an AP once live data has told its address, and the new record after a load', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const aps = TestBed.inject(ApsByMacAddress);
  expect(aps.find('02:00:5e:0a:1b:2c')).toBeUndefined();
  expect(aps.find('')).toBeUndefined();

  const known = await TestBed.inject(ApsModel).getApByMacAddress('02:00:5E:0A:1B:2C');
  expect(aps.find('02:00:5e:0a:1b:2c')).toBe(store.tenant.aps.ap.byId(known!.serialNumber));

  await store.refreshData();
  expect(aps.find('02:00:5e:0a:1b:2c')).toBeUndefined();
});
