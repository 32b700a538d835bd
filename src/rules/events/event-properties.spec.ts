/*
 * Checks the rows that EventProperties makes for different kinds of events, against a tenant
 * opened for the test. Each case gives a partial event and the rows expected after the date,
 * written as text. Links are tapped for real, so a row proves both what it shows and what it
 * passes on. The cases also cover which source wins when the tenant, the event and its nested
 * records disagree.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../../reference/settings';
import type { LoggedEvent } from '../../tenant/operations/event-operations';
import { openTenant } from '../../tenant/testing/tenant-session';
import { EventProperties } from './event-properties';

const LOBBY_1 = '501700001001';
/**
 * The nested records differ on purpose from the values beside them in the events, so that a row
 * reveals its source: with "demo-300" on the event, the "demo-200" here must not appear.
 */
const ap = { name: 'Old name', model: 'demo-200', macAddress: '02:00', fwVersion: '', rfBand: '5 GHz' };
const client = { hostname: 'phone', clientName: 'Mara', clientMacAddress: '02:C1', ssid: 'Staff', apName: 'Old name' };

/** Values that are links stand in brackets, with what they open. */
const CASES: [what: string, event: Partial<LoggedEvent>, rows: string[]][] = [
  ['an event of no type', { severity: 'MAJOR' }, ['SEVERITY Major', 'TYPE -', 'SOURCE -', 'DESCRIPTION -']],
  [
    'an event of an AP, by the name that it has now',
    { eventType: 'ap', apName: 'Old name', apSerial: LOBBY_1, apMac: '02:01', model: 'demo-300', ap },
    [
      'SEVERITY ',
      'TYPE AP',
      `SOURCE [Lobby-AP-1 > ${LOBBY_1}]`,
      `AP_MAC_ADDRESS [02:01 > ${LOBBY_1}]`,
      'MODEL demo-300',
      'RF_BAND 5 GHz',
      'DESCRIPTION -',
    ],
  ],
  [
    'an event of an AP that is gone',
    { eventType: 'ap', apSerial: 'gone' },
    ['SEVERITY ', 'TYPE AP', 'SOURCE [- > gone]', 'AP_MAC_ADDRESS [- > gone]', 'MODEL -', 'RF_BAND -', 'DESCRIPTION -'],
  ],
  [
    'an event of a client',
    { eventType: 'client', userName: 'frontdesk', clientMac: '02:C2', apSerial: LOBBY_1, ssid: 'Welcome', client },
    [
      'SEVERITY ',
      'TYPE Client',
      'SOURCE frontdesk',
      'USER_NAME frontdesk',
      'CLIENT_MAC_ADDRESS 02:C2',
      `AP_NAME [Lobby-AP-1 > ${LOBBY_1}]`,
      'SSID [Welcome > Welcome]',
      'DESCRIPTION -',
    ],
  ],
  [
    'an event that tells of its client alone',
    { eventType: 'client', client },
    [
      'SEVERITY ',
      'TYPE Client',
      'SOURCE phone',
      'USER_NAME Mara',
      'CLIENT_MAC_ADDRESS 02:C1',
      'AP_NAME [Old name > undefined]',
      'SSID [Staff > Staff]',
      'DESCRIPTION -',
    ],
  ],
  [
    'an event of an unknown network',
    { eventType: 'client', ssid: 'Gone' },
    [
      'SEVERITY ',
      'TYPE Client',
      'SOURCE -',
      'USER_NAME -',
      'CLIENT_MAC_ADDRESS -',
      'AP_NAME [- > undefined]',
      'SSID [Gone > undefined]',
      'DESCRIPTION -',
    ],
  ],
  [
    'an event of the service',
    { eventType: 'notification', description: 'New firmware.' },
    ['SEVERITY ', 'TYPE Notification', 'SOURCE Vantel Cloud', 'DESCRIPTION New firmware.'],
  ],
  [
    'an event of a network at an AP',
    { eventType: 'network', apSerial: LOBBY_1, apName: 'Old name' },
    ['SEVERITY ', 'TYPE Network', 'SOURCE Old name', 'DESCRIPTION -'],
  ],
];

it('tells of each kind of event what is known, and leads to what it names', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  const { store } = await openTenant('anna@example.com', 'heron');
  const properties = TestBed.inject(EventProperties);
  // Turns the id of a network back into its SSID, so that the cases needn't know ids. An undefined
  // id becomes empty text and finds no network.
  const ssidOf = (id = '') => store.tenant.services.wlanService.byId(id)?.ssid;
  for (const [what, event, rows] of CASES) {
    // Declared inside the loop, so that no case sees what a link of an earlier one has opened.
    let target: string | undefined;
    const links = {
      // Writes the target even when it is undefined. So "[Old name > undefined]" means a link that
      // was tapped but had no serial number to hand over.
      openAp: (serialNumber?: string) => (target = serialNumber),
      openNetwork: (id?: string) => (target = ssidOf(id)),
    };
    // The date is split off because it is the current moment; only its label is checked. The time
    // stands before the spread, which lets a case bring its own.
    const [date, ...others] = properties.rowsOf({ time: new Date(), ...event } as LoggedEvent, links);
    expect(date!.colName).toBe('DATE');
    const shown = others.map(({ colName, firstValue, callback }) => {
      const { plain } = firstValue as { plain: string };
      // Must run before the text is put together, which reads the target that this call sets.
      callback?.();
      return `${String(colName)} ${callback ? `[${plain} > ${target}]` : plain}`;
    });
    // All cases share one test, so the name of the case is passed along to tell which one failed.
    expect(shown, what).toEqual(rows);
  }
});
