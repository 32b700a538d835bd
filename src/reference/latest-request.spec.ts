import { LatestRequest } from './latest-request';
import { SessionEnded } from './session-ended';

/** A request that the test answers. */
function pending() {
  let resolve!: (answer: string) => void;
  let reject!: (reason: unknown) => void;
  const answer = new Promise<string>((...settle) => ([resolve, reject] = settle));
  return { answer, resolve, reject };
}

it('only the newest request counts, whatever comes of the others', async () => {
  const request = new LatestRequest();
  const shown: string[] = [];
  const [first, second, third] = [pending(), pending(), pending()];
  const followed = [first, second, third].map(({ answer }) => request.follow(answer, (page) => shown.push(page)));
  first.resolve('page 1');
  second.reject('refused');
  await Promise.all(followed.slice(0, 2));
  expect([request.isRunning, request.hasFailed, shown]).toEqual([true, false, []]);
  third.resolve('page 3');
  await followed[2];
  expect([request.isRunning, request.hasFailed, shown]).toEqual([false, false, ['page 3']]);
});

it('an ended session is no failure of the list', async () => {
  const request = new LatestRequest();
  await request.follow(Promise.reject('refused'));
  expect(request.hasFailed).toBe(true);
  await request.follow(Promise.reject(new SessionEnded()));
  expect(request.hasFailed).toBe(false);
});
