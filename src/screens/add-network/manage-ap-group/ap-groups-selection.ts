/*
 * Screen for choosing where a network is on at one venue: on all APs with one radio band, or on
 * checked AP groups. The page holds no choice of its own. It writes to the `choice` of the
 * surrounding ManageApGroupController, which later turns it into a mapping to save or to hand to
 * the wizard. Beside that it keeps a list of unchecked groups in ApGroupsService, which is emptied
 * in `left()`. The options of a single group are edited on a further screen, which gets the same
 * choice object.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { DEFAULT_OPTIONS, VenueApGroupSelection } from '../../../rules/networks/ap-choice';
import { ApGroupsService } from '../../../rules/networks/ap-groups-service';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { ChoiceKeys } from '../../../ui/choice-keys/choice-keys';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { FormMessage } from '../../../ui/form-message/form-message';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { NextRows } from '../../../ui/next-rows/next-rows';
import { ManageApGroupController, RADIO_BANDS } from './manage-ap-group';

/** Turns a network on for all APs of a venue, or for some groups of them. */
@Component({
  selector: 'app-ap-groups-selection',
  imports: [
    BoldText,
    ChoiceKeys,
    FieldQxController,
    FormMessage,
    IconButton,
    IonButton,
    IonCheckbox,
    IonContent,
    IonRadio,
    IonRadioGroup,
    KeepScroll,
    NextRows,
    TranslatePipe,
  ],
  templateUrl: './ap-groups-selection.html',
  styleUrl: './ap-groups-selection.css',
})
export class ApGroupsSelectionController
  extends State<'app.add-network.manage-ap-group.ap-groups-selection'>
  implements ScreenPage
{
  protected readonly DEFAULT_OPTIONS = DEFAULT_OPTIONS;
  protected readonly RADIO_BANDS = RADIO_BANDS;
  protected readonly VenueApGroupSelection = VenueApGroupSelection;
  protected readonly frame = inject(ManageApGroupController);
  protected readonly transition = inject(TransitionService);
  private readonly apGroups = inject(ApGroupsService);

  constructor() {
    super();
    // Coming from the list of networks the title is the venue, otherwise the network. It is empty
    // while the frame has no subject, which is so once the venue is gone.
    this.setHeaderTitle(() => {
      const { network, venue } = this.frame.subject() ?? {};
      return { plain: (this.frame.isFromNetworkList ? venue : network)?.displayName ?? '' };
    });
  }

  left(): void {
    this.apGroups.unselectedApGroups.set([]);
  }

  /**
   * Each switch between all APs and groups puts the band for all APs back to the default, so a
   * band picked earlier doesn't survive going to groups and back.
   */
  protected assignAllApsOrApGroupsModelValue(selection: VenueApGroupSelection): void {
    this.frame.choice.selection = selection;
    this.frame.choice.allApsRadio = DEFAULT_OPTIONS.radio;
  }

  protected async changeAllApsRadio(): Promise<void> {
    const { choice } = this.frame;
    // The assignment waits for the popup. If its promise rejects, the old band stays.
    choice.allApsRadio = await this.frame.chooseRadioBand(choice.allApsRadio);
  }

  protected apGroupSelectionChangedCallback(id: string, isChecked: boolean): void {
    if (isChecked) this.frame.choice.check(id);
    else this.frame.choice.groups.delete(id);
    // The id is taken out before it may be added, so it is in the list at most once. With a and b
    // unchecked, checking a leaves b, and unchecking b again still leaves b alone.
    this.apGroups.unselectedApGroups.update((groups) => {
      const others = groups.filter((group) => group.id !== id);
      return isChecked ? others : [...others, { id }];
    });
  }

  protected navigateToApGroupOptionsState(apGroup: string): void {
    // The frame looks for `apChoice` among what was kept before it builds a choice from the stored
    // mapping, so unsaved checks must travel under this very key.
    const kept = { apChoice: this.frame.choice };
    this.transition.stateGo('app.add-network.manage-ap-group.ap-group-options', { apGroup }, { kept });
  }
}
