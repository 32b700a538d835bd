/*
 * Reads whether the support staff has access whenever the page is entered, and lets entitled users
 * change it. The switch stays locked until that reading has arrived. Both invite and revoke go
 * through change, which waits for the request, reads the access back and trusts that reading more
 * than the answer. A change that did not come about is thrown as an error to the caller.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Texts } from '../../../messages/texts';
import { AdministratorModel } from '../../../models/administrator-model';
import { SupportModel } from '../../../models/support-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { LatestRequest } from '../../../reference/latest-request';
import { RequestFailed } from '../../../reference/request-failed';
import { SessionEnded } from '../../../reference/session-ended';
import { FormMessage } from '../../../ui/form-message/form-message';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';

/** Lets the maker's support staff into the account, and shuts them out again. */
@Component({
  selector: 'app-customer-support',
  imports: [FormMessage, IonContent, ToggleBtnCellController],
  templateUrl: './customer-support.html',
  styleUrl: './customer-support.css',
})
export class CustomerSupportController extends State implements ScreenPage {
  protected isCustomerSupportEnabled = false;
  /**
   * Part of the switch's lock: without a finished reading a tap could act on an outdated value.
   */
  protected isAllowAccessRequestFinished = false;
  protected readonly access = new LatestRequest();
  /**
   * One text holds several lines; 'a\nb' becomes the two entries 'a' and 'b'.
   */
  protected readonly customerSupportDesc = inject(Texts).translate('ENABLE_CUSTOMER_SUPPORT_DESC').split('\n');
  private readonly support = inject(SupportModel);
  private readonly administrators = inject(AdministratorModel);

  constructor() {
    super();
    this.setHeaderTitle('SUPPORT_ACCESS');
  }

  /** The access ends by itself, and other administrators may change it. */
  entered(): void {
    this.isAllowAccessRequestFinished = false;
    void this.access.follow(this.support.isAllowAccessToVantelSupport(), (isEnabled) => {
      this.isCustomerSupportEnabled = isEnabled;
      this.isAllowAccessRequestFinished = true;
    });
  }

  protected isUserNotAllowedToControlVantelSupport(): boolean {
    const { administrators } = this;
    const hasRole =
      administrators.isLoggedInUserPrimeAdmin() ||
      administrators.isLoggedInUserAdmin() ||
      administrators.isLoggedInUserHasUserRole();
    // One of the three roles is enough, but read-only mode or an unfinished reading overrules it.
    return !hasRole || administrators.isReadOnlyMode() || !this.isAllowAccessRequestFinished;
  }

  /**
   * Arrow functions keep this when they are passed on as callbacks. The request starts before
   * change is entered.
   */
  protected readonly invite = () => this.change(this.support.invite(), true);
  protected readonly revoke = () => this.change(this.support.revoke(), false);

  /** What the service has afterwards counts, not its answer: that may get lost, or come from somewhere else. */
  private async change(request: Promise<unknown>, isWanted: boolean): Promise<void> {
    // allSettled doesn't reject, so a failed request still gets as far as the reading below.
    const [answer] = await Promise.allSettled([request]);
    const error: unknown = answer.status === 'rejected' ? answer.reason : undefined;
    // Once the session is over, reading the access back makes no sense.
    if (error instanceof SessionEnded) throw error;
    const [access] = await Promise.allSettled([this.support.isAllowAccessToVantelSupport()]);
    // If the reading fails too, an accepted change counts as made, and after a failed one the old
    // value stays.
    if (access.status === 'fulfilled') this.isCustomerSupportEnabled = access.value;
    else if (!error) this.isCustomerSupportEnabled = isWanted;
    // An invitation whose answer got lost but which the reading confirms throws nothing. An
    // accepted one which the reading contradicts has no error to pass on, so one is made with
    // status 200.
    if (this.isCustomerSupportEnabled !== isWanted) throw error ?? new RequestFailed(200, '');
  }
}
