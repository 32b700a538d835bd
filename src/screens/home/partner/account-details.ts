import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { DateTimeConversionService } from '../../../rules/date-time-conversion-service';
import { getLicensesInfo, getNextExpiration, type ManagedAccount } from '../../../rules/partners/managed-account';
import { LiveValue } from '../../../ui/live-value/live-value';
import { StatusMark } from '../../../ui/status-mark/status-mark';

/** What an account unfolds on the partner's home, and the way into it. */
@Component({
  selector: 'app-account-details',
  imports: [LiveValue, StatusMark, TranslatePipe],
  templateUrl: './account-details.html',
  styleUrl: './account-details.css',
})
export class AccountDetails {
  readonly account = input.required<ManagedAccount>();
  /** The partner's own, and not that of a customer. */
  readonly isOwn = input(false, { transform: booleanAttribute });
  readonly viewAllDetails = output();

  /** A long address is parted after its "@". */
  protected readonly partsOfEmail = computed(() => this.account().delegatedBy.split('@'));
  protected readonly getLicensesInfo = getLicensesInfo;
  protected readonly dateTime = inject(DateTimeConversionService);

  /** Undefined as long as the service is being asked. */
  protected getAlarmListCount(): string | undefined {
    const { alarm } = this.account();
    return alarm === undefined ? undefined : String(alarm ?? '--');
  }

  /** Undefined as long as the service is being asked. */
  protected getNextExpirationValue(): string | undefined {
    const date = getNextExpiration(this.account());
    return date ? this.dateTime.convertDateToCustomFormat(date) : date === null ? '--' : undefined;
  }

  protected hasExpired(): boolean {
    const date = getNextExpiration(this.account());
    return Boolean(date) && this.dateTime.isBeforeDay(date!, new Date());
  }
}
