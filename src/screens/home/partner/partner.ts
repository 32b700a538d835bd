/*
 * Builds one row per customer and one for the partner's own account, then hands those same objects
 * to the queries, which write alarms, licences and active APs straight into them. The rows stand
 * in a provisional order until all was answered, and only then are they sorted for good. The
 * chosen order and the last sequence of ids are kept in the partners service, where the
 * constructor finds them again. Searching narrows what is listed but leaves the sorted array
 * alone. Entering a customer pauses the queries, and only a failed attempt resumes them.
 */
import { Component, ElementRef, inject, type TemplateRef, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { ModalViewService } from '../../../messages/modal-view/modal-view-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AdministratorModel } from '../../../models/administrator-model';
import { PartnerModel } from '../../../models/partner-model';
import type { ScreenPage } from '../../../navigation/screen';
import { SlotStage } from '../../../navigation/slot-stage';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { CustomersSortedBy } from '../../../reference/customers-sorted-by';
import { inOrder } from '../../../reference/in-order';
import { CommonService } from '../../../rules/common-service';
import { getLicensesInfo, type ManagedAccount, sortCustomers } from '../../../rules/partners/managed-account';
import { AccountSwitch } from '../../../session/account-switch';
import { PartnersService } from '../../../session/partners-service';
import { DataStore } from '../../../tenant/data-store';
import { DurationCalculationService } from '../../../tenant/duration-calculation-service';
import { AccordionListCardViewController } from '../../../ui/accordion-list-card-view/accordion-list-card-view';
import { RowBody } from '../../../ui/accordion-list-card-view/row-body';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { ignoreTaps } from '../../../ui/ignore-taps-below/ignore-taps-below';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { ModalHeader } from '../../../ui/modal-header/modal-header';
import { SearchInput } from '../../../ui/search-input/search-input';
import { AccountDetails } from './account-details';
import { AccountHeader } from './account-header';
import { AccountQueries } from './account-queries';

/** So long nobody types any more. */
const TYPING_MS = 500;
const SHORTEST_SEARCH = 2;

/** Home of a partner: who of the customers has alarms, whose licences run out, and the way into their accounts. */
@Component({
  selector: 'app-partner',
  imports: [
    AccordionListCardViewController,
    AccountDetails,
    AccountHeader,
    EmptyState,
    FormsModule,
    IconButton,
    IonButton,
    IonContent,
    IonRadio,
    IonRadioGroup,
    KeepScroll,
    ListRow,
    ModalHeader,
    RowBody,
    SearchInput,
    TranslatePipe,
  ],
  providers: [AccountQueries],
  templateUrl: './partner.html',
  styleUrl: './partner.css',
})
export class PartnerController extends State implements ScreenPage {
  protected readonly customersSortingItems = Object.values(CustomersSortedBy);
  protected readonly NAME = CustomersSortedBy.CUSTOMER_ACCOUNT_NAME;
  /**
   * An array of one, holding the very object that the queries fill in.
   */
  protected readonly ownAccount: readonly ManagedAccount[];
  protected acceptedManagedAccounts: readonly ManagedAccount[];
  /** Chosen, but not yet applied. */
  protected customersSortBy = this.NAME;
  protected searchCustomerModels = '';
  /** What the names of the shown customers have in common. */
  protected searchedText = '';
  /**
   * Read as an ElementRef because the DOM element itself is needed later. Being required, it
   * throws when read before the view was rendered, so it must not be used in the constructor.
   */
  private readonly customersCard = viewChild.required<string, ElementRef<HTMLElement>>('customersCard', {
    read: ElementRef,
  });
  private readonly accountSwitch = inject(AccountSwitch);
  private readonly durations = inject(DurationCalculationService);
  private readonly messages = inject(MessageHandlingService);
  private readonly modals = inject(ModalViewService);
  private readonly partners = inject(PartnersService);
  private readonly queries = inject(AccountQueries);
  private readonly stage = inject(SlotStage);
  private readonly transition = inject(TransitionService);
  private typing?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(CommonService).isVarAccount = true;
    inject(SplashScreenService).hideSplashScreen();
    const { accountInformation, id } = inject(DataStore).tenant;
    const { username = '' } = inject(AdministratorModel).getUserInfo();
    const own = { accountId: id, accountName: accountInformation.fullName, delegatedBy: username };
    this.ownAccount = [own];
    // The missing names become empty strings here, which lets the search call toLowerCase on each
    // of them without a check.
    this.acceptedManagedAccounts = this.inFirstOrder(
      inject(PartnerModel)
        .getCustomers()
        .map(({ accountId, accountName = '', delegatedBy = '' }) => ({ accountId, accountName, delegatedBy })),
    );
    // Coming back, the answers about the own account needn't be fetched afresh. The flag reaches
    // only its alarms and licences: the customers are asked about either way.
    const isBack = this.transition.forwardView() !== undefined;
    void this.queries.load(own, this.acceptedManagedAccounts, !isBack).then(() => this.sortByAnswers());
  }

  left(): void {
    // A search still waiting for its half second would otherwise be applied after the screen was
    // left.
    clearTimeout(this.typing);
    // With the queue cleared the load doesn't complete, so the sorting that follows it isn't run
    // for a screen that is gone.
    this.queries.end();
  }

  /** Those whose names contain what is searched for. */
  protected customersList(): readonly ManagedAccount[] {
    // The searched text is already in lower case, so only the name has to be lowered: "nor" finds
    // "Hotel Nord".
    const { acceptedManagedAccounts: all, searchedText } = this;
    return searchedText ? all.filter(({ accountName }) => accountName.toLowerCase().includes(searchedText)) : all;
  }

  /** Until the licences of all are known, there is only one order. */
  protected isLoading(): boolean {
    // A single customer without an answer is enough to keep this true. A failed question sets the
    // licence to null instead of leaving it unset.
    return this.acceptedManagedAccounts.some((customer) => getLicensesInfo(customer) === undefined);
  }

  /**
   * Each key press drops the timer of the one before. " No " becomes "no", has two characters and
   * is applied 500 ms after the last key; "n" is too short and shows all customers at once,
   * without waiting.
   */
  protected searchForCustomer(): void {
    clearTimeout(this.typing);
    const text = this.searchCustomerModels.trim().toLowerCase();
    if (text.length < SHORTEST_SEARCH) this.searchedText = '';
    else this.typing = setTimeout(() => (this.searchedText = text), TYPING_MS);
  }

  protected clearSearchInput(): void {
    this.searchCustomerModels = '';
    // Goes through the search so that a pending timer is stopped too; otherwise the old text would
    // come back after clearing.
    this.searchForCustomer();
  }

  protected presentSortModal(choices: TemplateRef<unknown>): void {
    this.clearSearchInput();
    // Starts from the order in force, so a choice that was made earlier but never applied is
    // forgotten.
    this.customersSortBy = this.partners.customersSortBy;
    void this.modals.showModal(choices, 'SORT');
  }

  protected resetSortingOnCustomers(): void {
    this.customersSortBy = this.partners.customersSortBy = this.NAME;
  }

  protected applySortingOnCustomers(): void {
    // Has to be stored before sorting, because the sort reads the order from the service and not
    // from the choice.
    this.partners.customersSortBy = this.customersSortBy;
    this.sort();
    void this.modals.closeModal();
  }

  /** The user looks at the account: what isn't known of it yet comes next. */
  protected loadCustomerInfo(account: ManagedAccount): void {
    this.queries.putFirst(account);
  }

  /** Without an id it's the partner's own account, which is loaded. */
  protected async redirectToManagedAccountDashboard(accountId?: string): Promise<void> {
    this.durations.maDashboardStartTime = Date.now();
    // When the session couldn't move, the user stays on this screen and may try again.
    if (accountId !== undefined && !(await this.enterCustomer(accountId))) return;
    this.transition.stateGo('app.dashboard', {}, { clearBackHistory: true, clearCacheViews: true });
  }

  /** Gives true once the session has moved. Until then the partner's own account is asked for nothing. */
  private async enterCustomer(accountId: string): Promise<boolean> {
    // Must come before the switch: a question that fails while the session moves is then kept to
    // be asked again, should the user stay.
    this.queries.pause();
    const enter = async () => {
      // Once the session has moved, there must be a screen to move to.
      await this.stage.load('app.dashboard');
      await this.accountSwitch.enterCustomer(accountId);
    };
    // Anything but undefined counts as success. The queries stay paused then, until leaving the
    // screen ends them.
    const hasMoved = (await this.messages.attempt('FETCHING_DATA', enter, 'CANNOT_FETCH_ERROR')) !== undefined;
    if (!hasMoved) this.queries.resume();
    return hasMoved;
  }

  /** By name until the licences are known. If they are sorted by something else, they stand as they were sorted last. */
  private inFirstOrder(customers: readonly ManagedAccount[]): ManagedAccount[] {
    const { customersSortBy, customersSortedList: ids } = this.partners;
    const byName = sortCustomers(customers, this.NAME);
    if (customersSortBy === this.NAME) return byName;
    // The rank is the place in the last sequence; a customer not in it ranks behind all others.
    // With ids b, a and customers a, b, c the ranks are a 1, b 0, c 2, which gives b, a, c.
    return inOrder(byName, ({ accountId }) => (ids.includes(accountId) ? ids.indexOf(accountId) : ids.length));
  }

  /** Only names have kept the rows in their places. */
  private sortByAnswers(): void {
    this.sort();
    // Sorted by anything else, rows may jump just as the user is about to tap one, and the tap
    // would land on another account.
    if (this.partners.customersSortBy !== this.NAME) ignoreTaps(this.customersCard().nativeElement);
  }

  private sort(): void {
    this.acceptedManagedAccounts = sortCustomers(this.acceptedManagedAccounts, this.partners.customersSortBy);
    // Remembers the sequence for the next time the screen is built, when the licences to sort by
    // aren't known yet.
    this.partners.customersSortedList = this.acceptedManagedAccounts.map(({ accountId }) => accountId);
  }
}
