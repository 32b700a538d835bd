interface Waiting<Owner> {
  owner: Owner;
  send: () => Promise<void>;
}

/** Sends requests in the order in which they come, but only a few at a time. */
export class RequestQueue<Owner> {
  private waiting: Waiting<Owner>[] = [];
  private underWay = 0;
  private isPaused = false;

  constructor(private readonly atATime: number) {}

  /** Settles with the request; not at all where that is given up. One that fails during a pause is sent again after it. */
  add(owner: Owner, request: () => Promise<void>): Promise<void> {
    return new Promise((resolve, reject) => {
      const send = async () => {
        try {
          await request();
          resolve();
        } catch (error) {
          if (this.isPaused) this.waiting.unshift({ owner, send });
          else reject(error);
        }
      };
      this.waiting.push({ owner, send });
      this.sendNext();
    });
  }

  /** Somebody waits for what is asked for this one: that comes next. */
  putFirst(owner: Owner): void {
    const isItsOwn = (request: Waiting<Owner>) => request.owner === owner;
    this.waiting = [...this.waiting.filter(isItsOwn), ...this.waiting.filter((request) => !isItsOwn(request))];
  }

  /** Holds back what isn't sent yet. */
  pause(): void {
    this.isPaused = true;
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
    while (!this.isPaused && this.underWay < this.atATime && this.waiting.length > 0) {
      this.underWay++;
      void this.waiting
        .shift()!
        .send()
        .then(() => {
          this.underWay--;
          this.sendNext();
        });
    }
  }
}
