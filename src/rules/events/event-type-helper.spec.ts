/*
 * Runs a table of events through one helper and compares the names it gives. The tenant session is
 * opened first because the first row needs its data: the AP's serial number leads to its present
 * name, which wins over the name in the event. Later rows take known names away until the kind of
 * event, or nothing, is left.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../../tenant/testing/tenant-session';
import { EventTypeHelper } from './event-type-helper';

it('names events by their source as the tenant knows it, else by their kind', async () => {
  await openTenant('anna@example.com', 'heron');
  const helper = TestBed.inject(EventTypeHelper);
  const ap = { name: '', model: '', macAddress: '02:00', fwVersion: '' };
  // The empty hostname matters: `||` passes over it, where `??` would stop there and give an empty
  // name.
  const client = { hostname: '', clientMacAddress: '02:C1', ssid: '' };
  const cases = [
    [{ eventType: 'ap', apName: 'Old name', apSerial: '501700001001' }, 'Lobby-AP-1'],
    [{ eventType: 'ap', apName: 'Old name', apSerial: 'gone' }, 'Old name'],
    [{ eventType: 'ap', ap }, '02:00'],
    [{ eventType: 'ap' }, ''],
    [{ eventType: 'client', hostname: 'reception-pc', client }, 'reception-pc'],
    [{ eventType: 'client', client: { ...client, hostname: 'phone-01' } }, 'phone-01'],
    [{ eventType: 'client', client: { ...client, clientName: 'Mara' } }, 'Mara'],
    [{ eventType: 'client', client }, '02:C1'],
    [{ eventType: 'admin', eventSource: 'anna@example.com' }, 'anna@example.com'],
    [{ eventType: 'admin' }, 'Admin'],
    [{}, ''],
  ] as const;
  for (const [event, name] of cases) expect(helper.getEventName(event), JSON.stringify(event)).toBe(name);
});
