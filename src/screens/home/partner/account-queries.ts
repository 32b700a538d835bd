import { inject, Injectable } from '@angular/core';
import { AlarmsModel } from '../../../models/alarms-model';
import { LicenseModel } from '../../../models/license-model';
import { LoggerService } from '../../../reference/logger-service';
import { RequestQueue } from '../../../reference/request-queue';
import type { ManagedAccount } from '../../../rules/partners/managed-account';
import { PexaData } from '../../../session/pexa-data';
import { CustomHttpReqService } from '../../../tenant/operations/custom-http-req-service';

type Answer = Pick<ManagedAccount, 'activeAPs' | 'alarm' | 'license'>;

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
    const { alarms, licenses, requests } = this;
    const ownId = own.accountId;
    const accounts = [own, ...customers];
    const ask = async (account: ManagedAccount, question: () => Promise<Answer>, failed: Answer) => {
      try {
        await this.queue.add(account, async () => {
          // The session may have moved to another region.
          if (this.pexaData.tenantId === ownId) Object.assign(account, await question());
        });
      } catch (error) {
        this.logger.error(`fail to load data for own account: ${JSON.stringify(error)}`);
        Object.assign(account, failed);
      }
    };

    const ofAlarms = accounts.map((account) => {
      const question = async () => {
        if (account === own) return { alarm: (await alarms.getAll(shouldForceRefresh)).numberOfAlarms };
        const answer = await requests.getCustomerActiveAlarms(ownId, account.accountId);
        return { alarm: answer['number-of-alarms'] ?? 0 };
      };
      return ask(account, question, { alarm: null });
    });
    const ofLicenses = accounts.flatMap((account) => {
      const askForLicenses = () =>
        account === own ? licenses.getAll(shouldForceRefresh) : requests.getCustomerLicenses(ownId, account.accountId);
      const askForAps = async () => {
        const answer = await requests.getCustomerConnectedAps(ownId, account.accountId);
        return { activeAPs: answer['active-devices'] ?? 0 };
      };
      return [
        ask(account, async () => ({ license: await askForLicenses() }), { license: null }),
        ask(account, askForAps, { activeAPs: null }),
      ];
    });
    await Promise.all([...ofAlarms, ...ofLicenses]);
  }

  /** The user looks at this account. */
  putFirst(account: ManagedAccount): void {
    this.queue.putFirst(account);
  }

  /** What fails meanwhile is asked again. */
  pause(): void {
    this.queue.pause();
  }

  resume(): void {
    this.queue.resume();
  }

  end(): void {
    this.queue.clear();
  }
}
