/*
 * Checks how `ApsMaModel` reads, edits, adds, reboots and deletes APs, above all when requests
 * fail. Tests post `faults` to make the simulated service fail or drop its answer, read back the
 * `requests` that it got, and use `sendElsewhere` to change the tenant behind the app's back. What
 * they compare is mostly whether the promise is kept or rejected, and whether the tenant in memory
 * agrees with the service. A lost answer to a request that was carried out has to end differently
 * from a real failure.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant, sendElsewhere } from '../../tenant/testing/tenant-session';
import { waitFor } from '../../testing/wait-for';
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
  // "Back Office" reaches the AP in the offices, but not `AP-1`, which is in no group.
  expect(networksOf('Office-AP-1')).toEqual(['Staff', 'Welcome', 'Back Office']);
  expect(networksOf('AP-1')).toEqual(['Staff', 'Welcome']);
});

it('turns listed APs into those of the tenant', async () => {
  const { aps } = await openAps();
  const { apMetadata } = await aps.getPage(1, { filterParameter: 'ap-group', filterValue: 'Offices_g02' });
  // A count above the length of the list does no harm: three APs are listed, and three come back.
  expect(aps.getApsFromTenant(apMetadata, 5)).toHaveLength(3);
  const [first, gone, last] = [apMetadata[0]!, { ...apMetadata[1]!, serialNumber: 'gone' }, apMetadata[2]!];
  // The count cuts the list before the APs are looked up. Of the first two one is gone, so one
  // remains, and the third doesn't move up.
  expect(aps.getApsFromTenant([first, gone, last], 2)).toEqual([aps.getOne(first.serialNumber)]);
  expect(aps.getApsFromTenant(undefined, 5)).toEqual([]);
});

it('renames an AP of which the service doesn’t tell the kind', async () => {
  const { aps, service } = await openAps();
  const serialNumber = '501700001011';
  // The kind then has to come from the serial number. Without it, settings for LTE would go out
  // with a Wi-Fi AP.
  delete aps.getOne(serialNumber)!.type;
  await aps.editAp(serialNumber, { name: 'Front Desk', description: 'Behind the plant' });
  const { requests } = await service.control<{ requests: { body: { ap: object } }[] }>('GET', 'requests?method=PUT');
  expect(requests[0]!.body.ap).toMatchObject({
    type: 'wifi',
    'provisioning-data': { name: 'Front Desk' },
    metadata: { description: 'Behind the plant' },
  });
  expect(requests[0]!.body.ap).not.toHaveProperty('lte-customization');
});

/**
 * The service carries the request out, but the connection ends without an answer.
 */
const lostAnswer = { drop: true, apply: true };

it.each([
  ['nobody answers', lostAnswer, 'fulfilled'],
  ['the service fails', { status: 500 }, 'rejected'],
])('tells of a new name what the service has when %s', async (_, fault, status) => {
  const { aps, service } = await openAps();
  const serialNumber = '501700001011';
  const isRenamed = () => aps.getOne(serialNumber)!.provisioningData!.name === 'Front Desk';
  await service.control('POST', 'faults', { method: 'PUT', path: 'aps/ap/', ...fault });
  // After either fault the AP is read again. Where the new name is there, the edit counts as done;
  // where it isn't, the error is passed on.
  expect(await Promise.allSettled([aps.editAp(serialNumber, { name: 'Front Desk' })])).toMatchObject([{ status }]);
  expect(isRenamed()).toBe(status === 'fulfilled');
  // The fault is used up by now, so trying again succeeds, or finds nothing left to do.
  await aps.editAp(serialNumber, { name: 'Front Desk' });
  expect(isRenamed()).toBe(true);
});

// The first case ends before anything is read. The other two read the AP, find that the change
// would leave it as it is, and send no PUT.
it.each<[string, (aps: ApsMaModel, serialNumber: string) => Promise<void>]>([
  ['it was saved as it was', (aps, ap) => aps.editAp(ap, {})],
  ['it has its new name already', (aps, ap) => aps.editAp(ap, { name: 'Lobby-AP-1' })],
  ['it is taken off a floor plan that it has left', (aps, ap) => aps.placeAp(ap, 'First_Floor_f02')],
])('sends nothing of an AP when %s', async (_, edit) => {
  const { aps, service } = await openAps();
  await edit(aps, '501700001001');
  expect(await service.control('GET', 'requests?method=PUT')).toEqual({ requests: [] });
});

it('places no AP on a floor plan that the tenant has no more', async () => {
  const { aps, service, store } = await openAps();
  const plan = store.tenant.venues.venue.byId('Main_Hall_v01')!.floorplans.floorplan.byId('Ground_Floor_f01')!;
  await plan.delete();
  // The floor plan is looked up and read before the AP is changed, so the error comes before any
  // PUT.
  await expect(aps.placeAp('501700001011', plan.name, { x: 10, y: 20 })).rejects.toThrow('ITEM_NOT_FOUND');
  expect(await service.control('GET', 'requests?method=PUT')).toEqual({ requests: [] });
});

describe('a new AP', () => {
  const HALL = 'Main_Hall_v01';

  it('stands in the tenant at once, with the settings of its venue', async () => {
    const { aps, service } = await openAps();
    // Empties the list of requests, so that the first POST found below is the one that adds the
    // AP.
    await service.control('DELETE', 'requests');
    await aps.addAp(HALL, 'AP-2', '501729001046');
    expect(aps.getByVenue(HALL)).toContain(aps.getOne('501729001046'));
    const { requests } = await service.control<{ requests: { body: { ap: object } }[] }>('GET', 'requests?method=POST');
    const [{ body }] = requests as [(typeof requests)[0]];
    expect(body.ap).toMatchObject({
      'serial-number': '501729001046',
      'provisioning-data': { name: 'AP-2' },
      type: 'lte',
    });
    // Neither is sent: the radios follow the venue, and there is no description yet.
    expect(JSON.stringify(body)).not.toMatch(/radio|description/);
  });

  // With the path "nothing" the fault meets no request, and the service itself refuses the number
  // because it is taken. The try still counts as successful if the AP at this venue has both the
  // number and the name asked for, as `AP-1` does.
  it.each<[string, fault: object, name: string, serialNumber: string, isAdded: boolean]>([
    ['its creation is not answered', lostAnswer, 'AP-2', '501700001046', true],
    ['an earlier try was', { path: 'nothing' }, 'AP-1', '501700001011', true],
    ['the number is that of another AP here', { path: 'nothing' }, 'AP-2', '501700001011', false],
    ['the number belongs to another tenant', { path: 'nothing' }, 'AP-1', '501700002001', false],
    ['nobody can tell', { status: 500 }, 'AP-2', '501700001046', false],
  ])('is there, or is refused, when %s', async (_, fault, name, serialNumber, isAdded) => {
    const { aps, service } = await openAps();
    // The fault is spread last, so a path of its own replaces "aps$".
    await service.control('POST', 'faults', { method: 'POST', path: 'aps$', ...fault });
    const [outcome] = await Promise.allSettled([aps.addAp(HALL, name, serialNumber)]);
    expect(outcome.status).toBe(isAdded ? 'fulfilled' : 'rejected');
    // In the third case there is an AP with this number, but under its old name `AP-1`, so the
    // names differ.
    expect(aps.getOne(serialNumber)?.provisioningData?.name === name).toBe(isAdded);
  });
});

describe('an AP of a group', () => {
  const OFFICE_1 = '501700001008';
  const OFFICES = 'Offices_g02';

  const failure = { status: 500 };
  // The AP leaves its group before it is deleted, so a failure can come at any of these steps. A
  // lost answer to the change of the group doesn't lead on to the deletion: the AP is put back. A
  // lost answer to the deletion itself counts as deleted.
  it.each<[string, fault: object, isDeleted: boolean]>([
    ['nothing fails', { method: 'GET', path: 'nothing' }, true],
    ['its group can not be asked for', { method: 'GET', path: 'ap-group/', ...failure }, false],
    ['its group can not be changed', { method: 'PUT', path: 'ap-group/', ...failure }, false],
    ['the change of its group is not answered', { method: 'PUT', path: 'ap-group/', ...lostAnswer }, false],
    ['it can not be deleted', { method: 'DELETE', path: 'ap/', ...failure }, false],
    ['its deletion is not answered', { method: 'DELETE', path: 'ap/', ...lostAnswer }, true],
  ])('is deleted or stays a member, also when %s', async (_, fault, isDeleted) => {
    const { aps, service, store } = await openAps();
    await service.control('POST', 'faults', fault);
    const [outcome] = await Promise.allSettled([aps.deleteAp(OFFICE_1)]);
    expect(outcome.status).toBe(isDeleted ? 'fulfilled' : 'rejected');
    // Looked at before and after a reload: first what the app has in memory, then what the service
    // has.
    const seen = () => [
      aps.getOne(OFFICE_1)?.apGroup.name,
      store.tenant.apGroups.apGroup.byId(OFFICES)!.apMembers.length,
    ];
    // The group starts with three members. It has two once the AP is deleted, and three again when
    // it was put back.
    const expected = isDeleted ? [undefined, 2] : [OFFICES, 3];
    expect(seen()).toEqual(expected);
    await store.refreshData();
    expect(seen()).toEqual(expected);
  });

  it('is deleted, too, when a load of the tenant tells so before the lost answer', async () => {
    const { aps, service, store } = await openAps();
    // The delay keeps the deletion waiting while the reloads below already find the AP gone.
    await service.control('POST', 'faults', { method: 'DELETE', path: 'ap/', ...lostAnswer, delay: 400 });
    const deletion = aps.deleteAp(OFFICE_1);
    await waitFor(async () => {
      await store.refreshData();
      expect(aps.getOne(OFFICE_1)).toBeUndefined();
    });
    await expect(deletion).resolves.toBeUndefined();
  });

  it('is what the service says when it can not be put back', async () => {
    const { aps, service } = await openAps();
    await service.control('POST', 'faults', { method: 'DELETE', path: 'ap/', ...failure });
    // `skip` lets the first PUT through, which takes the AP out of its group, and fails the
    // second, which would put it back.
    await service.control('POST', 'faults', { method: 'PUT', path: 'ap-group/', skip: 1, ...failure });
    const deleteAp = () => aps.deleteAp(OFFICE_1);
    await expect(deleteAp()).rejects.toThrow();
    // The app must not show the old group here, as the service has the AP in none.
    expect(aps.getOne(OFFICE_1)).toMatchObject({ apGroup: { name: '' } });
    await deleteAp();
    expect(aps.getOne(OFFICE_1)).toBeUndefined();
  });

  describe('that can’t be deleted', () => {
    const hall = 'api/running/tenants/tenant/heron/venues/venue/Main_Hall_v01';
    const isUndeletable = { method: 'DELETE', path: 'ap/', ...failure };
    const open = async () => {
      const session = await openAps();
      // Reloads first, so the answer is what the service has, not what the app believes.
      const groups = async () => {
        await session.store.refreshData();
        const holding = session.store.tenant.apGroups.apGroup.filter(({ apMembers }) => apMembers.byId(OFFICE_1));
        return holding.map(({ name }) => name);
      };
      return { ...session, deleteAp: () => session.aps.deleteAp(OFFICE_1), groups };
    };

    it('is left in the group into which others have moved it', async () => {
      const { deleteAp, groups, service } = await open();
      // The app isn't told of either change: its memory still has the AP in the deleted group when
      // `deleteAp` starts.
      await sendElsewhere('delete', `${hall}/ap-groups/ap-group/${OFFICES}`);
      await sendElsewhere('patch', `${hall}/ap-groups/ap-group/Lobby_g01`, {
        'ap-group': { 'ap-members': [{ 'serial-number': OFFICE_1 }] },
      });
      await service.control('POST', 'faults', isUndeletable);
      await expect(deleteAp()).rejects.toMatchObject({ status: 500 });
      // The reload after the failure shows the AP in the lobby's group, and an AP in another group
      // is left there.
      expect(await groups()).toEqual(['Lobby_g01']);
      await deleteAp();
      expect(await groups()).toEqual([]);
    });

    it('is put back where the tenant can’t be loaded either, and never again once others have taken it out', async () => {
      const { deleteAp, groups, service } = await open();
      await service.control('POST', 'faults', isUndeletable);
      // Without a fresh load the app has to go by its own memory, in which the AP is in no group,
      // and puts it back.
      await service.control('POST', 'faults', { method: 'GET', path: 'heron.deep', ...failure });
      await expect(deleteAp()).rejects.toMatchObject({ status: 500 });
      expect(await groups()).toEqual([OFFICES]);

      // In memory the AP is still a member, but this time the app takes nothing out itself. The
      // former group was forgotten when the AP was put back, so nothing puts it in again.
      await sendElsewhere('delete', `${hall}/ap-groups/ap-group/${OFFICES}/ap-members/${OFFICE_1}`);
      await service.control('POST', 'faults', isUndeletable);
      await expect(deleteAp()).rejects.toMatchObject({ status: 500 });
      expect(await groups()).toEqual([]);
    });

    it('is put back by the next try where the connection was lost after it was taken out', async () => {
      const { deleteAp, groups, service } = await open();
      await service.control('POST', 'faults', { method: 'PUT', path: 'ap-group/', ...lostAnswer });
      // The first GET still passes; the next three are dropped, so the app can neither find out
      // what became of its change nor undo it.
      await service.control('POST', 'faults', { method: 'GET', path: '', drop: true, skip: 1, times: 3 });
      await expect(deleteAp()).rejects.toThrow();
      expect(await groups()).toEqual([]);
      await service.control('POST', 'faults', isUndeletable);
      await expect(deleteAp()).rejects.toMatchObject({ status: 500 });
      // The AP was in no group when this try began. That it returns to the offices is due to the
      // group remembered from the first try.
      expect(await groups()).toEqual([OFFICES]);
    });
  });

  // After a failure the live state decides: if it says that the AP is rebooting, the request has
  // arrived. After a plain failure it doesn't, and the error is passed on.
  it.each([
    ['was not sent', failure, 'rejected'],
    ['was not answered', lostAnswer, 'fulfilled'],
  ])('reboots although the request %s: only when it does', async (_, fault, status) => {
    const { aps, service } = await openAps();
    await service.control('POST', 'faults', { method: 'POST', path: 'reboot', ...fault });
    expect(await Promise.allSettled([aps.rebootAp(OFFICE_1)])).toMatchObject([{ status }]);
  });
});
