import { HttpClient, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { SimulatedService } from '../tenant/testing/simulated-service';
import { HttpService } from './http-service';

it('tells only whether a request got through', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const service = await SimulatedService.start(TestBed.inject(HttpClient));
  const calls: unknown[][] = [];
  const send = (method: string, signal: AbortSignal) =>
    TestBed.inject(HttpService).httpRequest(
      `${service.address}/settings.json`,
      method,
      { signal },
      (...reply: unknown[]) => calls.push(['success', ...reply]),
      (...reply: unknown[]) => calls.push(['failure', ...reply]),
    );
  await send('head', new AbortController().signal);
  await send('delete', new AbortController().signal);
  await service.control('POST', 'faults', { method: 'HEAD', path: 'settings', delay: 5000 });
  await send('HEAD', AbortSignal.timeout(50));
  expect(calls).toEqual([['success'], ['failure'], ['failure']]);
});
