/*
 * Runs the service on a tenant opened for the test and compares its answers and saves with the
 * tree in the store and with what the cloud holds. Situations are set up by writing into mappings
 * of the tree, which the service then reads. Lost answers and errors are ordered from the cloud
 * before the save they are to hit. The saves with an `ApChoice` keep one choice over several
 * tries, since it remembers which groups were changed.
 */
import { TestBed } from '@angular/core/testing';
import { ItemGone } from '../../reference/item-gone';
import { DataAccess } from '../../tenant/data-access';
import { openTenant } from '../../tenant/testing/tenant-session';
import { ApChoice } from './ap-choice';
import { ApGroupsService, APS_NOT_ASSIGNED_TO_ANY_GROUP } from './ap-groups-service';

const MAIN_HALL = 'Main_Hall_v01';
const OLD_TOWN = 'Old_Town_v05';
const TERRACE = 'Terrace_g03';
const onOffices = { notAssignedAps: false, apGroups: [{ apGroup: 'Offices_g02', vlan: 20, radio: '5' }] };

async function openHeron() {
  const { ask, service: cloud, store } = await openTenant('anna@example.com', 'heron');
  // Looks the venue up anew on each call, so a check after a save sees the store as it is then.
  const venue = (id: string) => store.tenant.venues.venue.byId(id)!;
  // Gives the mapping object of the tree itself, so assigning to it changes what the service
  // finds. The network must have a reference at the venue, or this throws.
  const mappingAt = (id: string, networkId: string) =>
    venue(id).tenantServicesRefs.accessServiceProfileRef.byId(networkId)!.wlanApGroupsMapping;
  return { ask, cloud, mappingAt, venue, service: TestBed.inject(ApGroupsService) };
}

describe('the choice of APs for a network', () => {
  it('begins with how the network is on at the venue, or with all APs where they can take it', async () => {
    const { mappingAt, service } = await openHeron();
    // A radio other than `both` shows that it is read from the mapping and isn't the default for a
    // network that is off.
    Object.assign(mappingAt(MAIN_HALL, 'Staff_n01'), { allApsRadio: '5' });
    // Without a radio for all APs, the mapping is read as one for groups, here with only the APs
    // in no group.
    Object.assign(mappingAt('Harbour_House_v02', 'Staff_n01'), {
      allApsRadio: undefined,
      notAssignedAps: true,
      notAssignedApsRadio: '2.4',
      notAssignedApsVlan: 7,
    });
    const noGroup = { notAssignedAps: false, apGroups: [] };
    // Where the SSID is undefined, `presentMapping` takes that of the network itself. No group is
    // chosen where all APs would be refused: Old Town is full, and in the Main Hall the SSIDs of
    // `Welcome_Test_n04` and of the row with `Back Office` are already on.
    const cases = [
      ['Staff_n01', MAIN_HALL, undefined, { allAps: true, allApsRadio: '5' }],
      ['Back_Office_n02', MAIN_HALL, undefined, onOffices],
      [
        'Staff_n01',
        'Harbour_House_v02',
        undefined,
        { notAssignedAps: true, notAssignedApsRadio: '2.4', notAssignedApsVlan: 7, apGroups: [] },
      ],
      ['Devices_n09', MAIN_HALL, undefined, { allAps: true, allApsRadio: 'both' }],
      ['Devices_n09', OLD_TOWN, undefined, noGroup],
      ['Welcome_Test_n04', MAIN_HALL, undefined, noGroup],
      ['', MAIN_HALL, 'Back Office', noGroup],
      ['', MAIN_HALL, 'New', { allAps: true, allApsRadio: 'both' }],
    ] as const;
    expect(cases.map(([networkId, venueId, ssid]) => service.presentMapping(networkId, venueId, ssid))).toEqual(
      cases.map(([, , , mapping]) => mapping),
    );
  });

  // A mapping that isn't a function goes through `connectNetwork` in each row, also where the
  // network is on already. In the second row the change is made but its answer is lost; the save
  // still succeeds because the mapping found afterwards says the same as the chosen one.
  it.each([
    ['changes where the network is on', 'Staff_n01'],
    ['changes where it is on, though the answer is lost', 'Staff_n01', { drop: true, apply: true }],
    ['turns the network on where it was off', 'Devices_n09'],
  ])('%s', async (_what, networkId, fault?: object) => {
    const { ask, cloud, mappingAt, service } = await openHeron();
    if (fault) await cloud.control('POST', 'faults', { method: 'PUT', path: networkId, ...fault });
    await service.updateNetworkOnApGroup(networkId, MAIN_HALL, {
      notAssignedAps: false,
      apGroups: [{ apGroup: 'Offices_g02', vlan: 20, radio: '5' }],
    });
    expect(mappingAt(MAIN_HALL, networkId)).toMatchObject(onOffices);
    const path = `api/running/tenants/tenant/heron/venues/venue/${MAIN_HALL}/tenant-services-refs/access-service-profile-ref`;
    // Compares exactly, so a radio for all APs left over beside the groups would fail here, while
    // the looser match on the tree would let it pass.
    expect(await ask(`${path}/${networkId}/wlan-ap-groups-mapping`)).toEqual({
      'vantel-tnb:wlan-ap-groups-mapping': {
        'not-assigned-aps': false,
        'ap-groups': [{ 'ap-group': 'Offices_g02', radio: '5', vlan: 20 }],
      },
    });
  });
});

describe('other APs for a network that is on', () => {
  const address = `api/running/tenants/tenant/heron/venues/venue/${MAIN_HALL}/tenant-services-refs/access-service-profile-ref/Back_Office_n02`;
  const open = async () => {
    const session = await openHeron();
    const choice = new ApChoice(session.service.presentMapping('Back_Office_n02', MAIN_HALL), true);
    // Works out the wanted groups at each call, so later edits of the choice count. Passing a
    // function makes this a change of a network that is on, which may fail with `ItemGone`, and
    // lets the choice be put on top of the mapping of that moment.
    const save = () => {
      const wanted = choice.onGroups(['Lobby_g01', 'Offices_g02']);
      return session.service.updateNetworkOnApGroup('Back_Office_n02', MAIN_HALL, (now) => choice.onTopOf(now, wanted));
    };
    return { ...session, choice, save };
  };

  it('are those of the last choice, also after a try whose answer was lost', async () => {
    const { choice, cloud, mappingAt, save } = await open();
    choice.check('Lobby_g01');
    // The change is applied but its answer is lost, and so is that of the load that would show it
    // was made. The save therefore has to fail although the Lobby is on by now.
    for (const [method, path] of [
      ['PUT', 'Back_Office'],
      ['GET', 'heron.deep'],
    ]) {
      await cloud.control('POST', 'faults', { method, path, drop: true, apply: true });
    }
    await expect(save()).rejects.toBeDefined();
    // The wanted groups are now the same as when the choice began. Only the memory of the first
    // try tells that the Lobby has to be taken out; without it the present mapping would be kept,
    // Lobby included.
    choice.groups.delete('Lobby_g01');
    await cloud.control('POST', 'faults', { method: 'PUT', path: 'Back_Office', status: 500 });
    await expect(save()).rejects.toMatchObject({ status: 500 });
    // The try that failed with 500 has changed nothing, so Offices and Lobby are both still there
    // for the last save to sort out.
    expect(mappingAt(MAIN_HALL, 'Back_Office_n02')!.apGroups).toHaveLength(2);
    await save();
    expect(mappingAt(MAIN_HALL, 'Back_Office_n02')).toMatchObject(onOffices);
  });

  it('don’t turn it on again where somebody else has turned it off', async () => {
    const { ask, save } = await open();
    // Goes past the service, so the choice still takes the network to be on.
    await TestBed.inject(DataAccess).delete(address);
    await expect(save()).rejects.toBeInstanceOf(ItemGone);
    // A second try must not turn the network on either, now that the first has failed.
    await expect(save()).rejects.toBeInstanceOf(ItemGone);
    await expect(ask(address)).rejects.toMatchObject({ status: 404 });
  });
});

describe('all APs of a venue', () => {
  const full = 'AP_GROUPS_ALREADY_HAVE_ACTIVE_NETWORKS';
  const sameSsid = 'NETWORK_WITH_THE_SAME_SSID_IS_ALREADY_ACTIVATED';

  it('are refused while a group has 7 other networks, or another network has the SSID', async () => {
    const { mappingAt, service, venue } = await openHeron();
    // Leaving out `Staff_n01` by its id frees both its place and its SSID. Without the id it
    // counts as another network, and the SSID is named as the reason even though Old Town is full
    // too. The last row shows that case matters in SSIDs.
    const cases = [
      [OLD_TOWN, { ssid: 'New' }, full],
      [OLD_TOWN, { ssid: 'Staff', networkId: 'Staff_n01' }, ''],
      [OLD_TOWN, { ssid: 'Staff' }, sameSsid],
      [MAIN_HALL, { ssid: 'New' }, ''],
      [MAIN_HALL, { ssid: 'Back Office' }, sameSsid],
      [MAIN_HALL, { ssid: 'back office' }, ''],
    ] as const;
    const refusals = () =>
      cases.map(([id, network]) => service.getErrorActivatingMsgForRadioButtonIfNeeded(venue(id), network));
    expect(refusals()).toEqual(cases.map(([, , refusal]) => refusal));

    // Moves four networks from all APs to the Terrace, and one of them also to the APs in no
    // group. The other three stay on all APs, so the Terrace has 3 + 4 = 7 and the APs in no group
    // have 3 + 1 = 4.
    for (const networkId of ['Staff_n01', 'Back_Office_n02', 'Welcome_n03', 'Visitors_n07']) {
      Object.assign(mappingAt(OLD_TOWN, networkId), { allApsRadio: undefined, apGroups: [{ apGroup: TERRACE }] });
    }
    mappingAt(OLD_TOWN, 'Staff_n01')!.notAssignedAps = true;
    const groups = [TERRACE, APS_NOT_ASSIGNED_TO_ANY_GROUP];
    const counts = () => groups.map((group) => service.getNumberOfApGroups(group, venue(OLD_TOWN)));
    expect(counts()).toEqual([7, 4]);
    // One full group is enough to refuse all APs.
    expect(refusals()[0]).toBe(full);
    // The Terrace drops to the three networks on all APs. The APs in no group stay at 4, since
    // unselecting is not looked at for them.
    service.unselectedApGroups.set(groups.map((id) => ({ id })));
    expect(counts()).toEqual([3, 4]);
  });
});

it('an AP group is refused while it has 7 other networks, or one with the same SSID', async () => {
  const { mappingAt, service, venue } = await openHeron();
  // Takes the network off all APs first, because a mapping for all APs is not counted as naming a
  // group.
  const mapping = (networkId: string, changed: object) =>
    Object.assign(mappingAt(MAIN_HALL, networkId)!, { allApsRadio: undefined, ...changed });
  mapping('Staff_n01', { notAssignedAps: true });
  mapping('Back_Office_n02', { apGroups: [{ apGroup: 'Offices_g02' }] });
  const full = 'AP_GROUPS_HAS_ACTIVE_NETWORKS';
  const sameSsid = 'NETWORK_WITH_IDENTICAL_SSID_ALREADY_ASSIGNED_TO_THIS_AP_GROUP';
  const refusal = (group: string, venueId: string, ssid: string, networkId?: string) =>
    service.getErrorActivatingMsgForApGroupIfNeeded(group, venue(venueId), { ssid, networkId });
  // In Old Town, networks on all APs fill each group. In the Main Hall an SSID stands in the way
  // only in the group that its network names: `Back Office` is refused for Offices but not for the
  // Lobby, and not when the network itself is given by its id.
  const cases = [
    [TERRACE, OLD_TOWN, 'New', undefined, full],
    [APS_NOT_ASSIGNED_TO_ANY_GROUP, OLD_TOWN, 'New', undefined, full],
    [TERRACE, OLD_TOWN, 'Staff', 'Staff_n01', ''],
    ['Offices_g02', MAIN_HALL, 'New', undefined, ''],
    ['Offices_g02', MAIN_HALL, 'Back Office', undefined, sameSsid],
    ['Offices_g02', MAIN_HALL, 'Back Office', 'Back_Office_n02', ''],
    ['Lobby_g01', MAIN_HALL, 'Back Office', undefined, ''],
    [APS_NOT_ASSIGNED_TO_ANY_GROUP, MAIN_HALL, 'Back Office', undefined, ''],
    [APS_NOT_ASSIGNED_TO_ANY_GROUP, MAIN_HALL, 'Staff', undefined, sameSsid],
    // The network of that SSID is on for all APs, which is said there.
    ['Lobby_g01', MAIN_HALL, 'Welcome', 'Welcome_Test_n04', ''],
  ] as const;
  expect(cases.map(([group, venueId, ssid, networkId]) => refusal(group, venueId, ssid, networkId))).toEqual(
    cases.map((row) => row[4]),
  );
  // Once the user has unselected the group, its network no longer blocks the SSID there, so it can
  // be selected again.
  service.unselectedApGroups.set([{ id: 'Offices_g02' }]);
  expect(refusal('Offices_g02', MAIN_HALL, 'Back Office')).toBe('');
});
