/*
 * Checks the answers that ClientsModel gives, and in places how many requests they cost. Each test
 * opens the tenant through `openHeron`, which also gives a counter of the requests that the
 * service noted for a path. Connected clients and the history are separate lists, and a
 * disconnection moves a client from the first to the second.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { ClientsModel } from './clients-model';

const openHeron = async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const countOf = async (path: string) => {
    const { requests } = await service.control<{ requests: unknown[] }>('GET', `requests?path=${path}`);
    return requests.length;
  };
  return { clients: TestBed.inject(ClientsModel), service, countOf };
};

describe('connected clients', () => {
  it('come in pages, searched and sorted by the columns of the screens', async () => {
    const { clients } = await openHeron();
    // At 20 clients a page, the first two pages hold 40 of the 57, which leaves 17 for page 3.
    const lastPage = await clients.getDataByTenant({ page: 3 });
    expect(lastPage.totalCount).toBe(57);
    expect(lastPage.clientData).toHaveLength(17);

    const found = await clients.getDataByTenant({ criteriaValue: 'mara' });
    expect(found).toMatchObject({
      totalCount: 1,
      clientData: [{ hostname: 'mara-tablet', wlanDisplayName: 'Welcome' }],
    });

    // The highest address ends in hexadecimal 39, which is 57, the number of clients.
    const sorted = await clients.getDataByTenant({ sortParameter: 'macAddress', sortDirection: 'DESC' });
    expect(sorted.clientData![0]!.macAddress).toBe('02:C1:00:00:00:39');
  });

  it('of a venue are asked for anew, unless their number alone is wanted', async () => {
    const { clients, countOf } = await openHeron();
    const number = { recordsPerPage: 1, forceAction: false };
    // Both empty queries force a request. The first query for the number differs in its page size
    // and is asked too; the second gets the kept answer, which makes 3 requests for 4 calls.
    for (const query of [{}, {}, number, number]) {
      expect(await clients.getDataByVenue('Harbour_House_v02', query)).toMatchObject({ totalCount: 8 });
    }
    expect(await countOf('get-clients-info2')).toBe(3);
  });

  it('of an AP are found though its MAC address is not known yet', async () => {
    const { clients, countOf } = await openHeron();
    for (const page of [1, 2]) {
      expect(await clients.getDataByAp('501700001002', { page })).toMatchObject({ totalCount: 5 });
    }
    // Page 1 had to load the details of the AP for its MAC address; page 2 found them there.
    expect(await countOf('get-aps-info2')).toBe(1);
    const neverInContact = '501700001036';
    for (const apId of [neverInContact, 'unknown']) expect(await clients.getDataByAp(apId)).toEqual({ totalCount: 0 });
    // Still the two pages from above: without a valid MAC address the model answers 0 itself and
    // doesn't ask for clients.
    expect(await countOf('get-clients-info2')).toBe(2);
  });

  it('are in the history once they are disconnected', async () => {
    const { clients, service } = await openHeron();
    await service.control('POST', 'clients', { returnAfter: null });
    const search = { criteriaValue: 'reception-pc' };
    const [client] = (await clients.getDataByTenant(search)).clientData!;
    expect(await clients.getPageForHistoricalClients(0, search)).toMatchObject({ totalCount: 0 });
    await clients.clientsDisconnect({ apMac: client!.apMacAddress, mac: client!.macAddress });
    expect(await clients.getDataByTenant(search)).toMatchObject({ totalCount: 0 });
    expect(await clients.getPageForHistoricalClients(0, search)).toMatchObject({
      totalCount: 1,
      clientData: [{ apName: 'Lobby-AP-2', lastSeen: expect.any(Date) }],
    });
  });
});

it('finds a client by its address, and none that only calls itself so', async () => {
  const { clients } = await openHeron();
  const [receptionPc, gone] = ['02:C1:00:00:00:02', '02:C2:00:00:00:07'];
  expect(await clients.getConnectedOne(receptionPc.toLowerCase())).toMatchObject({ hostname: 'reception-pc' });
  expect(await clients.getConnectedOne(gone)).toBeUndefined();
  expect(await clients.getHistoricalOne(gone)).toMatchObject({ hostname: 'laptop-007' });
  // The service searches names as well, so the model keeps a client only if its address equals the
  // text, in upper or lower case.
  expect(await clients.getConnectedOne('reception-pc')).toBeUndefined();
  expect(await clients.getHistoricalOne('laptop-007')).toBeUndefined();
});

it('pages through the clients that once were at a venue or an AP', async () => {
  const { clients } = await openHeron();
  const atLobby = { filterParameter: 'ap', filterValue: '501700001001' };
  // These pages count from 1: the third page of 50 holds clients 101 to 120. The page size in the
  // filter replaces the model's own 20.
  const lastPage = await clients.getPageForHistoricalClients(3, { ...atLobby, recordsPerPage: 50 });
  expect(lastPage.totalCount).toBe(120);
  expect(lastPage.clientData).toHaveLength(20);
  const atHarbour = { filterParameter: 'venue', filterValue: 'Harbour_House_v02' };
  expect(await clients.getPageForHistoricalClients(1, atHarbour)).toMatchObject({ totalCount: 0 });
});
