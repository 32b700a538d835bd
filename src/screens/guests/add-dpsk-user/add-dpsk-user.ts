/*
 * Collects a device's data and a network, asks the service for a passphrase and shows the result.
 * The list of networks and the user's choice together give the selected network, from which the
 * displayed passphrase settings follow. A request first tries to create; if the service answers
 * that the device has a passphrase already, the user is asked, and the same order is sent once
 * more to replace it. Only success shows the new user and then leaves the screen.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { DpsksModel } from '../../../models/dpsks-model';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { WlanDpskModel } from '../../../models/wlan-dpsk-model';
import { TransitionDirection } from '../../../navigation/slot-stage';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { inOrder } from '../../../reference/in-order';
import { type DpskUserForm, dpskUserOrder, isDpskUserForm } from '../../../rules/guests/dpsk-user';
import { fromTree } from '../../../tenant/from-tree';
import type { DpskUser, DpskUserOrder } from '../../../tenant/operations/dpsk-operations';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { IntegerInputController } from '../../../ui/integer-input/integer-input';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { ChoicePopup } from '../../../ui/popup-choices/choice-popup';
import { SecretField } from '../../../ui/secret-field/secret-field';
import { NewDpskUser } from './new-dpsk-user';

/** What the service says where the device has a passphrase already. */
const HAS_PASSPHRASE = 1046;

/** Gives a device a passphrase of its own. */
@Component({
  selector: 'app-add-dpsk-user',
  imports: [
    FieldLabel,
    FieldQxController,
    FormsModule,
    IntegerInputController,
    IonButton,
    IonContent,
    IonInput,
    KeyboardHelper,
    SecretField,
    TranslatePipe,
  ],
  templateUrl: './add-dpsk-user.html',
  styleUrl: './add-dpsk-user.css',
})
export class AddDpskUserController extends State<'app.add-dpsk-user'> {
  protected readonly dpskUserObject: DpskUserForm = { macAddress: '', passphrase: '', userName: '', vlanId: '' };
  protected readonly transition = inject(TransitionService);
  private readonly dpsks = inject(DpsksModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworkProfileModel);
  private readonly newUser = inject(NewDpskUser);
  private readonly popup = inject(ChoicePopup);
  private readonly services = inject(WlanDpskModel);

  /**
   * The value is the WLAN's own name, by which it is looked up and ordered; what the user reads,
   * and what the list is sorted by, is the display name of its service.
   */
  protected readonly dpskDropDownList = fromTree(() => {
    const networks = this.networks.getDpskWlans();
    return inOrder(
      networks.map(({ name, wlanService }) => ({ name: wlanService!.displayName, value: name })),
      ({ name }) => name,
    );
  });
  /**
   * Holds a WLAN name, not the network itself, so that selectedNetwork finds the current entry
   * after the list changes. Empty until something is chosen.
   */
  private readonly chosenNetwork = signal('');
  /** The only one needs no choice. */
  protected readonly selectedNetwork = computed(() => {
    const networks = this.dpskDropDownList();
    // With several networks the result is undefined until one is chosen, and again when the chosen
    // one drops out of the list.
    return networks.length === 1 ? networks[0] : networks.find(({ value }) => value === this.chosenNetwork());
  });
  /** How the service makes passphrases for the network. */
  protected readonly passphraseSettings = fromTree(() => {
    // Without a selected network the lookup runs with an empty name. Where no service is found
    // there are no settings at all, rather than a set of empty ones.
    const service = this.services.getOne(this.selectedNetwork()?.value ?? '');
    if (!service) return undefined;
    const format = nameOf(service.passphraseFormat, this.services.getDpskPassphraseFormats());
    const expiration = nameOf(service.passphraseExpiration, this.services.getDpskPassphraseExpirations());
    return { format, length: service.passphraseLength ?? '', expiration };
  });

  constructor() {
    super();
    this.setHeaderTitle('GENERATE_PASSPHRASE');
  }

  protected async dpskNetworkListPopup(): Promise<void> {
    const choices = this.dpskDropDownList().map(({ name, value }) => ({ value, text: { plain: name } }));
    // The mark also falls on a sole network, which is selected without ever having been chosen.
    const marked = this.selectedNetwork()?.value ?? '';
    this.chosenNetwork.set(await this.popup.choose('SELECT_NETWORK', choices, marked));
  }

  protected canCreatePassphrase(): boolean {
    // Has to hold before createDPSKUser() is called without an order, because the default order
    // takes the selected network for granted.
    return this.selectedNetwork() !== undefined && isDpskUserForm(this.dpskUserObject);
  }

  /** A passphrase that the device has is replaced only when the user has said so, and only by this one request. */
  protected async createDPSKUser(
    isUpdating = false,
    order = dpskUserOrder(this.dpskUserObject, this.selectedNetwork()!.value),
  ): Promise<void> {
    // The order is made once, when the first request starts, and handed through to the second. So
    // the replacement is for the very device the user was asked about, even if the form has
    // changed meanwhile.
    const regenerateStrategy = isUpdating ? 'force-update' : 'try-create';
    const sent = await this.messages.attempt(isUpdating ? 'UPDATING_PASSPHRASE' : 'ADDING_DPSK_USER', () =>
      this.dpsks.addDpsk([{ ...order, regenerateStrategy }]),
    );
    // One order is sent, so the first entry of the answer is the one that belongs to it. If the
    // attempt gave nothing, the form stays as it is.
    if (sent) await this.handleCreationDpskUserResult(sent.result[0]!, order);
  }

  private async handleCreationDpskUserResult(user: DpskUser, order: DpskUserOrder): Promise<void> {
    // A request that went through can still carry an error for its user, so the message decides,
    // and the code is looked at only when there is one.
    if (user.errMsg === undefined) {
      // Waited for, so that the screen is left only after the user has closed the popup with the
      // passphrase.
      await this.newUser.show(user);
      this.transition.goBack(-1, TransitionDirection.LEFT);
    } else if (user.errCode !== HAS_PASSPHRASE) {
      await this.messages.showPopup({ title: 'DPSK_PASSPHRASE_CREATION_ERROR', body: { plain: user.errMsg } });
    } else if (await this.shallPassphraseBeReplaced()) {
      // Runs the whole path again with isUpdating set, so a failure of the replacement is told in
      // the same way. If the user declines, nothing is sent and the form stays open.
      await this.createDPSKUser(true, order);
    }
  }

  private shallPassphraseBeReplaced(): Promise<boolean> {
    const body = 'THE_SPECIFIED_MAC_ADDRESS_HAS_ALREADY_AN_ATTACHED_PASSPHRASE';
    return this.messages.isConfirmed({ title: 'MAC_ADDRESS_ALREADY_EXISTS', body }, 'REPLACE_PASSPHRASE');
  }
}

/**
 * Turns a stored value into its readable name. A value that the list doesn't know is shown as it
 * is, and a missing one counts as empty text.
 */
function nameOf(value = '', names: readonly { name: string; value: string }[]): string {
  return names.find((candidate) => candidate.value === value)?.name ?? value;
}
