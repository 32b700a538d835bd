/*
 * Checks how `ApCreationRun` sends its requests in groups of three and what it writes into the
 * APs, after success, failure, an abort and the end of the session. `start` makes the APs and a
 * `create` whose promises stay open in `requests`, in the order of sending. A test answers them by
 * their place through `settle`, then looks at the run and the statuses.
 */
import { AddedApStatus } from '../../reference/added-ap-status';
import { LoggerService } from '../../reference/logger-service';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { ApCreationRun } from './ap-creation-run';
import type { NewAp } from './new-aps';

const { IN_PROGRESS, PENDING, SUCCESS } = AddedApStatus;

/** The test says when each request is answered. */
function start(total: number) {
  const names = Array.from({ length: total }, (_, index) => `AP-${index + 1}`);
  const aps = new Map<string, NewAp>(
    names.map((name) => [name, { serialNumber: `of ${name}`, status: PENDING, shouldRetry: false }]),
  );
  const requests: { resolve: () => void; reject: (error: Error) => void }[] = [];
  const create = () => new Promise<void>((resolve, reject) => requests.push({ resolve, reject }));
  const logger = Object.assign(new LoggerService(), { log: () => undefined, error: () => undefined });
  const run = new ApCreationRun(aps, create, logger);
  // A place that was not sent yet makes the test fail. The timeout lets all waiting promise steps
  // run, so the next group has been sent when this returns.
  const settle = async (answer: (request: (typeof requests)[0]) => void, ...places: number[]) => {
    places.forEach((place) => answer(requests[place]!));
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { aps, logger, run, requests, settle, statuses: () => [...aps.values()].map(({ status }) => status) };
}

it('sends the next three when the last of three has settled, and tells how far it is', async () => {
  const { run, requests, settle, statuses } = start(7);
  const progress = [run.progress];
  // Places 0 and 1 send nothing new; place 2 completes the group and brings the count from 3 to 6.
  for (const [place, sent] of [3, 3, 6, 6, 6, 7, 7].entries()) {
    await settle(({ resolve }) => resolve(), place);
    expect(requests).toHaveLength(sent);
    progress.push(run.progress);
  }
  expect(await run.end).toBe(true);
  // Seven APs make eight steps: one settled is 12.5, cut to 12. After the seventh the run has
  // ended, so 87 is never seen here.
  expect(progress).toEqual([0, 12, 25, 37, 50, 62, 75, 100]);
  expect(statuses()).toEqual(Array(7).fill(SUCCESS));
});

it('goes on after failures, and says why each has failed', async () => {
  const { aps, run, settle } = start(4);
  // The third is answered first. The fourth is sent only when the first two have failed as well.
  await settle(({ resolve }) => resolve(), 2);
  await settle(({ reject }) => reject(new RequestFailed(400, '', 'object already exists')), 0);
  await settle(({ reject }) => reject(new RequestFailed(0, '')), 1);
  // Three of four have settled, and 3 / 5 gives 60.
  expect([run.created, run.failed, run.progress]).toEqual([1, 2, 60]);
  await settle(({ resolve }) => resolve(), 3);
  expect([...aps.values()].map(({ errorMsg }) => errorMsg)).toEqual([
    'SERIAL_NUMBER_EXISTS_MSG',
    'FAILED_TO_ADD_AP',
    undefined,
    undefined,
  ]);
});

it('once aborted sends nothing more, and ends with what is under way', async () => {
  const { run, requests, settle, statuses } = start(5);
  run.abort();
  await settle(({ resolve }) => resolve(), 0, 1);
  // The abort stops only the next group; the third request is still open.
  expect(run.isUnderWay).toBe(true);
  await settle(({ resolve }) => resolve(), 2);
  expect(await run.end).toBe(true);
  expect([requests.length, ...statuses()]).toEqual([3, SUCCESS, SUCCESS, SUCCESS, PENDING, PENDING]);
});

it('ends with the session', async () => {
  const { run, requests, settle, statuses } = start(4);
  await settle(({ reject }) => reject(new SessionEnded()), 0);
  expect(await run.end).toBe(false);
  // The end of the session is no failure of an AP: the first keeps its status, and the two
  // unanswered ones are not waited for.
  expect([requests.length, ...statuses()]).toEqual([3, IN_PROGRESS, IN_PROGRESS, IN_PROGRESS, PENDING]);
});

it('tries a failed AP again', async () => {
  const { aps, logger, settle } = start(1);
  await settle(({ reject }) => reject(new RequestFailed(500, '')), 0);
  const again = new ApCreationRun(aps, async () => undefined, logger);
  // The new run resets the status at once, so the old failure doesn't count as progress.
  expect(again.progress).toBe(0);
  await again.end;
  // Success also clears the old `errorMsg`; `toEqual` ignores a key that is undefined.
  expect(aps.get('AP-1')).toEqual({ serialNumber: 'of AP-1', status: SUCCESS, shouldRetry: false });
});
