/*
 * Sends real requests through HttpService to a simulated service and checks that success, failure
 * and an abort all come back as a boolean, not as an exception.
 */
import { HttpClient, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SimulatedService } from '../tenant/testing/simulated-service';
import { HttpService } from './http-service';

it('tells only whether a request got through', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const service = await SimulatedService.start(TestBed.inject(HttpClient));
  const send = (method: string, signal: AbortSignal) =>
    TestBed.inject(HttpService).httpRequest(`${service.address}/settings.json`, method, { signal });
  expect(await send('head', new AbortController().signal)).toBe(true);
  expect(await send('delete', new AbortController().signal)).toBe(false);
  // The answer is held back for 5 seconds, so the signal's 50 ms run out first.
  await service.control('POST', 'faults', { method: 'HEAD', path: 'settings', delay: 5000 });
  expect(await send('HEAD', AbortSignal.timeout(50))).toBe(false);
});
