/*
 * Checks against a test tenant that SessionInventoryModel asks the service again at each call and
 * sends the client's MAC address and the search text as filters.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { SessionInventoryModel } from './session-inventory-model';

it('asks for the sessions of one client alone, each time anew, and looks for a text in them', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const model = TestBed.inject(SessionInventoryModel);
  const find = async (client: string, text?: string) => {
    const { event, numberOfEvents } = await model.getSessionInventoryByClient(client, text);
    // The count arrives as a text and has to equal the list's length as a number.
    expect(event).toHaveLength(numberOfEvents);
    return numberOfEvents;
  };
  const receptionPc = '02:C1:00:00:00:02';
  expect(await find(receptionPc)).toBe(6);
  // Repeats the first question, so the log below must hold two equal entries.
  expect(await find(receptionPc)).toBe(6);
  expect(await find(receptionPc, 'Front')).toBe(1);
  expect(await find('02:C1:00:00:00:05')).toBe(0);
  // Without a search text no criteria-value is expected.
  const log = await service.control<{ requests: { body: object }[] }>('GET', 'requests?path=session-inventory');
  expect(log.requests.map(({ body }) => Object.entries(body).filter(([name]) => /mac|criteria/.test(name)))).toEqual([
    [['client-mac-address', receptionPc]],
    [['client-mac-address', receptionPc]],
    [
      ['client-mac-address', receptionPc],
      ['criteria-value', 'Front'],
    ],
    [['client-mac-address', '02:C1:00:00:00:05']],
  ]);
});
