interface Waiting<Owner> {
  owner: Owner;
  send: () => Promise<void>;
}

/** Sends requests in the order in which they come, but only a few at a time. */
export class RequestQueue<Owner> {
  private waiting: Waiting<Owner>[] = [];
  private readonly underWay = new Set<Promise<void>>();
  private isPaused = false;

  constructor(private readonly atATime: number) {}

  /** Completes with the request, which is never rejected; not at all where it is given up. */
  add(owner: Owner, request: () => Promise<void>): Promise<void> {
    return new Promise((resolve) => {
      this.waiting.push({ owner, send: () => request().then(resolve) });
      this.sendNext();
    });
  }

  /** Somebody waits for what is asked for this one: that comes next. */
  putFirst(owner: Owner): void {
    const isItsOwn = (request: Waiting<Owner>) => request.owner === owner;
    this.waiting = [...this.waiting.filter(isItsOwn), ...this.waiting.filter((request) => !isItsOwn(request))];
  }

  /** Holds back what isn't sent yet. Completes when nothing is under way any more. */
  async pause(): Promise<void> {
    this.isPaused = true;
    await Promise.all(this.underWay);
  }

  resume(): void {
    this.isPaused = false;
    this.sendNext();
  }

  /** Gives up what isn't sent yet. */
  clear(): void {
    this.waiting = [];
  }

  private sendNext(): void {
    while (!this.isPaused && this.underWay.size < this.atATime && this.waiting.length > 0) {
      const request = this.waiting.shift()!.send();
      this.underWay.add(request);
      void request.then(() => {
        this.underWay.delete(request);
        this.sendNext();
      });
    }
  }
}
