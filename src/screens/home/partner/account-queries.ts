import { inject, Injectable } from '@angular/core';
import { AlarmsModel } from '../../../models/alarms-model';
import { LicenseModel } from '../../../models/license-model';
import { LoggerService } from '../../../reference/logger-service';
import { RequestQueue } from '../../../reference/request-queue';
import type { ManagedAccount } from '../../../rules/partners/managed-account';
import { PexaData } from '../../../session/pexa-data';
import { CustomHttpReqService } from '../../../tenant/operations/custom-http-req-service';

const REQUESTS_AT_A_TIME = 6;

/** Asks the service about the accounts on the partner's home. There may be hundreds. */
@Injectable()
export class AccountQueries {
  private readonly alarms = inject(AlarmsModel);
  private readonly licenses = inject(LicenseModel);
  private readonly logger = inject(LoggerService);
  private readonly pexaData = inject(PexaData);
  private readonly requests = inject(CustomHttpReqService);
  private readonly queue = new RequestQueue<ManagedAccount>(REQUESTS_AT_A_TIME);

  /**
   * First about the alarms of all, which show without a tap, then about the licences. Completes when everything was answered
   * or has failed; not at all once it was ended.
   */
  async load(own: ManagedAccount, customers: readonly ManagedAccount[], shouldForceRefresh: boolean): Promise<void> {
    const ownId = own.accountId;
    const accounts = [own, ...customers];
    const add = (account: ManagedAccount, ask: () => Promise<void>) =>
      this.queue.add(account, async () => {
        // The session may have moved to another region.
        if (this.pexaData.tenantId === ownId) await ask();
      });

    const ofAlarms = accounts.map((account) =>
      add(account, async () => {
        const number =
          account === own
            ? this.alarms.getAll(shouldForceRefresh).then(({ numberOfAlarms }) => numberOfAlarms)
            : this.requests
                .getCustomerActiveAlarms(ownId, account.accountId)
                .then((answer) => answer['number-of-alarms']);
        account.alarm = await number.then(
          (alarms = 0) => alarms,
          () => null,
        );
      }),
    );
    const ofLicenses = accounts.flatMap((account) => [
      add(account, async () => {
        const licenses =
          account === own
            ? this.licenses.getAll(shouldForceRefresh)
            : this.requests.getCustomerLicenses(ownId, account.accountId);
        account.license = await this.orNull(licenses);
      }),
      add(account, async () => {
        const answer = await this.orNull(this.requests.getCustomerConnectedAps(ownId, account.accountId));
        account.activeAPs = answer && (answer['active-devices'] ?? 0);
      }),
    ]);
    await Promise.all([...ofAlarms, ...ofLicenses]);
  }

  /** The user looks at this account. */
  putFirst(account: ManagedAccount): void {
    this.queue.putFirst(account);
  }

  /** Completes when nothing is under way any more. */
  pause(): Promise<void> {
    return this.queue.pause();
  }

  resume(): void {
    this.queue.resume();
  }

  end(): void {
    this.queue.clear();
  }

  private async orNull<Answer>(request: Promise<Answer>): Promise<Answer | null> {
    try {
      return await request;
    } catch (error) {
      this.logger.error(`fail to load data for own account: ${JSON.stringify(error)}`);
      return null;
    }
  }
}
