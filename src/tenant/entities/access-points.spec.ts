/*
 * Drives access points through the store of an opened tenant and compares two sides: the tree,
 * reached by store.tenant, and the service, reached by ask for its documents and by
 * service.control for its request log and for answers that come late. A change runs on a copy from
 * cloneForUpdate or on a new entity from create, and counts once submit has resolved. The expected
 * counts start from the same 12 access points in Main_Hall_v01, so a test relies on a tenant
 * opened for itself. The last test calls formatAp directly and needs no tenant.
 */
import { TestBed } from '@angular/core/testing';
import { DataAccess } from '../data-access';
import { openTenant } from '../testing/tenant-session';
import { formatAp } from './format-southbound';

const MAIN_HALL = 'api/running/tenants/tenant/heron/venues/venue/Main_Hall_v01';
const SERIAL = '501799000001';
const withoutLoad = { shallRefreshData: false };

describe('access points', () => {
  it('are added, renamed and deleted, and every list and count follows', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    // Looked up at each use, so that an expectation reads the tree of that moment and not an
    // object from before the change.
    const venue = () => store.tenant.venues.venue.byId('Main_Hall_v01')!;
    const ap = store.tenant.aps.ap.create();
    Object.assign(ap, { serialNumber: SERIAL, type: 'wifi', venue: { name: 'Main_Hall_v01' } });
    await ap.submit(withoutLoad);
    // The hall starts with 12: creating makes it 13, and the deletion below brings it back to 12.
    expect(venue().apsCount).toBe(13);
    expect(store.tenant.aps.ap).toHaveLength(46);

    const edit = store.tenant.aps.ap.byId(SERIAL)!.cloneForUpdate();
    edit.provisioningData = { name: 'Newer' };
    await edit.submit(withoutLoad);
    expect(store.tenant.aps.ap.byId(SERIAL)!.provisioningData!.name).toBe('Newer');
    // The service answers with its own hyphenated names under a prefixed root, and toMatchObject
    // lets the rest of the document be whatever it is.
    expect(await ask(`${MAIN_HALL}/aps/ap/${SERIAL}`)).toMatchObject({
      'vantel-tnb:ap': { 'provisioning-data': { name: 'Newer' } },
    });

    await store.tenant.aps.ap.byId(SERIAL)!.delete(withoutLoad);
    expect(venue().apsCount).toBe(12);
    expect(store.tenant.aps.ap.byId(SERIAL)).toBeUndefined();
    await expect(ask(`${MAIN_HALL}/aps/ap/${SERIAL}`)).rejects.toMatchObject({ status: 404 });
  });

  it('stay as they were changed last, however late they are read anew after an earlier change', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const [changed, deleted, deletedByOthers] = ['501700001001', '501700001002', '501700001003'];
    const ap = (serial: string) => store.tenant.aps.ap.byId(serial);
    // Hands back the promise of submit without awaiting it, so that a caller can act while the
    // change is still under way.
    const rename = (serial: string, name: string) => {
      const edit = ap(serial)!.cloneForUpdate();
      edit.provisioningData = { name };
      return edit.submit(withoutLoad);
    };
    // Holds a race open. The delay has to be set before the rename starts, and the work has to
    // wait until the service is asked for the access point; otherwise the work could be over
    // before the reading begins, and nothing would overlap. The answer then takes 300 ms, during
    // which the work runs.
    const whileReadAnew = async (serial: string, work: () => Promise<unknown>) => {
      await service.control('POST', 'faults', { method: 'GET', path: `/aps/ap/${serial}`, delay: 300 });
      const renamed = rename(serial, 'First');
      await service.isAskedFor(`/aps/ap/${serial}`);
      await Promise.all([renamed, work()]);
    };

    // The late answer belongs to the first rename, so it must not put "First" back over "Second".
    await whileReadAnew(changed, () => rename(changed, 'Second'));
    expect(ap(changed)!.provisioningData!.name).toBe('Second');
    await whileReadAnew(deleted, () => ap(deleted)!.delete(withoutLoad));
    // Deletes past the store, straight through DataAccess, so the tree learns of it from
    // refreshData alone while the answer to the rename is still to come.
    await whileReadAnew(deletedByOthers, async () => {
      await TestBed.inject(DataAccess).delete(`${MAIN_HALL}/aps/ap/${deletedByOthers}`);
      await store.refreshData();
    });
    expect([ap(deleted), ap(deletedByOthers)]).toEqual([undefined, undefined]);
    // Two of the 12 are gone, and a late answer that brought one back would show here as 11.
    expect(store.tenant.venues.venue.byId('Main_Hall_v01')!.apsCount).toBe(10);
  });

  it('keep their live state when they are renamed, and outdate the states of venues when they go', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const ap = () => store.tenant.aps.ap.byId('501700001001')!;
    const { venue: venues } = store.tenant.venues;
    const venue = venues.byId('Main_Hall_v01')!;
    // Loads the live states first: without them there would be nothing to keep on the rename and
    // nothing to outdate on the deletion.
    await Promise.all([ap().states.refresh(), venue.status.refresh(), venues.refresh()]);
    const edit = ap().cloneForUpdate();
    edit.provisioningData = { name: 'Newer' };
    await edit.submit(withoutLoad);
    expect(ap()).toMatchObject({ provisioningData: { name: 'Newer' }, states: { statusCode: '2000' } });
    await ap().delete(withoutLoad);
    // The status was read a moment ago, so it is the deletion that makes a new reading due.
    expect(venue.status._status!.canRefresh()).toBe(true);
    expect(venues._status!.canRefresh()).toBe(true);
    // Outdated is not erased: an access point of another venue still shows the status read before.
    expect(venues.byId('Harbour_House_v02')!.aps.ap[0]!.venue.statusCode).toBe('all-good');
  });

  it('are not sent anywhere without a venue that the tenant has', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const aps = store.tenant.aps.ap;
    await expect(aps.create({ serialNumber: SERIAL }).submit()).rejects.toThrow('NO VENUE SPECIFIED');
    const venue = { name: 'Gone', displayName: '' };
    await expect(aps.create({ serialNumber: SERIAL, venue }).submit()).rejects.toThrow('VENUE: Gone, DOES NOT EXIST');
    // An empty log proves that both were refused before a request went out, not by an answer of
    // the service.
    expect(await service.control('GET', 'requests?method=POST&path=/aps')).toEqual({ requests: [] });
  });

  it('join and leave a group', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const [joining, leaving] = ['501700001011', '501700001001'];
    const edit = store.tenant.apGroups.apGroup.byId('Lobby_g01')!.cloneForUpdate();
    edit['apMembers'] = edit['apMembers']!.filter(({ serialNumber }) => serialNumber !== leaving);
    // The serial number is enough for a new member; its name is filled in from the access point in
    // the tree, as checked below.
    edit['apMembers'].push({ serialNumber: joining });
    await edit.submit(withoutLoad);
    expect(store.tenant.aps.ap.byId(joining)!.apGroup.displayName).toBe('Lobby');
    // Without a group an access point still has an apGroup, whose name is the empty text, so
    // reading it needs no check for undefined.
    expect(store.tenant.aps.ap.byId(leaving)!.apGroup.name).toBe('');
    const { name } = store.tenant.aps.ap.byId(joining)!.provisioningData!;
    expect(store.tenant.apGroups.apGroup.byId('Lobby_g01')!.apMembers.byId(joining)!.name).toBe(name);
    const members = expect.arrayContaining([{ 'serial-number': joining }]) as unknown;
    expect(await ask(`${MAIN_HALL}/ap-groups/ap-group/Lobby_g01`)).toMatchObject({
      'vantel-tnb:ap-group': { 'ap-members': members },
    });
  });

  it('have a place to write into when they are changed, and are sent without it while it is empty', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const [unplaced, placed] = ['501700001011', '501700001001'];
    const edit = (serial: string) => store.tenant.aps.ap.byId(serial)!.cloneForUpdate();
    // The levels down to pixelLocation exist even without a place, which lets the copy below be
    // written into directly; just the coordinate is undefined.
    expect(store.tenant.aps.ap.byId(unplaced)!.metadata.locationInfo.pixelLocation.xLoc).toBeUndefined();
    expect(edit(placed).metadata.locationInfo.pixelLocation.xLoc).toBe(1000);
    await edit(unplaced).submit(withoutLoad);
    const change = edit(unplaced);
    Object.assign(change.metadata.locationInfo.pixelLocation, { floorName: 'Ground_Floor_f01', xLoc: 40, yLoc: 30 });
    await change.submit(withoutLoad);
    const log = `requests?method=PUT&path=${unplaced}`;
    const { requests } = await service.control<{ requests: { body: { ap: { metadata?: object } } }[] }>('GET', log);
    // Two PUTs in the order of the submits: the untouched copy travels without metadata, the
    // placed one with the three values set.
    expect(requests.map(({ body }) => body.ap.metadata)).toEqual([
      undefined,
      { 'location-info': { 'pixel-location': { 'floor-name': 'Ground_Floor_f01', 'x-loc': 40, 'y-loc': 30 } } },
    ]);
  });

  it('take over their metadata alone when all of a venue are changed at once', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const venue = () => store.tenant.venues.venue.byId('Main_Hall_v01')!;
    const ap = venue().aps.ap.byId('501700001001')!;
    await ap.states.refresh();
    // Copies the whole container, so that one submit carries the change of every access point in
    // the venue.
    const change = venue().aps.cloneForUpdate();
    for (const { metadata } of change.ap) metadata.description = 'Near the door';
    await change.submit(withoutLoad);
    // Compared by identity: the object held from before is updated in place, which is why its live
    // state survives.
    expect(venue().aps.ap.byId('501700001001')).toBe(ap);
    expect(ap).toMatchObject({ metadata: { description: 'Near the door' }, states: { statusCode: '2000' } });
    expect(await ask(`${MAIN_HALL}/aps/ap/501700001001`)).toMatchObject({
      'vantel-tnb:ap': { metadata: { description: 'Near the door' } },
    });
  });

  it('keep a place at the left edge of a floor plan when they are renamed', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const change = async (values: object) => {
      const edit = store.tenant.aps.ap.byId('501700001001')!.cloneForUpdate();
      await Object.assign(edit, values).submit(withoutLoad);
    };
    // The left edge is 0, which a test for truthiness would take for "not set" and drop.
    const pixelLocation = { floorName: 'Ground_Floor_f01', xLoc: 0, yLoc: 2000 };
    await change({ metadata: { locationInfo: { pixelLocation } } });
    // Names no place, so the place has to come along from the copy.
    await change({ provisioningData: { name: 'Edge' } });
    expect(store.tenant.aps.ap.byId('501700001001')!.metadata!.locationInfo!.pixelLocation).toMatchObject(
      pixelLocation,
    );
    expect(await ask(`${MAIN_HALL}/aps/ap/501700001001`)).toMatchObject({
      'vantel-tnb:ap': {
        'provisioning-data': { name: 'Edge' },
        metadata: { 'location-info': { 'pixel-location': { 'floor-name': 'Ground_Floor_f01', 'x-loc': 0 } } },
      },
    });
  });

  it('are sent without a place that they do not have', () => {
    // A coordinate without a floor name is no place, so pixelLocation goes as a whole, while
    // geospatialLocation stays without altitudeFake. Since toEqual passes over members that are
    // undefined, it doesn't tell a removed member from one set to undefined.
    const sent = formatAp({
      metadata: { locationInfo: { pixelLocation: { xLoc: 5 }, geospatialLocation: { altitudeFake: true } } },
    });
    expect(sent).toEqual({ metadata: { locationInfo: { geospatialLocation: {} } } });
  });
});
