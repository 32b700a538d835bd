/*
 * Measures what the app's store costs with a large tenant: the time to take it over relative to
 * parsing its JSON, the memory per AP, and the time of the lookups that list rows make. It runs in
 * Node with Angular's test environment, with the compiler imported first so that Angular can
 * compile what needs it at run time. One store is refreshed many times from a reply that is
 * swapped between the calls.
 */
import '@angular/compiler';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { HttpClient } from '@angular/common/http';
import { getTestBed, TestBed } from '@angular/core/testing';
import { BrowserTestingModule, platformBrowserTesting } from '@angular/platform-browser/testing';
import { widePlains } from '../simulator/demo/plains';
import { AdministratorModel } from '../src/models/administrator-model';
import { NetworksModel } from '../src/models/networks-model';
import { VenuesModel } from '../src/models/venues-model';
import { Analytics } from '../src/tenant/analytics';
import { DataAccess } from '../src/tenant/data-access';
import { DataStore } from '../src/tenant/data-store';
import { LoggedInUserService } from '../src/tenant/logged-in-user-service';
import { Logger } from '../src/tenant/logger';
import { MessageCenter } from '../src/tenant/message-center';
import { SessionOfTenant } from '../src/tenant/session-of-tenant';
import { median } from './median';

const ROUNDS = 51;
const ROWS = 50;

setFlagsFromString('--expose-gc');
/**
 * A context created after the flag is set has the `gc` function, which the running one lacks.
 */
const collectGarbage = runInNewContext('gc') as () => void;

/** The app's own store takes the large tenant over again and again, in Chromium's JavaScript engine. */
export async function measureTenant(): Promise<{ timesParse: number; bytesPerAp: number; lookupTime: number }> {
  const text = JSON.stringify({ 'vantel-tnb:tenant': widePlains() });
  let reply: unknown;
  // The function reads the variable at each request, so assigning `reply` is enough to change what
  // the store gets.
  const store = createStore(() => reply);
  const parsing: number[] = [];
  const preparing: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    // Parsed anew in each round, so the store never gets the same objects twice.
    reply = JSON.parse(text);
    const parsed = performance.now();
    await store.refreshData();
    parsing.push(parsed - start);
    preparing.push(performance.now() - parsed);
  }

  // This and the number of APs have to be taken before the small tenant replaces the large one.
  const lookupTime = lookUpRows(store);
  const aps = store.tenant.aps.ap.length;
  // Also drops this function's own reference to the last reply, so the first measurement counts
  // what the store keeps. The second follows once the store has taken over the almost empty
  // tenant, and the difference is divided by the number of APs.
  reply = { 'vantel-tnb:tenant': { name: 'none' } };
  const withTenant = heldBytes();
  await store.refreshData();
  return { timesParse: median(preparing) / median(parsing), bytesPerAp: (withTenant - heldBytes()) / aps, lookupTime };
}

/** What the rows of a full list ask each time they are drawn: the time for all of them, in ms. */
function lookUpRows({ tenant }: DataStore): number {
  // Injected before the clock starts, so creating the models is not part of the time.
  const administrators = TestBed.inject(AdministratorModel);
  const networks = TestBed.inject(NetworksModel);
  const venues = TestBed.inject(VenuesModel);
  // The last network and the last 50 venues are what a search from the front of the lists would
  // reach latest.
  const networkId = tenant.services.wlanService.at(-1)!.id;
  const rows = tenant.venues.venue.slice(-ROWS).map(({ id }) => id);
  // Each time covers 50 rows with four questions each, so 200 calls.
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    for (const venueId of rows) {
      administrators.isReadOnlyMode();
      venues.getOne(venueId);
      venues.isAssigned(venueId, networkId);
      networks.getOne(networkId);
    }
    return performance.now() - start;
  });
  return median(times);
}

function createStore(reply: () => unknown): DataStore {
  // Angular allows this once per process, so a second call of `createStore` would throw.
  getTestBed().initTestEnvironment(BrowserTestingModule, platformBrowserTesting());
  // Whatever property is asked for, the answer is a function that returns undefined, so one object
  // can stand in for all five services.
  const silent = new Proxy({}, { get: () => () => undefined });
  TestBed.configureTestingModule({
    providers: [
      { provide: DataAccess, useValue: { get: () => Promise.resolve(reply()) } },
      { provide: LoggedInUserService, useValue: { getUsername: () => 'larry@example.com' } },
      ...[Analytics, HttpClient, Logger, MessageCenter, SessionOfTenant].map((provide) => ({
        provide,
        useValue: silent,
      })),
    ],
  });
  return TestBed.inject(DataStore);
}

function heldBytes(): number {
  // Without this, garbage of earlier rounds would count as held memory.
  collectGarbage();
  return process.memoryUsage().heapUsed;
}
