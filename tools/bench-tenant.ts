import '@angular/compiler';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { HttpClient } from '@angular/common/http';
import { getTestBed, TestBed } from '@angular/core/testing';
import { BrowserTestingModule, platformBrowserTesting } from '@angular/platform-browser/testing';
import { widePlains } from '../simulator/demo/plains';
import { Analytics } from '../src/tenant/analytics';
import { DataAccess } from '../src/tenant/data-access';
import { DataStore } from '../src/tenant/data-store';
import { Logger } from '../src/tenant/logger';
import { MessageCenter } from '../src/tenant/message-center';
import { SharedService } from '../src/tenant/shared-service';

const ROUNDS = 51;

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as () => void;

/** The app's own store takes the large tenant over again and again, in Chromium's JavaScript engine. */
export async function measureTenant(): Promise<{ timesParse: number; bytesPerAp: number }> {
  const text = JSON.stringify({ 'vantel-tnb:tenant': widePlains() });
  let reply: unknown;
  const store = createStore(() => reply);
  const parsing: number[] = [];
  const preparing: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    reply = JSON.parse(text);
    const parsed = performance.now();
    await store.refreshData();
    parsing.push(parsed - start);
    preparing.push(performance.now() - parsed);
  }

  const aps = store.tenant.aps.ap.length;
  reply = { 'vantel-tnb:tenant': { name: 'none' } };
  const withTenant = heldBytes();
  await store.refreshData();
  return { timesParse: median(preparing) / median(parsing), bytesPerAp: (withTenant - heldBytes()) / aps };
}

function createStore(reply: () => unknown): DataStore {
  getTestBed().initTestEnvironment(BrowserTestingModule, platformBrowserTesting());
  const silent = new Proxy({}, { get: () => () => undefined });
  TestBed.configureTestingModule({
    providers: [
      { provide: DataAccess, useValue: { get: () => Promise.resolve(reply()) } },
      ...[Analytics, HttpClient, Logger, MessageCenter, SharedService].map((provide) => ({
        provide,
        useValue: silent,
      })),
    ],
  });
  return TestBed.inject(DataStore);
}

function heldBytes(): number {
  collectGarbage();
  return process.memoryUsage().heapUsed;
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[values.length >> 1]!;
}
