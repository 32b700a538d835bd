/*
 * Sends live queries to demo tenants and checks venue states, reports of single APs, clear
 * secrets, picture addresses and refusals. The expected counts, serial numbers and names come from
 * the demo data, so a change there has to be followed here. toEqual pins an answer completely,
 * while toMatchObject leaves room for further fields, though arrays still need the same length.
 */
import { describe, expect, it } from 'vitest';

import { answerPicture } from '../files/answer-picture';
import { callDemo } from '../testing/demo-caller';

/**
 * Close to a selection that is refused: after "venues/venue/name;venues/venue/" the word
 * "client-count" would give 501, while "state" goes through.
 */
const STATES = 'venues/venue/name;venues/venue/state(status;UI-1xxx;UI-2xxx;UI-3xxx;UI-4xxx)';

describe('answerLiveQuery', () => {
  const { send, tenant, world } = callDemo();

  it('gives each venue the worst state of its APs', () => {
    // In the order of the first digit of the status codes, 1 to 4.
    const counts = (setup: number, running: number, critical: number, degraded: number) => ({
      'UI-1xxx': setup,
      'UI-2xxx': running,
      'UI-3xxx': critical,
      'UI-4xxx': degraded,
    });
    // The worst AP decides, not the majority: 3 critical APs outweigh 9 running ones, and one
    // degraded AP out of 8 is enough for Lakeside_v03.
    expect(send('GET', `api/operational/T/venues/?select=${STATES}`)).toEqual({
      'vantel-tnb:venues': {
        venue: [
          { name: 'Main_Hall_v01', state: { status: 'requires-attention', ...counts(0, 9, 3, 0) } },
          { name: 'Harbour_House_v02', state: { status: 'all-good', ...counts(0, 9, 0, 0) } },
          { name: 'Lakeside_v03', state: { status: 'temporarily-degraded', ...counts(0, 7, 0, 1) } },
          { name: 'Mill_Lane_Depot_v04', state: { status: 'setup-phase', ...counts(1, 6, 0, 0) } },
          { name: 'Old_Town_v05', state: { status: 'all-good', ...counts(0, 5, 0, 0) } },
          { name: 'North_Office_v06', state: { status: 'setup-phase', ...counts(1, 3, 0, 0) } },
        ],
      },
    });
    // Asked for alone, a venue also counts the networks it refers to; the list above must not have
    // that field.
    expect(send('GET', 'api/operational/T/venues/venue/Old_Town_v05/state')).toMatchObject({
      'vantel-tnb:state': { status: 'all-good', 'wlan-count': 7 },
    });
  });

  it('lets an AP report on itself once it was in contact', () => {
    const ap = (venue: string, serial: string) =>
      send('GET', `api/operational/T/venues/venue/${venue}/aps/ap/${serial}/?select=serial-number;states(status-code)`);
    // The selection asks for the status code alone, yet the full report comes, since the handler
    // doesn't read the selection.
    expect(ap('Main_Hall_v01', '501700001002')).toMatchObject({
      'vantel-tnb:ap': {
        'serial-number': '501700001002',
        states: {
          'status-code': '2000',
          radios: { radio: [{ 'rf-band': '2.4 GHz' }, { 'rf-band': '5 GHz', 'rf-channel': 36 }] },
          details: { 'mac-address': '02:00:5E:10:00:02', 'ip-address-internal': '10.2.0.2', 'num-clients': 5 },
        },
      },
    });
    // 1001 means never in contact: nothing beyond the code may be reported, hence toEqual.
    expect(ap('Mill_Lane_Depot_v04', '501700001036')).toEqual({
      'vantel-tnb:ap': { 'serial-number': '501700001036', states: { 'status-code': '1001' } },
    });
  });

  it('gives the secrets that the configuration masks', () => {
    const connectors = 'tenant-supplied-services/auxiliary-access-services/connector-to-authentication-service';
    // The doubled slash must still lead to the WLAN route, and no second network may appear in the
    // answer.
    expect(send('GET', 'api/operational/T/services/wlan-service//?select=psk-passphrase-clear(name)')).toEqual({
      'vantel-tnb:collection': { 'wlan-service': [{ name: 'Staff_n01', 'psk-passphrase-clear': 'blue-kettle-42' }] },
    });
    expect(send('GET', 'api/operational/T/services/recovery-service/recovery-wlan-psk-clear')).toEqual({
      'vantel-tnb:recovery-wlan-psk-clear': 'recover-heron-1',
    });
    // The selection names server-info only, but the secret of the secondary server is given as
    // well.
    expect(send('GET', `api/operational/T/${connectors}/?select=server-info/shared-secret-clear(name)`)).toMatchObject({
      'vantel-tnb:collection': {
        'connector-to-authentication-service': [
          {
            name: 'radius_main',
            'server-info': { 'shared-secret-clear': 'main-key-1' },
            'secondary-server-info': { 'shared-secret-clear': 'main-key-2' },
          },
          { name: 'radius_annex', 'server-info': { 'shared-secret-clear': 'annex-key' } },
          { name: 'radius_lab', 'server-info': { 'shared-secret-clear': 'lab-key' } },
        ],
      },
    });
  });

  it('names the addresses of stored pictures, which are served to everybody', () => {
    const reply = send(
      'GET',
      'api/operational/file-manager/T/venues/venue/Main_Hall_v01/floorplans/?select=floorplan(*)',
    );
    const { floorplan } = (reply as Record<string, { floorplan: { name: string; image: { uri: string } }[] }>)[
      'vantel-tnb:floorplans'
    ]!;
    expect(floorplan.map(({ name }) => name)).toEqual(['Ground_Floor_f01', 'First_Floor_f02']);

    const root = 'http://127.0.0.1:4300/na/pictures/';
    const { uri } = floorplan[0]!.image;
    expect(uri.startsWith(root)).toBe(true);
    // What follows the root splits into tenant and picture id, the two parts that answerPicture
    // takes.
    const picture = answerPicture(world, uri.slice(root.length).split('/'));
    expect(picture?.type).toBe('image/png');
    const png = picture?.body as Buffer;
    // In a PNG the signature takes 8 bytes, then the length and type of the first chunk 4 each:
    // the width stands at 8 + 4 + 4 = 16, the height at 20.
    expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([2000, 1000]);
    expect(answerPicture(world, ['heron', 'anything'])).toBeUndefined();
    // An address that ends after the tenant gives no id, and that must match no picture.
    expect(tenant.live.pictures.findById(undefined)).toBeUndefined();
  });

  // The first two are refused for how their selection begins, the last two for the last segment of
  // their path.
  it.each([
    'api/operational/T/?select=venues/venue(name;client-count/total-count)',
    'api/operational/T/venues/?select=venues/venue/name;venues/venue/client-count/total-count',
    'api/operational/T/statistics/counters',
    'api/operational/file-manager/T/venues/venue/Main_Hall_v01/aps/ap/501700001001/installation-picture',
  ])('says that no screen asks for %s', (address) => {
    expect(() => send('GET', address)).toThrow(expect.objectContaining({ status: 501 }));
  });
});

it('tells how an LTE AP gets its time', () => {
  // The default tenant won't do: the APs asked for here belong to "quarry".
  const { send } = callDemo('quarry');
  const states = (venue: string, serial: string) =>
    send('GET', `api/operational/T/venues/venue/${venue}/aps/ap/${serial}/?select=serial-number;states(status-code)`);
  expect(states('Upper_Quarry_v01', '501729000002')).toMatchObject({
    'vantel-tnb:ap': {
      states: { 'lte-details': { 'timing-source-ip': '10.30.0.1', 'timing-sync-status': 'Synchronized' } },
    },
  });
  expect(states('Lower_Quarry_v02', '501729000003')).toMatchObject({
    'vantel-tnb:ap': { states: { 'lte-details': { 'epc-connection-status': 'Disconnected' } } },
  });
});
