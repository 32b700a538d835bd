import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { ApGroupsModel } from './ap-groups-model';

it('knows the AP groups of the tenant and of a venue, and takes an AP out of one', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const groups = TestBed.inject(ApGroupsModel);
  const names = (list: { displayName: string }[]) => list.map(({ displayName }) => displayName);
  expect(names(groups.getAll())).toEqual(['Lobby', 'Offices', 'Terrace']);
  expect(names(groups.getByVenue('Main_Hall_v01'))).toEqual(['Lobby', 'Offices']);

  await groups.removeApFromApGroup('Lobby_g01', '501700001001');
  await groups.removeApFromApGroup('Lobby_g01', '501700001008');
  expect(groups.getOne('Lobby_g01')!.apMembers).toHaveLength(6);
  await store.refreshData();
  expect(groups.getOne('Lobby_g01')!.apMembers).toHaveLength(6);
  expect(store.tenant.aps.ap.byId('501700001001')!.apGroup.name).toBe('');
});
