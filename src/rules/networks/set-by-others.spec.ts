/*
 * Checks that saving an edit changes only what the edit is about, even if others have changed the
 * same venue since the app loaded it. Each entry of `edits` is begun on the old state, then the
 * venue is rewritten from outside as `setByOthers` has it, and only then the edit is saved. The
 * result must be the state set by others plus what `changes` does to it. An edit without `changes`
 * must leave that state exactly as it is.
 */
import { TestBed } from '@angular/core/testing';
import type { AccessServiceProfileRef, ScheduleService } from '../../../simulator/wire/tenant-document';
import { DateTimeSelection } from '../../reference/weekly-schedule';
import { openTenant, sendElsewhere } from '../../tenant/testing/tenant-session';
import { toHyphen } from '../../tenant/tree/names';
import { ApChoice } from './ap-choice';
import { type ApGroupsMapping, ApGroupsService } from './ap-groups-service';
import { NetworkSwitch } from './network-switch';
import { WeekSchedule } from './week-schedule';

/** What is on at a venue, as the service keeps it. */
interface OnAtVenue {
  'access-service-profile-ref': AccessServiceProfileRef[];
  'lte-network-profile-ref'?: string[];
}

const [HALL, QUARRY] = ['Main_Hall_v01', 'Upper_Quarry_v01'];
/**
 * Differs from the preset in `week`, so that it shows whose hours were kept.
 */
const morning = { 'interval-num': 1, 'local-start-time': '09:00', 'local-stop-time': '12:00' };
const hours: ScheduleService = { 'day-of-week': [{ day: 'monday', interval: [morning] }] };
const lobby = { 'ap-group': 'Lobby_g01', radio: '2.4', vlan: 7 } as const;
const offices = { 'ap-group': 'Offices_g02', radio: '5', vlan: 20 } as const;
const week = new WeekSchedule();
week.choosePreset(DateTimeSelection.EightToSixEveryDayPreset);

/** By others, once the app has loaded the tenant: they change all that is on there, and turn on what was off. */
const setByOthers: Record<string, OnAtVenue> = {
  [HALL]: {
    'access-service-profile-ref': [
      {
        'service-profile-ref': 'Staff_n01',
        'schedule-service': hours,
        'wlan-ap-groups-mapping': { 'all-aps-radio': '5' },
      },
      {
        'service-profile-ref': 'Back_Office_n02',
        'schedule-service': hours,
        'wlan-ap-groups-mapping': { 'not-assigned-aps': true, 'ap-groups': [offices, lobby] },
      },
      {
        'service-profile-ref': 'Devices_n09',
        'schedule-service': hours,
        'wlan-ap-groups-mapping': { 'not-assigned-aps': false, 'ap-groups': [lobby] },
      },
    ],
  },
  [QUARRY]: {
    'access-service-profile-ref': [
      {
        'service-profile-ref': 'Site_Crew_n01',
        'schedule-service': hours,
        'wlan-ap-groups-mapping': { 'all-aps-radio': '5' },
      },
    ],
    'lte-network-profile-ref': ['pit'],
  },
};

/**
 * A function, because each test has its own injector and the entries of `edits` are made before
 * any test runs.
 */
const networkSwitch = () => TestBed.inject(NetworkSwitch);

/** As the screen does it: it is opened before others change anything. */
function chooseAps(network: string, choose: (choice: ApChoice) => ApGroupsMapping): () => Promise<void> {
  const service = TestBed.inject(ApGroupsService);
  // Records the mapping and whether the network is on as they are before the others step in.
  const choice = new ApChoice(service.presentMapping(network, HALL), networkSwitch().isOn(network, HALL));
  const wanted = choose(choice);
  // For a network that was on, a function is handed over, which puts the choice on top of the
  // mapping found when saving. One that was off has nothing to build on, so the choice is passed
  // as it is.
  return () =>
    service.updateNetworkOnApGroup(network, HALL, choice.wasOn ? (now) => choice.onTopOf(now, wanted) : wanted);
}

/**
 * `begin` has two stages on purpose: calling it opens the edit, and calling its result saves it.
 * The changes by others fall in between.
 */
interface Edit {
  venue: string;
  /** Gives what saves the edit. */
  begin: () => () => Promise<void>;
  /** What it changes on what others have set. */
  changes?: (on: OnAtVenue, network: (id: string) => AccessServiceProfileRef) => void;
}

const edits: Record<string, Edit> = {
  'opening hours': {
    venue: HALL,
    // Needs no preparation, as `NetworkSwitch` looks everything up when it is called. Only the
    // choice of APs works on a state read earlier.
    begin: () => () => networkSwitch().setHours('Back_Office_n02', HALL, week),
    changes: (_, network) =>
      (network('Back_Office_n02')['schedule-service'] = toHyphen({ dayOfWeek: week.toStore() }) as ScheduleService),
  },
  'a chosen AP group': {
    venue: HALL,
    begin: () =>
      chooseAps('Back_Office_n02', (choice) => {
        // Only the VLAN differs from what others have set, 30 instead of 20. The lobby, which they
        // have added, must survive although it isn't among the chosen groups.
        choice.check('Offices_g02', { radio: '5', vlan: 30 });
        return choice.onGroups(['Offices_g02']);
      }),
    changes: (_, network) =>
      (network('Back_Office_n02')['wlan-ap-groups-mapping']!['ap-groups'] = [{ ...offices, vlan: 30 }, lobby]),
  },
  'all APs': {
    venue: HALL,
    begin: () => chooseAps('Back_Office_n02', (choice) => choice.onAllAps()),
    changes: (_, network) => (network('Back_Office_n02')['wlan-ap-groups-mapping'] = { 'all-aps-radio': 'both' }),
  },
  'no choice of APs': {
    venue: HALL,
    // Confirms all APs without altering anything, so the radio "5" that others have set must stay
    // and no `changes` are given.
    begin: () => chooseAps('Staff_n01', (choice) => choice.onAllAps()),
  },
  'a network that is turned on': {
    venue: HALL,
    // Others have turned it on for the lobby only. Turning it on again must not widen that to all
    // APs.
    begin: () => () => networkSwitch().turnOn('Devices_n09', HALL),
  },
  'a network that is turned on for chosen APs': {
    venue: HALL,
    // Here the choice made on the screen does replace the groups set by others, since the network
    // was off when the screen was opened.
    begin: () => chooseAps('Devices_n09', (choice) => choice.onAllAps()),
    changes: (_, network) => (network('Devices_n09')['wlan-ap-groups-mapping'] = { 'all-aps-radio': 'both' }),
  },
  'a network that is turned off': {
    venue: HALL,
    begin: () => () => networkSwitch().turnOff('Back_Office_n02', HALL),
    // Index 1 is `Back_Office_n02` in the list above, so the order there matters.
    changes: (on) => on['access-service-profile-ref'].splice(1, 1),
  },
  'an LTE network that is turned on, in place of another': {
    venue: QUARRY,
    begin: () => () => networkSwitch().turnOn('heap', QUARRY),
    // The list is replaced, not extended: "heap" takes the place of "pit".
    changes: (on) => (on['lte-network-profile-ref'] = ['heap']),
  },
  'an LTE network that is turned off': {
    venue: QUARRY,
    // Others have already replaced it by "pit", which must not be lost when it is turned off.
    begin: () => () => networkSwitch().turnOff('Yard_LTE_n03', QUARRY),
  },
};

it.each(Object.entries(edits))('%s: all else stays as others have set it', async (_, { begin, changes, venue }) => {
  const [user, tenant] = venue === HALL ? ['anna@example.com', 'heron'] : ['lena@example.com', 'quarry'];
  const { ask, store } = await openTenant(user, tenant);
  // Both LTE profiles have to exist before they can be referred to: "pit" by the others, "heap" by
  // the edit.
  if (venue === QUARRY) {
    for (const name of ['pit', 'heap']) {
      await store.tenant.services.lteService.create({ name, displayName: name }).submit();
      const profile = { name, displayName: name, lteServiceRef: name };
      await store.tenant.networkProfiles.lteNetworkProfile.create(profile).submit();
    }
  }
  // Must stay before the requests below, or the edit would begin on the state that others have
  // set.
  const save = begin();
  const address = `api/running/tenants/tenant/${tenant}/venues/venue/${venue}/tenant-services-refs`;
  const present = async () => ((await ask(address)) as Record<string, OnAtVenue>)['vantel-tnb:tenant-services-refs']!;
  const { 'access-service-profile-ref': networks, ...lte } = setByOthers[venue]!;
  // Existing references are removed first, so that those posted next are all there is, in the
  // order of `setByOthers`.
  for (const { 'service-profile-ref': id } of (await present())['access-service-profile-ref']) {
    await sendElsewhere('delete', `${address}/access-service-profile-ref/${id}`);
  }
  for (const network of networks) await sendElsewhere('post', address, { 'access-service-profile-ref': network });
  if (venue === QUARRY) await sendElsewhere('put', `${address}/lte-network-profile-ref`, lte);

  await save();
  // Copied, because `changes` alters it in place and several edits start from the same entry.
  const expected = structuredClone(setByOthers[venue]!);
  const network = (id: string) =>
    expected['access-service-profile-ref'].find((reference) => reference['service-profile-ref'] === id)!;
  changes?.(expected, network);
  // Compares the whole answer of the service, including the order of networks and AP groups, and
  // not what the app has in its store.
  expect(await present()).toEqual(expected);
});
