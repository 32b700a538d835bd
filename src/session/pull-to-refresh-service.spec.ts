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
    await service.control('DELETE', 'requests');
    const resetActionsCache = vi.spyOn(TestBed.inject(ActionService), 'resetActionsCache');
    const pull = TestBed.inject(PullToRefreshService);
    const events: string[] = [];
    pull.refreshStart.subscribe(() => events.push(`start, free: ${screens.canTransit}`));
    pull.refreshComplete.subscribe(() => events.push('complete'));

    await Promise.all([pull.refreshContents(), pull.refreshContents()]);
    expect(events).toEqual(['start, free: false', 'complete']);
    expect(screens.canTransit).toBe(true);
    expect(resetActionsCache).toHaveBeenCalledOnce();
    expect(await service.control('GET', 'requests?path=operations=false')).toMatchObject({ requests: [{}] });
  },
);
