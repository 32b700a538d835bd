/*
 * Wizard step that edits the passphrase and security protocol directly in the wizard's draft, so
 * there is nothing to copy back when the step is left. For a new network the key starts afresh
 * whenever the page is constructed, while an edited network keeps what the draft holds. The
 * protocol is picked in a popup that works on a copy.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import type { Phrase } from '../../../reference/text-key';
import { PreSharedKey } from '../../../rules/add-network/pre-shared-key';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { SecretField } from '../../../ui/secret-field/secret-field';
import { AddNetworkController } from '../add-network';
import { StepFooter } from '../step-footer/step-footer';
import { SecurityProtocols } from './security-protocols';

/** The passphrase of a network, and the protocol that secures it. */
@Component({
  selector: 'app-add-network-preshared-type',
  imports: [FieldQxController, IonContent, SecretField, StepFooter, TranslatePipe],
  templateUrl: './preshared-type.html',
  styleUrl: './preshared-type.css',
})
export class AddNetworkPresharedTypeController extends State<'app.add-network.preshared-type'> {
  protected readonly wizard = inject(AddNetworkController);
  protected readonly key = this.wizard.draft.preSharedKey;
  protected isPasswordShown = false;
  private readonly messages = inject(MessageHandlingService);
  private readonly texts = inject(Texts);

  constructor() {
    super();
    // The fields are copied into the existing object instead of replacing it, so `key` and the
    // draft go on sharing one object.
    if (!this.wizard.isEditMode) Object.assign(this.key, new PreSharedKey());
  }

  protected getSelectedSecurityName(): Phrase {
    // The part before the hyphen is shown: WPA2-Personal becomes WPA2 with the recommendation in
    // brackets, WPA-Personal becomes WPA, and WEP has no hyphen and stays whole.
    const name = this.key.selectedProtocolType.split('-')[0]!;
    return { plain: name === 'WPA2' ? `${name} (${this.texts.translate('RECOMMENDED')})` : name };
  }

  protected generateHexKey(): void {
    this.key.generateHexKey();
    // The user hasn't typed this key and can only learn it by seeing it.
    this.isPasswordShown = true;
  }

  protected async enableProtocolSelection(): Promise<void> {
    // The popup changes this object on every tap, so the key itself is touched only after the user
    // confirms.
    const edited = { protocol: this.key.selectedProtocolType };
    const isChosen = await this.messages.isConfirmed({
      title: 'SECURITY_PROTOCOL',
      body: { component: SecurityProtocols, inputs: { edited } },
    });
    if (isChosen) this.key.selectedProtocolType = edited.protocol;
  }
}
