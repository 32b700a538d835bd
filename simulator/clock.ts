/** The service's time: it can be set and moved, and runs on from there. */
export class Clock {
  private offset = 0;

  /** Without an argument the clock shows the real time. */
  constructor(start?: Date) {
    if (start) this.set(start);
  }

  now(): Date {
    return new Date(Date.now() + this.offset);
  }

  set(time: Date): void {
    this.offset = time.getTime() - Date.now();
  }

  advance(seconds: number): void {
    this.offset += seconds * 1000;
  }
}
