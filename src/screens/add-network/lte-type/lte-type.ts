/*
 * Gathers the name and the LTE settings of a network on a single screen. The constructor begins
 * the wizard's draft, and the template then works on two parts of it, the names and the LTE
 * values, with checks for PLMN IDs, MMEs and security gateways at hand. The two callbacks switch
 * the security gateway on and off in the same draft.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { isMme, isPlmnId, isSecurityGateway } from '../../../rules/add-network/lte-values';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';
import { AddNetworkController } from '../add-network';
import { AddressFields } from './address-fields';

/** All that an LTE network needs, in one step. */
@Component({
  selector: 'app-add-network-lte-type',
  imports: [
    AddressFields,
    FieldLabel,
    FormsModule,
    IonButton,
    IonContent,
    IonInput,
    KeyboardHelper,
    ToggleBtnCellController,
    TranslatePipe,
  ],
  templateUrl: './lte-type.html',
  styles: `
    app-toggle-btn-cell {
      font-weight: 700;
    }

    .gateways {
      padding: 4px var(--vc-pad) var(--vc-pad);
    }
  `,
})
export class AddNetworkLteTypeController extends State<'app.add-network.lte-type'> {
  protected readonly isMme = isMme;
  protected readonly isPlmnId = isPlmnId;
  protected readonly isSecurityGateway = isSecurityGateway;
  protected readonly wizard = inject(AddNetworkController);
  protected readonly names = this.wizard.draft.names;
  protected readonly lte = this.wizard.draft.lte;

  constructor() {
    super();
    // Field initialisers run before this line, so names and lte are taken already. begin must fill
    // those objects and not replace them, or the form would edit values that the wizard no longer
    // uses.
    this.wizard.begin(true);
  }

  /**
   * An arrow function, so that this still is the screen when a toggle calls it.
   */
  protected readonly turnSecurityGatewayOnCallback = (): void => {
    this.lte.isSecurityGatewayEnabled = true;
  };

  protected readonly turnSecurityGatewayOffCallback = (): void => {
    this.lte.isSecurityGatewayEnabled = false;
  };
}
