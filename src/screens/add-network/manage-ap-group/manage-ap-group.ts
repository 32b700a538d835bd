import { Component, inject } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { VenuesModel } from '../../../models/venues-model';
import { WlansModel } from '../../../models/wlans-model';
import { attemptingChange, entityOfScreen } from '../../../navigation/entity-of-screen';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { ViewSlot } from '../../../navigation/view-slot';
import type { Phrase } from '../../../reference/text-key';
import { ApChoice, type ApGroupOptions, VenueApGroupSelection } from '../../../rules/networks/ap-choice';
import {
  type ApGroupsMapping,
  ApGroupsService,
  APS_NOT_ASSIGNED_TO_ANY_GROUP,
} from '../../../rules/networks/ap-groups-service';
import { fromTree } from '../../../tenant/from-tree';
import { ChoicePopup } from '../../../ui/popup-choices/choice-popup';
import { AddNetworkController } from '../add-network';

type RadioBand = ApGroupOptions['radio'];

export const RADIO_BANDS: Readonly<Record<RadioBand, Phrase>> = {
  both: { plain: '2.4 GHz / 5 GHz' },
  '2.4': { plain: '2.4 GHz' },
  '5': { plain: '5 GHz' },
};

/**
 * The frame in which the user says on which APs of a venue a network is on. It holds what was chosen. For a network that is made
 * or changed in the wizard nothing is sent: the way back hands the venue to the step with the venues.
 */
@Component({ selector: 'app-manage-ap-group', imports: [ViewSlot], template: '<app-view-slot />' })
export class ManageApGroupController extends State<'app.add-network.manage-ap-group'> implements ScreenPage {
  private readonly apGroups = inject(ApGroupsService);
  private readonly attemptChange = attemptingChange(() => this.view);
  private readonly messages = inject(MessageHandlingService);
  private readonly popup = inject(ChoicePopup);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  private readonly wlans = inject(WlansModel);

  readonly wizard = this.transition.isInWizard() ? inject(AddNetworkController) : undefined;
  private readonly networkId = this.wizard?.networkId ?? this.view.stateParams.network ?? '';
  private readonly venueId = this.view.stateParams.venue ?? '';
  readonly isFromNetworkList = this.view.stateParams.isFromNetworkList;

  /** The page is made anew for who comes back from what the header opens. */
  readonly choice = ((this.view.kept as { apChoice?: ApChoice }).apChoice ??= this.presentChoice());

  readonly subject = entityOfScreen(() => this.networkAndVenue(), { viewOfFrame: () => this.view });

  /** Why the network can't be on for all APs. */
  readonly allApsError = fromTree(() => {
    const { network, venue } = this.subject() ?? {};
    return network && venue && this.apGroups.getErrorActivatingMsgForRadioButtonIfNeeded(venue, network);
  });

  /** Those that can't be chosen say why. */
  readonly listOfApGroups = fromTree(() => {
    const { network, venue } = this.subject() ?? {};
    if (!network || !venue) return [];
    const groups: { id: string; name: Phrase }[] = [
      { id: APS_NOT_ASSIGNED_TO_ANY_GROUP, name: APS_NOT_ASSIGNED_TO_ANY_GROUP },
      ...venue.apGroups.apGroup.map(({ displayName, name }) => ({ id: name, name: { plain: displayName } })),
    ];
    return groups.map((group) => ({
      ...group,
      errorMsg: this.apGroups.getErrorActivatingMsgForApGroupIfNeeded(group.id, venue, network),
    }));
  });

  /** All APs stay chosen only as long as the network can be on for them. */
  get allApsOrApGroupsModel(): VenueApGroupSelection {
    return this.allApsError() ? VenueApGroupSelection.APS_BY_GROUPS : this.choice.selection;
  }

  chooseRadioBand(marked: RadioBand): Promise<RadioBand> {
    const choices = (['both', '2.4', '5'] as const).map((value) => ({ value, text: RADIO_BANDS[value] }));
    return this.popup.choose('RADIO_BANDS', choices, marked);
  }

  entered(): void {
    const { transition, wizard } = this;
    if (!wizard) return;
    transition.canTransit = false;
    transition.confirmPopUpCallBack = (stateName, stateParams, options) => {
      // From a venue that somebody has deleted meanwhile, the way back has nothing to hand over.
      if (stateName === 'app.add-network.select-venues' && this.venues.getOne(this.venueId)) {
        const mapping = this.chosenMapping();
        if (!mapping) return;
        wizard.venues.chooseAps(this.venueId, this.choice, mapping);
        stateParams['activateParam'] = this.venueId;
      }
      transition.stateGoThroughLock(stateName, stateParams, options);
    };
  }

  async save(): Promise<void> {
    const { choice } = this;
    const mapping = this.chosenMapping();
    if (!mapping) return;
    const chosen = choice.wasOn ? (present: ApGroupsMapping) => choice.onTopOf(present, mapping) : mapping;
    const send = () => this.apGroups.updateNetworkOnApGroup(this.networkId, this.venueId, chosen);
    if (await this.attemptChange('SAVING_AP_GROUP', send, 'ERROR_AP_GROUP')) this.transition.goBack();
  }

  /** Undefined where nothing can be made of the choice: the user is told why. */
  private chosenMapping() {
    const isForAllAps = this.allApsOrApGroupsModel === VenueApGroupSelection.ALL_APS;
    const chosen = this.listOfApGroups().filter(({ id }) => this.choice.groups.has(id));
    const refused = chosen.find(({ errorMsg }) => errorMsg);
    if (!isForAllAps && (refused || chosen.length === 0)) {
      void this.messages.showPopup({ body: refused?.errorMsg || 'PLEASE_SELECT_AT_LEAST_ONE_GROUP' });
      return undefined;
    }
    return isForAllAps ? this.choice.onAllAps() : this.choice.onGroups(chosen.map(({ id }) => id));
  }

  /** As the tenant has them now: somebody else may have deleted one of them, or turned the network off there. */
  private networkAndVenue() {
    const names = this.wizard ? this.enteredNames(this.wizard) : this.wlans.getOne(this.networkId);
    const venue = this.venues.getOne(this.venueId);
    if (!names || !venue || (!this.wizard && this.choice.wasOn && !this.isOn())) return undefined;
    const { displayName, ssid } = names;
    return { network: { displayName, networkId: this.networkId, ssid }, venue };
  }

  private enteredNames({ draft }: AddNetworkController) {
    return { displayName: draft.names.selectedNetworkName, ssid: draft.names.selectedNetworkSsid };
  }

  private presentChoice(): ApChoice {
    return (
      this.wizard?.venues.choiceAt(this.venueId) ??
      new ApChoice(this.apGroups.presentMapping(this.networkId, this.venueId), this.isOn())
    );
  }

  private isOn(): boolean {
    return this.venues.isAssigned(this.venueId, this.networkId);
  }
}
