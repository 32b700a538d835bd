import { TestBed } from '@angular/core/testing';
import { openTenant } from '../../tenant/testing/tenant-session';
import { ApsMaModel } from './aps-ma-model';

async function openAps() {
  const session = await openTenant('anna@example.com', 'heron');
  return { ...session, aps: TestBed.inject(ApsMaModel) };
}

it('fetches the live state of one AP', async () => {
  const { aps } = await openAps();
  expect(await aps.getOneByPage('501700001007')).toMatchObject({ states: { statusCode: '3004' } });
  expect(await aps.getOneByPage('501700009999')).toBeUndefined();
});

it('knows which networks reach an AP', async () => {
  const { aps, store } = await openAps();
  const networksOf = (name: string) => {
    const ap = store.tenant.aps.ap.find(({ provisioningData }) => provisioningData?.name === name)!;
    return aps.getActiveNetworksOfAp(ap).map(({ displayName }) => displayName);
  };
  expect(networksOf('Office-AP-1')).toEqual(['Staff', 'Welcome', 'Back Office']);
  expect(networksOf('AP-1')).toEqual(['Staff', 'Welcome']);
});

it('turns listed APs into those of the tenant', async () => {
  const { aps } = await openAps();
  const { apMetadata } = await aps.getPage(1, { filterParameter: 'ap-group', filterValue: 'Offices_g02' });
  expect(aps.getApsFromTenant(apMetadata, 5)).toHaveLength(3);
  const [first, gone, last] = [apMetadata[0]!, { ...apMetadata[1]!, serialNumber: 'gone' }, apMetadata[2]!];
  expect(aps.getApsFromTenant([first, gone, last], 2)).toEqual([aps.getOne(first.serialNumber)]);
  expect(aps.getApsFromTenant(undefined, 5)).toEqual([]);
});
