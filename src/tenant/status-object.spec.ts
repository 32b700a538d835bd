/*
 * Tests how overlapping requests settle and when a result counts as old. The helper keeps the
 * callbacks of each request, so a test decides in which order answers arrive, and it records which
 * replies were applied.
 */
import { waitFor } from '../testing/wait-for';
import { StatusObject } from './status-object';

describe('what is fetched now and then', () => {
  /** Requests that the test answers. */
  function requests() {
    const status = new StatusObject<string>();
    const answers: { give: (text: string) => void; fail: (error: unknown) => void }[] = [];
    const applied: string[] = [];
    const refresh = () =>
      status.refresh(
        () => new Promise<string>((give, fail) => answers.push({ give, fail })),
        (text) => {
          // Stands for a reply that arrives but can't be used: the failure comes from applying it,
          // not from the request.
          if (text === 'bad') throw new Error('cannot be read');
          applied.push(text);
          return text;
        },
      );
    return { status, answers, applied, refresh };
  }

  it('takes only the newest answer, which all get who wait', async () => {
    const { status, answers, applied, refresh } = requests();
    const waiting = [refresh(), refresh(), refresh()];
    // The first request has already been overtaken by two others, so its answer is dropped without
    // being applied.
    answers[0]!.give('first');
    answers[2]!.give('third');
    expect(await Promise.all(waiting)).toEqual(['third', 'third', 'third']);
    // A late failure of an overtaken request must not undo the result that is already there.
    answers[1]!.fail('second');
    await Promise.resolve();
    expect(applied).toEqual(['third']);
    expect(status.isRefreshing()).toBe(false);
  });

  it('fails for all with the newest request, also when its answer is of no use', async () => {
    // The newest request either fails itself or brings a reply that `apply` rejects; both must end
    // in the same state.
    for (const end of ['fail', 'give'] as const) {
      const { status, answers, refresh } = requests();
      const waiting = Promise.allSettled([refresh(), refresh()]);
      answers[0]!.give('first');
      answers[1]![end]('bad');
      expect((await waiting).map(({ status: outcome }) => outcome)).toEqual(['rejected', 'rejected']);
      expect(status.getPromise()).toBeUndefined();
      expect(status.canRefresh()).toBe(true);
    }
  });

  it('is asked for once more when it grows old on its way', async () => {
    const { status, answers, applied, refresh } = requests();
    const waiting = refresh();
    // The reset comes while the request is under way, so the first answer is discarded and the
    // request function is called again.
    status.reset();
    answers[0]!.give('first');
    // The second request doesn't exist at first, and reading it throws until it does, so this has
    // to be tried repeatedly.
    await waitFor(() => answers[1]!.give('second'));
    expect(await waiting).toBe('second');
    expect(applied).toEqual(['second']);
    expect(status.canRefresh()).toBe(false);
  });

  it('is fresh for a minute, unless it was said to be old', async () => {
    // Only the clock is faked; promises go on as usual.
    vi.useFakeTimers({ toFake: ['Date'] });
    try {
      const { status, answers, refresh } = requests();
      expect(status.canRefresh()).toBe(true);
      const first = refresh();
      expect(status.canRefresh()).toBe(false);
      answers[0]!.give('first');
      await first;
      vi.advanceTimersByTime(60_000);
      expect(status.canRefresh()).toBe(false);
      // The limit itself still counts as fresh: after 60,000 ms nothing is due, after 60,001 ms it
      // is.
      vi.advanceTimersByTime(1);
      expect(status.canRefresh()).toBe(true);

      const second = refresh();
      // Overdue is measured from the sending of the request, not from the last answer.
      vi.advanceTimersByTime(60_000);
      expect(status.isOverdue()).toBe(false);
      vi.advanceTimersByTime(1);
      expect(status.isOverdue()).toBe(true);
      answers[1]!.give('second');
      await second;
      expect(status.canRefresh()).toBe(false);
      status.reset();
      expect(status.canRefresh()).toBe(true);
    } finally {
      vi.useRealTimers();
    }
  });
});
