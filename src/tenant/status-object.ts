import { SessionEnded } from '../reference/session-ended';

/**
 * What is fetched now and then. Of several requests the newest counts: an answer that was overtaken changes nothing, and
 * all who wait get the newest one's outcome as soon as it is there.
 */
export class StatusObject<Result> {
  state: 'idle' | 'refreshing' | 'error' = 'idle';
  /** When the last answer was taken over, in ms since 1970. */
  lastRefreshed?: number;
  /** When the newest request was sent. */
  private lastRequested = 0;
  private requests = 0;
  private outcome?: Promise<Result>;
  private resolve!: (result: Result) => void;
  private reject!: (error: unknown) => void;
  private wasReset = false;

  /** Sends a request of its own, whatever is under way. `apply` gets the answer only while no newer request runs. */
  refresh<Reply>(
    request: (isNewest: () => boolean) => Promise<Reply>,
    apply: (reply: Reply) => Result,
  ): Promise<Result> {
    const number = ++this.requests;
    this.lastRequested = Date.now();
    const isNewest = () => number === this.requests;
    const run = async () => {
      try {
        let reply: Reply;
        do {
          this.wasReset = false;
          reply = await request(isNewest);
          if (!isNewest()) return;
        } while (this.wasReset);
        const result = apply(reply);
        this.lastRefreshed = Date.now();
        this.state = 'idle';
        this.resolve(result);
      } catch (error) {
        if (!isNewest()) return;
        this.state = 'error';
        this.reject(error);
      }
    };
    if (this.state !== 'refreshing') {
      this.outcome = new Promise((resolve, reject) => {
        this.resolve = resolve;
        this.reject = reject;
      });
    }
    this.state = 'refreshing';
    void run();
    return this.outcome!;
  }

  /** Whether what is there is too old, or was never fetched. */
  canRefresh(minimumTime = 60_000): boolean {
    if (this.state === 'refreshing') return this.wasReset;
    return this.state === 'error' || this.lastRefreshed === undefined || this.lastRefreshed + minimumTime < Date.now();
  }

  /** Whether a request has been under way for so long that its answer may never come: phones sleep, and lose connections. */
  isOverdue(maximumTime = 60_000): boolean {
    return this.state === 'refreshing' && this.lastRequested + maximumTime < Date.now();
  }

  /** The request under way, or the last one if it succeeded. */
  getPromise(): Promise<Result> | undefined {
    return this.state === 'error' ? undefined : this.outcome;
  }

  /** What is there counts as old. An answer that is on its way is asked for once more. */
  reset(): void {
    this.lastRefreshed = undefined;
    this.wasReset = true;
  }

  /** As if nothing had ever been fetched. Who still waits is told what an ended session tells. */
  forget(): void {
    this.requests++;
    if (this.state === 'refreshing') this.reject(new SessionEnded());
    this.state = 'idle';
    this.outcome = undefined;
    this.lastRefreshed = undefined;
  }

  // No screen uses what follows yet.

  isRefreshing(): boolean {
    return this.state === 'refreshing';
  }
}
