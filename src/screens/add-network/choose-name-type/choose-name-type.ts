/*
 * Starts the draft of a new network and asks for its name and type. For a new network the
 * constructor begins the draft, folds a specific portal kind into the one collective portal choice
 * and initialises the draft, in this order; for an edited one it leaves the draft alone. It then
 * loads later screens ahead and tracks how the user came in. click() leads on only if the wizard
 * doesn't know the name yet.
 */
import { Component, inject, type TemplateRef, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { isNetworkName } from '../../../models/wlans-model';
import type { ScreenName } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { NetworkType } from '../../../reference/network-type';
import { CAPTIVE_PORTAL_MULTI_TYPES } from '../../../rules/add-network/network-draft';
import { prettyNetworkTypeHashMap } from '../../../rules/networks/network-type-names';
import { AnalyticsService } from '../../../session/analytics-service';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { AddNetworkController } from '../add-network';
import { KindChoices, type NetworkKind } from '../kind-choices/kind-choices';
import { stepsOf } from '../steps';

/** The most common ones: nobody waits for their files while the network is being made. */
const NEXT_SCREENS: readonly ScreenName[] = [
  ...stepsOf(NetworkType.PreSharedKey).map(({ stateName }) => stateName),
  'app.add-network.manage-ap-group.ap-groups-selection',
];

/** The first step to a network: its name and its type. For an edited network the type stands. */
@Component({
  selector: 'app-add-network-choose-name-type',
  imports: [
    FieldLabel,
    FieldQxController,
    FormsModule,
    IonButton,
    IonContent,
    IonInput,
    IonTextarea,
    KeyboardHelper,
    KindChoices,
    TranslatePipe,
  ],
  templateUrl: './choose-name-type.html',
  styleUrl: './choose-name-type.css',
})
export class AddNetworkChooseNameTypeController extends State<'app.add-network.choose-name-type'> {
  protected readonly maxDescLength = 180;
  /**
   * The portal entry carries a collective value instead of a NetworkType, because which portal
   * kind it becomes is asked in a step of its own.
   */
  protected readonly networks: readonly NetworkKind[] = [
    { networkType: NetworkType.PreSharedKey, radioTitle: 'PRE_SHARED_KEY_PSK', desc: 'PRESHARED_DESC' },
    { networkType: NetworkType.AAAServer, radioTitle: 'REMOTE_AAA_802_1_X', desc: 'REMOTE_AAA_DESC' },
    { networkType: CAPTIVE_PORTAL_MULTI_TYPES, radioTitle: 'CAPTIVE_PORTAL', desc: 'CAPTIVE_PORTAL_DESC' },
    { networkType: NetworkType.Open, radioTitle: 'OPEN_NETWORK', desc: 'OPEN_DESC' },
  ];
  protected readonly isNetworkName = isNetworkName;
  protected readonly typeNames = prettyNetworkTypeHashMap;
  protected readonly wizard = inject(AddNetworkController);
  protected readonly draft = this.wizard.draft;
  /**
   * Exists only once the view has been rendered, so it may be read in a click handler but not in
   * the constructor.
   */
  private readonly openDescription = viewChild.required<TemplateRef<unknown>>('openDescription');

  constructor() {
    super();
    if (!this.wizard.isEditMode) {
      // The draft field was read before this call, so begin has to work on that same draft for the
      // lines below to reach the right one.
      this.wizard.begin(false);
      // The list here has no row for a single portal kind. With GuestSelfSignup, for example, no
      // radio button would be marked.
      if (this.draft.isPortalGuestNetwork()) this.draft.selectedNetworkType = CAPTIVE_PORTAL_MULTI_TYPES;
      this.draft.initVariables();
    }
    const transition = inject(TransitionService);
    transition.loadAhead(NEXT_SCREENS);
    // With a forward view the user has been further on already and is coming back, which doesn't
    // count as another way in.
    if (transition.forwardView()) return;
    inject(AnalyticsService).trackWayIn('Add Network', this.view.stateParams.fromRightMenu);
  }

  protected click(): void {
    const { selectedNetworkName } = this.draft.names;
    if (this.wizard.isNetworkNameExist(selectedNetworkName)) this.wizard.tell('DISPLAY_NAME_ALREADY_EXISTS');
    else void this.wizard.goToNextStep();
  }

  /**
   * Only the open network is explained by a template of this screen; the other kinds pass the key
   * of their text.
   */
  protected showHelpPopUp({ desc, networkType, radioTitle }: NetworkKind): void {
    this.wizard.showHelpPopUp(radioTitle, networkType === NetworkType.Open ? this.openDescription() : desc);
  }
}
