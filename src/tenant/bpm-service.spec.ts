/*
 * Follows two reports, a load time and a hidden failure, to the collector of the test service and
 * compares what arrived there. The user is loaded first because the load time carries the user's
 * name. Reports are sent without anything to await, so the test polls the service's record of
 * requests until both are in.
 */
import { TestBed } from '@angular/core/testing';
import { waitFor } from '../testing/wait-for';
import { BpmService } from './bpm-service';
import { DurationCalculationService } from './duration-calculation-service';
import { LoggedInUserService } from './logged-in-user-service';
import { openTenant } from './testing/tenant-session';

it('the collector hears of load times and of hidden failures', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  await TestBed.inject(LoggedInUserService).init(`${service.address}/na/zpx-server/user`);
  const durations = TestBed.inject(DurationCalculationService);
  const bodies = async () => {
    const { requests } = await service.control<{ requests: { body: unknown }[] }>(
      'GET',
      'requests?path=/na/collect/v1$',
    );
    return requests.map(({ body }) => body);
  };

  // A start two seconds back gives a duration of about 2. `closeTo(2, 0)` accepts less than half a
  // second of difference, which leaves room for a slow run.
  durations.maDashboardStartTime = Date.now() - 2000;
  durations.durationForMaDashboard(Promise.reject(new Error()), Promise.resolve());
  durations.maDashboardStartTime = -1;
  TestBed.inject(BpmService).sendError({ error: 'An unknown error occurred.', displayed: false });
  await waitFor(async () => expect(await bodies()).toHaveLength(2));

  const common = { 'data-source': 'ma', 'tenant-id': 'heron' };
  // The failure comes first although it was sent last: the load time goes out later than the call
  // that asks for it. Its `api` is N/A because the error is no `RequestFailed` and so has no
  // address.
  expect(await bodies()).toEqual([
    { ...common, 'log-level': 'error', api: 'N/A', state: 'hidden', view: 'app.test' },
    {
      ...common,
      'log-level': 'info',
      'user-name': 'anna@example.com',
      state: 'finished',
      view: 'dashboard',
      action: 'loading page',
      duration: expect.closeTo(2, 0) as number,
      'duration-unit': 'seconds',
    },
  ]);
});
