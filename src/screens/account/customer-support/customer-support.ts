import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Texts } from '../../../messages/texts';
import { AdministratorModel } from '../../../models/administrator-model';
import { SupportModel } from '../../../models/support-model';
import { State } from '../../../navigation/state';
import { SessionEnded } from '../../../reference/session-ended';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';

/** Lets the maker's support staff into the account, and shuts them out again. */
@Component({
  selector: 'app-customer-support',
  imports: [IonContent, ToggleBtnCellController],
  templateUrl: './customer-support.html',
  styleUrl: './customer-support.css',
})
export class CustomerSupportController extends State {
  protected isCustomerSupportEnabled = false;
  protected isAllowAccessRequestFinished = false;
  protected readonly customerSupportDesc = inject(Texts).translate('ENABLE_CUSTOMER_SUPPORT_DESC').split('\n');
  private readonly support = inject(SupportModel);
  private readonly administrators = inject(AdministratorModel);

  constructor() {
    super();
    this.setHeaderTitle('SUPPORT_ACCESS');
    void this.readAccess();
  }

  protected isUserNotAllowedToControlVantelSupport(): boolean {
    const { administrators } = this;
    const hasRole =
      administrators.isLoggedInUserPrimeAdmin() ||
      administrators.isLoggedInUserAdmin() ||
      administrators.isLoggedInUserHasUserRole();
    return !hasRole || administrators.isReadOnlyMode() || !this.isAllowAccessRequestFinished;
  }

  protected readonly invite = () => this.change(this.support.invite(), true);
  protected readonly revoke = () => this.change(this.support.revoke(), false);

  private async change(request: Promise<unknown>, isEnabled: boolean): Promise<void> {
    try {
      await request;
      this.isCustomerSupportEnabled = isEnabled;
    } catch (error) {
      // The change may have been made all the same, and only its answer got lost.
      if (!(error instanceof SessionEnded)) await this.readAccess();
      throw error;
    }
  }

  private async readAccess(): Promise<void> {
    try {
      this.isCustomerSupportEnabled = await this.support.isAllowAccessToVantelSupport();
      this.isAllowAccessRequestFinished = true;
    } catch {
      // The switch stays as it is: disabled while nothing is known.
    }
  }
}
