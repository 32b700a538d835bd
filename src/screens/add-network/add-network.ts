import { Component, DestroyRef, inject, Injector, runInInjectionContext, type TemplateRef } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AccessNetworkProfileModel } from '../../models/access-network-profile-model';
import { AdministratorModel } from '../../models/administrator-model';
import { SSIDValidationService } from '../../models/ssid-validation-service';
import { WlansModel } from '../../models/wlans-model';
import { leadingBack } from '../../navigation/entity-of-screen';
import type { ScreenName, ScreenPage } from '../../navigation/screen';
import { State } from '../../navigation/state';
import { TransitionService } from '../../navigation/transition-service';
import { UnsavedChanges } from '../../navigation/unsaved-changes';
import { ViewSlot } from '../../navigation/view-slot';
import { whenTenantIsReloaded } from '../../navigation/when-tenant-is-reloaded';
import { NetworkType } from '../../reference/network-type';
import type { Phrase, TextKey } from '../../reference/text-key';
import { EditedNetwork } from '../../rules/add-network/edited-network';
import { LTE, NetworkDraft } from '../../rules/add-network/network-draft';
import type { NetworkAtVenues } from '../../rules/add-network/network-at-venues';
import { SubmitChain } from '../../rules/add-network/submit-chain';
import { CommonService } from '../../rules/common-service';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { DataStore } from '../../tenant/data-store';
import { DurationCalculationService } from '../../tenant/duration-calculation-service';
import { fromTree } from '../../tenant/from-tree';
import { KeyboardHelper } from '../../ui/keyboard-helper/keyboard-helper';
import { StatusMark } from '../../ui/status-mark/status-mark';
import { AddNetworkHeaderController } from './add-network-header/add-network-header';
import { RadiusCheck } from './radius-check';
import { type Step, stepsOf, tabsOf } from './steps';

const WIZARD = 'app.add-network.';
const VENUES = 'app.add-network.select-venues';
const APS_OF_A_VENUE = 'app.add-network.manage-ap-group';
const TERMS = 'app.add-network.terms-and-conditions';
const ADVANCED = 'app.add-network.advanced_settings';
const SERVERS = 'app.add-network.remote-aaa-type';

/**
 * The frame in which the user makes a network step by step, or changes one on tabs. It holds what was entered, and has it
 * sent. The choice of a venue's APs stands in it, too, where it is opened from elsewhere: then the frame only waits.
 */
@Component({
  selector: 'app-add-network',
  imports: [AddNetworkHeaderController, IonButton, KeyboardHelper, StatusMark, TranslatePipe, ViewSlot],
  templateUrl: './add-network.html',
  styles: 'app-status-mark { margin-inline-end: 4px; vertical-align: -3px; }',
})
export class AddNetworkController extends State<'app.add-network'> implements ScreenPage {
  private readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  private readonly common = inject(CommonService);
  private readonly durations = inject(DurationCalculationService);
  private readonly injector = inject(Injector);
  private readonly leadBack = leadingBack(() => this.view);
  private readonly messages = inject(MessageHandlingService);
  private readonly profiles = inject(AccessNetworkProfileModel);
  private readonly radiusCheck = inject(RadiusCheck);
  private readonly ssids = inject(SSIDValidationService);
  private readonly store = inject(DataStore);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly session = this.timeouts.currentSession;
  private readonly transition = inject(TransitionService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  private readonly wlans = inject(WlansModel);

  private readonly id = this.view.stateParams.id ?? '';
  readonly isEditMode = this.view.stateParams.isEditMode ?? false;
  /** An edited network as the tenant has it. */
  private readonly network = fromTree(() => this.wlans.getOne(this.id));
  private readonly edited = this.isEditMode
    ? new EditedNetwork(this.id, this.view.stateParams.type as NetworkType)
    : undefined;
  draft = this.edited?.draft ?? new NetworkDraft();
  /** The draft as it began. */
  untouched = this.edited?.stored ?? new NetworkDraft();
  private chain = new SubmitChain(this.draft, this.edited);
  protected readonly tabs = tabsOf(this.draft.selectedNetworkType);

  constructor() {
    super();
    whenTenantIsReloaded(
      () => {
        if (this.areTabsShown() && !this.network()) void this.leadBack('ITEM_NOT_FOUND');
      },
      () => this.view,
    );
    inject(DestroyRef).onDestroy(() => this.loadAfterFailure());
  }

  entered(): void {
    const { stateName } = this.view;
    if (this.isReadOnlyMode) {
      this.transition.stateGo('app.dashboard', {}, { clearBackHistory: true });
      return;
    }
    if (stateName.startsWith(APS_OF_A_VENUE)) {
      if (!this.transition.isInWizard()) this.startAnew();
      return;
    }
    if (stateName === TERMS) {
      // The screen asks for itself: from there it only goes back.
      this.setHeaderTitle('TERMS_AND_CONDITIONS');
      return;
    }
    const storedName = this.untouched.names.selectedNetworkName;
    if (this.isEditMode) this.setHeaderTitle(() => ({ plain: this.network()?.displayName ?? storedName }));
    else this.setHeaderTitle(stateName === ADVANCED ? 'ADVANCED_SETTINGS' : 'ADD_NETWORK');
    // The choice of a venue's APs is a part of the step with the venues. Behind others stands one that was opened from a list.
    const isStep = (next: ScreenName) =>
      next.startsWith(WIZARD) && (stateName === VENUES || !next.startsWith(APS_OF_A_VENUE));
    const isChanged = () => textOf(this.draft) !== textOf(this.untouched);
    this.unsavedChanges.askBeforeLeaving(
      (next) => (isStep(next) ? !this.areAdvancedSettingsValid() : isChanged()),
      async (next) => {
        if (isStep(next)) {
          this.tellAdvancedSettings();
          return false;
        }
        return this.unsavedChanges.mayFlowBeDiscarded();
      },
    );
  }

  /** The key of the network, once it has one: what looks at other networks has to leave it out. */
  get networkId(): string | undefined {
    return this.chain.networkId;
  }

  get venues(): NetworkAtVenues {
    return this.chain.venues;
  }

  /** Each way to a new network says so at its first step: the frame may have stood before, around the choice of APs. */
  begin(isLte: boolean): void {
    for (const draft of [this.draft, this.untouched]) {
      if (draft.isLte !== isLte) draft.selectedNetworkType = isLte ? LTE : NetworkType.PreSharedKey;
    }
  }

  async goToNextStep(): Promise<void> {
    const { stateName } = this.view;
    const steps = stepsOf(this.draft.selectedNetworkType);
    const next = steps[steps.findIndex((step) => step.stateName === stateName) + 1]!;
    if (stateName !== SERVERS || (await this.areServersSettled())) this.click(next.stateName);
  }

  /** Another screen of the wizard, or the end: "create" has the network made. */
  click(target: ScreenName | 'create'): void {
    if (target === 'create') {
      void this.submit();
      return;
    }
    this.chain.isNewRequest = true;
    this.transition.stateGo(target);
  }

  /** Whether another network has this name. LTE networks don't count. */
  isNetworkNameExist(displayName: string): boolean {
    return this.profiles.getAll().some((other) => other.displayName === displayName && other.name !== this.networkId);
  }

  tell(problem: TextKey, title?: TextKey): void {
    void this.messages.showPopup({ title, body: problem });
  }

  showHelpPopUp(title: TextKey, body: TextKey | TemplateRef<unknown>): void {
    void this.messages.showPopup({ title, body, buttons: [{ text: 'GOT_IT' }] });
  }

  /** Where the step on screen stands on the way to a new Wi-Fi network. Some screens are no steps. */
  protected steps(): readonly Step[] | undefined {
    const { stateName } = this.view;
    if (this.isEditMode || this.draft.isLte) return undefined;
    const steps = stepsOf(this.draft.selectedNetworkType);
    return steps.some((step) => step.stateName === stateName) ? steps : undefined;
  }

  /** What a tab opens has the whole screen. */
  protected areTabsShown(): boolean {
    const { stateName } = this.view;
    return this.isEditMode && !stateName.startsWith(APS_OF_A_VENUE) && stateName !== TERMS;
  }

  protected selectTab({ stateName }: Step, tab: HTMLElement): void {
    tab.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'center' });
    this.transition.stateGo(stateName);
  }

  /** Whether something on the tab was changed into what can't be. */
  protected isRefused({ isValid }: Step): boolean {
    return isValid?.(this.draft, this.untouched) === false;
  }

  protected canSave(): boolean {
    return !this.tabs.some((tab) => this.isRefused(tab));
  }

  protected async cancelEditMode(): Promise<void> {
    if (await this.unsavedChanges.mayFlowBeDiscarded()) this.leave();
  }

  protected async saveEditMode(): Promise<void> {
    if (!this.areAdvancedSettingsValid()) {
      this.tellAdvancedSettings();
      return;
    }
    if (!this.draft.page.isComplete()) {
      this.tell('FILL_ALL_THE_REQUIRED_INFORMATION');
      return;
    }
    const isThere = await this.messages.attempt('CHECKING', () => this.edited!.load());
    if (!isThere) return;
    const problem = this.problemOfNames();
    if (!isThere.result) await this.leadBack('ITEM_NOT_FOUND');
    else if (problem) this.tell(problem);
    else if (await this.areServersSettled()) await this.submit();
  }

  /** They can be wrong only while their screen stands: nothing of the wizard but its end leads from it then. */
  areAdvancedSettingsValid(): boolean {
    return this.draft.areAdvancedSettingsValid(this.untouched);
  }

  private tellAdvancedSettings(): void {
    const hasPortal = this.draft.isPortalGuestNetwork();
    this.tell(hasPortal ? 'INVALID_VALUE_FOR_VLAN_OR_GRACE_PERIOD' : 'INVALID_VALUE_FOR_VLAN', 'INVALID_VALUE');
  }

  /** A name that is as it was may be that of another network. */
  private problemOfNames(): TextKey | undefined {
    const { selectedNetworkName, selectedNetworkSsid } = this.draft.names;
    const { names } = this.untouched;
    if (selectedNetworkName !== names.selectedNetworkName && this.isNetworkNameExist(selectedNetworkName))
      return 'DISPLAY_NAME_ALREADY_EXISTS';
    const isSsidTaken = this.ssids.getUsedSSID(this.id, this.venues.chosen()).includes(selectedNetworkSsid);
    return selectedNetworkSsid !== names.selectedNetworkSsid && isSsidTaken
      ? 'SSID_IS_ALREADY_ACTIVATED_IN_A_VENUE_OR_AP_GROUP'
      : undefined;
  }

  private async areServersSettled(): Promise<boolean> {
    const { draft, edited } = this;
    if (draft.selectedNetworkType !== NetworkType.AAAServer) return true;
    return this.radiusCheck.checkServerSettings(this.chain, draft.servers, edited?.stored.servers);
  }

  private async submit(): Promise<void> {
    const start = Date.now();
    if (this.draft.selectedNetworkType === NetworkType.AAAServer) {
      this.common.hasAddedNetworkContainsAuthOrAccService = true;
    }
    const text = (currentStep = 1, totalSteps = 1): Phrase =>
      this.draft.isLte
        ? 'CREATING_LTE_NETWORK'
        : { key: this.isEditMode ? 'UPDATING_NETWORK' : 'CREATING_NETWORK', values: { currentStep, totalSteps } };
    const submitted = await this.messages.attempt(
      text(),
      (tell) => this.chain.submit((...progress) => tell(text(...progress))),
      (error) => this.chain.textOf(error),
    );
    if (!submitted) return;
    this.durations.durationForMaLoginAndAddingItems(start, 'adding item', 'addNetwork');
    await this.messages.showPopup({
      body: this.isEditMode ? 'NETWORK_UPDATED_SUCCESSFULLY' : 'NETWORK_ADDED_SUCCESSFULLY',
    });
    this.leave();
  }

  /** Who has given up a new network may be back at the choice of APs from which it was begun: the frame is still there. */
  private startAnew(): void {
    this.loadAfterFailure();
    this.draft = new NetworkDraft();
    this.untouched = new NetworkDraft();
    this.chain = runInInjectionContext(this.injector, () => new SubmitChain(this.draft));
  }

  /** Who gives up after a failed try sees what it has left: the service may have made more than it could tell. */
  private loadAfterFailure(): void {
    // The next session, which may have begun by then, has a load of its own.
    const isInSession = this.session === this.timeouts.currentSession;
    if (isInSession && this.chain.isUnfinished) void this.store.refreshData().catch(() => undefined);
  }

  /** To where the wizard was opened. */
  private leave(): void {
    this.transition.goBackToFirstUnmatchedViewName('app.add-network');
  }
}

function textOf(draft: NetworkDraft): string {
  return JSON.stringify(draft, (_, value: unknown) =>
    value instanceof Map ? [...(value as Map<string, unknown>)] : value,
  );
}
