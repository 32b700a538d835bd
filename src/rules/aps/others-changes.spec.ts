/*
 * Checks that an edit of an AP changes its own part of the venue and leaves alone what somebody
 * else has set since the app loaded the tenant. Each edit pairs a call on `ApsMaModel` with the
 * same change made by hand on the venue as the service holds it. The test stores the others'
 * version past the app, works out the expected venue from it, runs the edit and compares the two
 * as a whole. This is repeated for each entry of `troubles`, with a second try where the first
 * fails.
 */
import { TestBed } from '@angular/core/testing';
import type { Ap, ApGroup, ApRadioCustomization, Venue } from '../../../simulator/wire/tenant-document';
import { openTenant, sendElsewhere } from '../../tenant/testing/tenant-session';
import { ApsMaModel } from './aps-ma-model';

interface Place {
  user: string;
  tenant: string;
  venue: string;
  /** The AP that is changed here. */
  serial: string;
  /** What somebody else puts in the place of the venue's APs and groups, once the app has loaded the tenant. */
  others: { ap: Ap; 'ap-group'?: ApGroup };
}

const scanning = { method: 'background-scanning', 'scan-interval': 40, 'channel-change-interval': 240 };
/**
 * `Required` makes the compiler ask for each optional setting, so one that is added to the type
 * has to be filled in here too.
 */
const radios: Required<ApRadioCustomization> = {
  'channel-selection-mode-2.4G': scanning,
  'channel-selection-mode-5G': scanning,
  'radio-2.4G-params': { 'allowed-channel-list': [1, 6], 'channel-bandwidth': '20MHz', txPower: '-3' },
  'radio-5G-params': { 'allowed-channel-list': [36, 40], 'channel-bandwidth': '40MHz', txPower: '-6' },
  'enabled-radios': '5G',
};
const port = { 'lan-name': 'LAN1', enabled: false, 'port-type': 'ACCESS', vlanId: 7, 'vlan-members': '7' };
/**
 * Settings that both kinds of AP get. An edit that sent back what the app had loaded earlier would
 * lose them.
 */
const ofEveryAp = {
  'provisioning-data': { name: 'Side Door' },
  'soft-deletion-timestamp': null,
  'installation-picture': { name: 'door' },
  tag: ['east'],
  'lan-ports': { 'enable-poe-out': true, 'lan-port': [{ ...port, 'ethernet-profile-name': 'tills' }] },
};
/**
 * Only the floor plan and `x` vary; `y` is 30 throughout, so an edit that is compared with this
 * has to place the AP at 30 too.
 */
const placed = (floorName: string, x: number) => ({
  'pixel-location': { 'floor-name': floorName, 'x-loc': x, 'y-loc': 30 },
  'geospatial-location': { datum: 'nad83', 'geo-coordinates': { latitude: '32.7', longitude: '-96.8' } },
});

/**
 * `satisfies` checks the entries but keeps their keys, from which `Edit` takes the values that
 * `of` may have.
 */
const places = {
  'a Wi-Fi AP': {
    user: 'anna@example.com',
    tenant: 'heron',
    venue: 'Main_Hall_v01',
    serial: '501700001001',
    others: {
      ap: {
        ...ofEveryAp,
        'serial-number': '501700001001',
        type: 'wifi',
        metadata: { description: 'Above the door', 'location-info': placed('Ground_Floor_f01', 20) },
        'ap-radio-customization': radios,
        'bonjour-policy-rules': [
          { name: 'print', enable: true, 'bridge-service': 'Printers', 'from-vlan': 1, 'to-vlan': 7, protocol: 'tcp' },
        ],
      },
      'ap-group': {
        name: 'Lobby_g01',
        'display-name': 'Foyer',
        description: 'Until May',
        'ap-members': ['501700001001', '501700001011'].map((serial) => ({ 'serial-number': serial })),
      },
    },
  },
  'an LTE AP': {
    user: 'lena@example.com',
    tenant: 'quarry',
    venue: 'Upper_Quarry_v01',
    serial: '501729000002',
    others: {
      ap: {
        ...ofEveryAp,
        'serial-number': '501729000002',
        type: 'lte',
        metadata: { description: 'On the mast' },
        'lte-customization': {
          'req-admin-state': 'locked',
          'cell-id': '77',
          'is-timing-master': true,
          'timing-role': 'Internal Clock',
        },
      },
    },
  },
} satisfies Record<string, Place>;

interface Edit {
  of: keyof typeof places;
  what: string;
  edit: (aps: ApsMaModel, serial: string) => Promise<void>;
  /** What it changes on what others have set. */
  change: (ap: Ap, venue: Venue) => void;
}

const edits: Edit[] = [
  ...(['a Wi-Fi AP', 'an LTE AP'] as const).flatMap((of): Edit[] => [
    {
      of,
      what: 'is renamed',
      edit: (aps, serial) => aps.editAp(serial, { name: 'Front Desk' }),
      change: (ap) => (ap['provisioning-data'] = { name: 'Front Desk' }),
    },
    {
      of,
      what: 'is described anew',
      edit: (aps, serial) => aps.editAp(serial, { description: 'Behind the plant' }),
      change: (ap) => (ap.metadata!.description = 'Behind the plant'),
    },
  ]),
  {
    of: 'a Wi-Fi AP',
    what: 'is put on another floor plan',
    edit: (aps, serial) => aps.placeAp(serial, 'First_Floor_f02', { x: 50, y: 30 }),
    // The geographic position is the same as before: only the place on the plan moves.
    change: (ap) => (ap.metadata!['location-info'] = placed('First_Floor_f02', 50)),
  },
  {
    of: 'a Wi-Fi AP',
    what: 'is taken off its floor plan',
    edit: (aps, serial) => aps.placeAp(serial, 'Ground_Floor_f01'),
    // The geographic position stays, as only the place on the plan goes.
    change: (ap) => delete ap.metadata!['location-info']!['pixel-location'],
  },
  {
    of: 'a Wi-Fi AP',
    what: 'is taken off a floor plan that it has left for another',
    edit: (aps, serial) => aps.placeAp(serial, 'First_Floor_f02'),
    // The others have put the AP on Ground_Floor_f01, so taking it off First_Floor_f02 must leave
    // it where it is.
    change: () => undefined,
  },
  {
    of: 'a Wi-Fi AP',
    what: 'is deleted',
    edit: (aps, serial) => aps.deleteAp(serial),
    // A deleted AP has to vanish from its group as well, where 501700001011 alone remains.
    change: (ap, { aps, 'ap-groups': groups }) => {
      aps!.ap = aps!.ap!.filter((other) => other !== ap);
      groups!['ap-group']![0]!['ap-members'] = [{ 'serial-number': '501700001011' }];
    },
  },
];

/** After each, the next try does it. */
const troubles = [
  undefined,
  ...['PUT', 'DELETE'].flatMap((method) => [
    { method, path: '', status: 500 },
    { method, path: '', drop: true, apply: true },
  ]),
];

it.each(edits.map((edit) => [`${edit.of} ${edit.what}`, edit] as const))(
  '%s, and all else stays as others have set it',
  async (_, { of, edit, change }) => {
    // The LTE AP has no group, so the type is widened for `others['ap-group']` to be read from
    // either place.
    const { others, serial, tenant, user, venue } = places[of] as Place;
    const address = `api/running/tenants/tenant/${tenant}/venues/venue/${venue}`;
    for (const trouble of troubles) {
      // All rounds run within one test, so without this the next one would get the model of the
      // round before, with what it knows.
      TestBed.resetTestingModule();
      const { ask, service } = await openTenant(user, tenant);
      // The answer wraps the venue in an object, whose first value is taken whatever its key.
      const present = async () => Object.values((await ask(`${address}?deep`)) as object)[0] as Venue;
      const put = (path: string, body: object) => sendElsewhere('put', `${address}/${path}`, body);
      await put(`aps/ap/${serial}`, { ap: others.ap });
      if (others['ap-group']) await put('ap-groups/ap-group/Lobby_g01', { 'ap-group': others['ap-group'] });
      const expected = await present();
      // This is the object inside `expected`, not a copy: `change` works on it in place, and the
      // deletion finds it by identity.
      const ap = expected.aps!.ap!.find((known) => known['serial-number'] === serial)!;
      change(ap, expected);

      // Set only now, so that it meets the edit and not the preparations above.
      if (trouble) await service.control('POST', 'faults', trouble);
      const aps = TestBed.inject(ApsMaModel);
      // A second failure isn't caught and fails the test.
      await edit(aps, serial).catch(() => edit(aps, serial));
      expect(await present(), JSON.stringify(trouble)).toEqual(expected);
    }
  },
);
