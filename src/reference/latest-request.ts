import { SessionEnded } from './session-ended';

/** What a list has asked the service for. Of several requests the newest counts: an answer that was overtaken changes nothing. */
export class LatestRequest {
  isRunning = false;
  /** Of an ended session the user is told centrally. */
  hasFailed = false;
  private newest?: Promise<unknown>;

  /** `giveUp` is called where the newest request has failed. */
  async follow<Answer>(request: Promise<Answer>, apply?: (answer: Answer) => void, giveUp?: () => void): Promise<void> {
    this.newest = request;
    this.isRunning = true;
    const [outcome] = await Promise.allSettled([request]);
    if (this.newest !== request) return;
    this.isRunning = false;
    this.hasFailed = outcome.status === 'rejected' && !(outcome.reason instanceof SessionEnded);
    if (outcome.status === 'fulfilled') apply?.(outcome.value);
    if (this.hasFailed) giveUp?.();
  }
}
