/*
 * Checks which networks `getAllOfNamedTypes` gives for two tenants: one has a network of a type
 * without a name, the other has LTE networks.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../../tenant/testing/tenant-session';
import { NetworksMaModel } from './networks-ma-model';

it('leaves out networks of an unknown type, but not LTE networks', async () => {
  await openTenant('anna@example.com', 'heron');
  const networks = TestBed.inject(NetworksMaModel).getAllOfNamedTypes();
  expect(networks).toHaveLength(13);
  expect(networks.map(({ displayName }) => displayName)).not.toContain('Odd One');

  // Gives the second tenant services of its own; otherwise `inject` would return those that hold
  // the first one.
  TestBed.resetTestingModule();
  await openTenant('lena@example.com', 'quarry');
  expect(TestBed.inject(NetworksMaModel).getAllOfNamedTypes()).toHaveLength(3);
});
