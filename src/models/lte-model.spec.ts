/*
 * Looks up the one LTE network of a test tenant by list, by key and by venue.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { LteModel } from './lte-model';

it('knows the LTE networks of the tenant and of each venue', async () => {
  const { store } = await openTenant('lena@example.com', 'quarry');
  const lte = TestBed.inject(LteModel);
  const [yard, ...others] = lte.getAll();
  expect(others).toEqual([]);
  expect(yard).toMatchObject({ displayName: 'Yard LTE', plmnid: '31001', type: 'lte' });
  expect(lte.getOne(yard!.name)).toBe(yard);
  expect(lte.getOne('gone')).toBeUndefined();
  // Two venues in tree order: the second has no LTE network and must give an empty list, not
  // undefined.
  expect(store.tenant.venues.venue.map((venue) => lte.getByVenue(venue))).toEqual([[yard], []]);
});
