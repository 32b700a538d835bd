/**
 * What is fetched now and then. Of several requests the newest counts: an answer that was overtaken changes nothing, and
 * all who wait get the newest one's outcome.
 */
export class StatusObject<Result> {
  state: 'idle' | 'refreshing' | 'error' = 'idle';
  /** When the last answer was taken over, in ms since 1970. */
  lastRefreshed?: number;
  private requests = 0;
  private newest?: Promise<Result>;
  private wasReset = false;

  /** Sends a request of its own, whatever is under way. `apply` gets the answer only while no newer request runs. */
  refresh<Reply>(request: () => Promise<Reply>, apply: (reply: Reply) => Result): Promise<Result> {
    const number = ++this.requests;
    const isNewest = () => number === this.requests;
    const run = async () => {
      try {
        const reply = await request();
        if (!isNewest()) return await this.newest!;
        const result = apply(reply);
        this.lastRefreshed = this.wasReset ? undefined : Date.now();
        this.state = 'idle';
        return result;
      } catch (error) {
        if (!isNewest()) return await this.newest!;
        this.state = 'error';
        throw error;
      }
    };
    this.state = 'refreshing';
    this.wasReset = false;
    this.newest = run();
    return this.newest;
  }

  /** Whether what is there is too old, or was never fetched. */
  canRefresh(minimumTime = 60_000): boolean {
    if (this.state === 'refreshing') return this.wasReset;
    return this.state === 'error' || this.lastRefreshed === undefined || this.lastRefreshed + minimumTime < Date.now();
  }

  isRefreshing(): boolean {
    return this.state === 'refreshing';
  }

  /** The request under way, or the last one if it succeeded. */
  getPromise(): Promise<Result> | undefined {
    return this.state === 'error' ? undefined : this.newest;
  }

  /** What is there, or on its way, counts as old. */
  reset(): void {
    this.lastRefreshed = undefined;
    this.wasReset = true;
  }
}
