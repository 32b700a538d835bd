/*
 * Runs the pull against a test service, once with an answer and once with an error, and writes
 * what happens into one list, so that the order counts as well as the number of calls.
 */
import { TestBed } from '@angular/core/testing';
import { ActionService } from '../tenant/operations/action-service';
import { PullToRefreshService } from './pull-to-refresh-service';
import { openSession, signIn } from './testing/open-session';

it.each([200, 500])(
  'a pull loads the tenant anew, holds the screen meanwhile, and ends also with %i',
  async (status) => {
    const session = await openSession();
    const { service, screens } = session;
    await signIn(session, 'anna@example.com');
    if (status !== 200) await service.control('POST', 'faults', { method: 'GET', path: 'operations=false', status });
    // Otherwise the loads of the sign-in would be counted below.
    await service.control('DELETE', 'requests');
    const pull = TestBed.inject(PullToRefreshService);
    const events: string[] = [];
    vi.spyOn(TestBed.inject(ActionService), 'resetActionsCache').mockImplementation(
      () => void events.push('forgotten'),
    );
    pull.refreshStart.subscribe(() => events.push(`start, free: ${screens.canTransit}`));
    pull.refreshComplete.subscribe(() => events.push('complete'));

    // The first call locks navigation before it awaits anything, so the second returns at once:
    // one start, one load.
    await Promise.all([pull.refreshContents(), pull.refreshContents()]);
    expect(events).toEqual(['start, free: false', 'forgotten', 'complete']);
    expect(screens.canTransit).toBe(true);
    expect(await service.control('GET', 'requests?path=operations=false')).toMatchObject({ requests: [{}] });
  },
);
