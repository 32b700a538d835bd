/*
 * Changes the VLAN and the radio band of a network for one AP group, named by the screen's
 * parameters. The options come from the choice kept by the surrounding ManageApGroupController,
 * and each change is written into that object once its popup has closed. The group itself is
 * looked up only for the header title.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { type ApGroupOptions, DEFAULT_OPTIONS } from '../../../rules/networks/ap-choice';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { ManageApGroupController, RADIO_BANDS } from './manage-ap-group';
import { VlanField } from './vlan-field';

/** The VLAN and the radios of a network on the APs of a group. */
@Component({
  selector: 'app-ap-group-options',
  imports: [FieldQxController, IonContent],
  templateUrl: './ap-group-options.html',
})
export class ApGroupOptionsController extends State<'app.add-network.manage-ap-group.ap-group-options'> {
  protected readonly RADIO_BANDS = RADIO_BANDS;
  private readonly frame = inject(ManageApGroupController);
  private readonly messages = inject(MessageHandlingService);
  private readonly texts = inject(Texts);

  private readonly id = this.view.stateParams.apGroup;
  private readonly apGroup = entityOfScreen(() => this.frame.listOfApGroups().find(({ id }) => id === this.id));
  /**
   * An entry of the map is used as it is, so edits reach the frame's choice without a save step. A
   * group without an entry gets a copy, as edits would otherwise alter the defaults for every
   * group.
   */
  protected readonly options: ApGroupOptions = this.frame.choice.groups.get(this.id ?? '') ?? { ...DEFAULT_OPTIONS };

  constructor() {
    super();
    this.setHeaderTitle(() => this.apGroup()?.name ?? { plain: '' });
  }

  protected async changeVlan(): Promise<void> {
    const { vlan } = this.options;
    // The popup's field and its buttons share this object: the field writes the text, and SAVE
    // reads it when pressed. A VLAN of 20 starts as '20', the default one as a word.
    const edited = { vlan: vlan === DEFAULT_OPTIONS.vlan ? this.texts.translate('DEFAULT_VLAN') : String(vlan) };
    const saved = await this.messages.showPopup({
      title: 'VLAN',
      body: { component: VlanField, inputs: { edited } },
      buttons: [
        { text: 'CANCEL' },
        { text: 'SAVE', handler: () => parseInt(edited.vlan), isDisabled: () => !edited.vlan },
      ],
    });
    // Without a saved number the VLAN stays as it was. The ?? operator falls back for null and
    // undefined only, not for 0.
    this.options.vlan = saved ?? vlan;
  }

  protected async changeRadioBand(): Promise<void> {
    this.options.radio = await this.frame.chooseRadioBand(this.options.radio);
  }
}
