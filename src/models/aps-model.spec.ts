import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { ApsModel } from './aps-model';

const MAIN_HALL = 'Main_Hall_v01';
const LOBBY_1 = '501700001001';

async function openAps(username = 'anna@example.com', tenantId = 'heron') {
  return { ...(await openTenant(username, tenantId)), aps: TestBed.inject(ApsModel) };
}

it('lists the APs in pages, and the tree then has their live states', async () => {
  const { aps, service } = await openAps();
  const byName = { sortParameter: 'deviceName', sortDirection: 'ASC' };
  const pages = await Promise.all([1, 2, 3].map((page) => aps.getPage(page, byName)));
  expect(pages.map(({ totalCount, apMetadata }) => [totalCount, apMetadata.length])).toEqual([[45, 20], [45, 20], [45, 5]]); // prettier-ignore
  const connected = aps.getAll().filter((ap) => aps.hasStateConnected(ap));
  expect(connected).toHaveLength(39);

  await aps.getPage(1, byName, false);
  const { requests } = await service.control<{ requests: unknown[] }>('GET', 'requests?path=get-aps-info2');
  expect(requests).toHaveLength(3);
});

it('finds an AP by its MAC address, capitals and all', async () => {
  const { aps } = await openAps();
  expect(await aps.getApByMacAddress('02:00:5E:0A:1B:2C')).toMatchObject({ name: 'Lobby-AP-7' });
  expect(await aps.getApByMacAddress('02:00:5e:0a:1b:2c')).toBeUndefined();
});

it('knows serial numbers and names that are taken', async () => {
  const { aps } = await openAps();
  const isNameTaken = (name: string, own?: string) => aps.doesAPNameExistInVenueActiveApsList(MAIN_HALL, name, own);
  expect([isNameTaken('lobby-ap-1'), isNameTaken('Lobby-AP-1', LOBBY_1), isNameTaken('Harbour-AP-1')]).toEqual([
    true,
    false,
    false,
  ]);
  aps.getOne(LOBBY_1)!.provisioningData!.name = ' Window ';
  expect([isNameTaken('window'), isNameTaken('Window', LOBBY_1), isNameTaken('Lobby-AP-1')]).toEqual([
    true,
    false,
    false,
  ]);
  aps.getOne(LOBBY_1)!.softDeletionTimestamp = '2026-01-07T09:15:00Z';
  expect(isNameTaken('window')).toBe(false);
  expect(aps.getByVenue(MAIN_HALL)).toHaveLength(11);
  expect([aps.doesAPSerialExist(LOBBY_1), aps.doesAPSerialExist('501700001999')]).toEqual([true, false]);
});

it('tells the kind of an AP by its serial number', async () => {
  const { aps } = await openAps();
  expect(['501729000001', '501792000001', '50172'].map((serial) => aps.isLte(serial))).toEqual([true, false, false]);
});

it('adds an AP to a venue, and reboots it', async () => {
  const { aps } = await openAps();
  const ap = aps.create(MAIN_HALL);
  Object.assign(ap, { serialNumber: '501799000001', type: ApsModel.TYPE_WIFI, provisioningData: { name: 'Stage' } });
  await ap.submit({ shallRefreshData: false });
  expect(aps.getOne('501799000001')).toMatchObject({ provisioningData: { name: 'Stage' }, venue: { name: MAIN_HALL } });

  await aps.reboot(LOBBY_1);
  await aps.getPage(1, { criteriaValue: LOBBY_1 });
  expect(aps.getOne(LOBBY_1)!.states.statusCode).toBe('4001');
});

it('tells from where LTE APs take their time', async () => {
  const { aps } = await openAps('lena@example.com', 'quarry');
  const [master, follower, withoutMaster] = ['501729000001', '501729000002', '501729000003'];
  const sourceOf = (serial?: string) => aps.getLteApTimingMasterInfo(aps.getOne(serial!)!);
  expect(await Promise.all([master, follower, withoutMaster].map(sourceOf))).toEqual([
    '10.2.0.3',
    '10.30.0.1',
    '0.0.0.0',
  ]);
});

const FOLLOWER = '501729000002';
const question = { method: 'GET', path: `ap/${FOLLOWER}` };
const withoutSource = { 'vantel-tnb:ap': { states: { 'lte-details': { band: '48' } } } };

it.each<[string, string | undefined, string, object]>([
  ['has no timing source', '0.0.0.0', 'faults', { ...question, body: withoutSource }],
  ['can’t be asked for its timing source', undefined, 'faults', { ...question, status: 500 }],
  ['was never in contact', undefined, 'aps', { serials: [FOLLOWER], status: '1001' }],
])('of an LTE AP that %s, the address is %s', async (_case, address, path, change) => {
  const { aps, service } = await openAps('lena@example.com', 'quarry');
  await service.control('POST', path, change);
  expect(await aps.getLteApTimingMasterInfo(aps.getOne(FOLLOWER)!)).toBe(address);
});
