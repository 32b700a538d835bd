import { AddedApStatus } from '../../reference/added-ap-status';
import { AppConstants } from '../../reference/app-constants';
import type { LoggerService } from '../../reference/logger-service';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { getErrorDesc } from './creation-failure';
import type { NewAp } from './new-aps';

const GROUP = AppConstants.NUMBER_OF_REQUESTS_FOR_BATCH_APS_CREATION;

/**
 * Has APs created at the service, three at a time: the next ones follow when the last of these has settled, whatever became of
 * them. It begins at once, and writes into each AP how it goes.
 */
export class ApCreationRun {
  readonly startTime = Date.now();
  isUnderWay = true;
  /** Completes when nothing is under way any more; false when the session ended meanwhile. */
  readonly end: Promise<boolean>;
  private isAborted = false;

  constructor(
    private readonly aps: ReadonlyMap<string, NewAp>,
    private readonly create: (name: string, ap: NewAp) => Promise<unknown>,
    private readonly logger: LoggerService,
  ) {
    this.end = this.createAll();
  }

  /** Of how many APs. */
  get total(): number {
    return this.aps.size;
  }

  get created(): number {
    return this.count(AddedApStatus.SUCCESS);
  }

  get failed(): number {
    return this.count(AddedApStatus.FAILURE);
  }

  /** In per cent. The last step is the end itself. */
  get progress(): number {
    return this.isUnderWay ? Math.floor(((this.created + this.failed) / (this.total + 1)) * 100) : 100;
  }

  /** "1:05": so far, in minutes and seconds. */
  get elapsedTime(): string {
    const seconds = Math.floor((Date.now() - this.startTime) / 1000);
    return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  }

  /** What is under way comes to its end; nothing follows. */
  abort(): void {
    this.isAborted = true;
  }

  private async createAll(): Promise<boolean> {
    const aps = [...this.aps];
    for (const [, ap] of aps) ap.status = AddedApStatus.PENDING;
    try {
      for (let first = 0; first < aps.length && !this.isAborted; first += GROUP)
        await Promise.all(aps.slice(first, first + GROUP).map(([name, ap]) => this.createOne(name, ap)));
      return true;
    } catch (error) {
      if (error instanceof SessionEnded) return false;
      throw error;
    } finally {
      this.isUnderWay = false;
    }
  }

  private async createOne(name: string, ap: NewAp): Promise<void> {
    ap.status = AddedApStatus.IN_PROGRESS;
    try {
      await this.create(name, ap);
      this.logger.log(`add Access Point: ${JSON.stringify({ name, serialNumber: ap.serialNumber })}`);
      ap.status = AddedApStatus.SUCCESS;
      ap.errorMsg = undefined;
    } catch (error) {
      if (error instanceof SessionEnded) throw error;
      this.logger.error(`error while add Access Point: ${JSON.stringify(error, ['status', 'url', 'message'])}`);
      ap.status = AddedApStatus.FAILURE;
      ap.errorMsg = getErrorDesc(error instanceof RequestFailed ? error.message : undefined);
    }
  }

  private count(status: AddedApStatus): number {
    return [...this.aps.values()].filter((ap) => ap.status === status).length;
  }
}
