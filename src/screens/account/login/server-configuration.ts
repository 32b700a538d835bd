/*
 * Offers the choice between production and development servers and writes what is chosen into the
 * object it was given. That object is changed, not replaced, so the popup's owner finds the new
 * values in its own object without an event or a result.
 */
import { Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { Settings } from '../../../reference/settings';
import { InflationType } from '../../../session/inflation-config-service';
import { ChoiceKeys } from '../../../ui/choice-keys/choice-keys';

/** What the popup edits in place. */
export interface ServerAddresses {
  inflationType: InflationType;
  zpxBaseUrl: string;
  authServerUrl: string;
}

/** The body of the popup with which developers choose the servers. */
@Component({
  selector: 'app-server-configuration',
  imports: [ChoiceKeys, FormsModule, IonInput, IonRadio, IonRadioGroup, TranslatePipe],
  templateUrl: './server-configuration.html',
  styleUrl: './server-configuration.css',
})
export class ServerConfiguration {
  readonly inflationConfig = input.required<ServerAddresses>();
  protected readonly InflationType = InflationType;
  private readonly servers = inject(Settings).servers;

  protected changeType(type: InflationType): void {
    const config = this.inflationConfig();
    config.inflationType = type;
    // The management address stays as it was here, because saving a production choice takes it
    // from the settings. Going to development overwrites both addresses, also ones that were typed
    // before.
    if (type === InflationType.PRODUCTION) {
      config.authServerUrl = this.servers.authentication;
    } else {
      config.authServerUrl = this.servers.developmentAuthentication;
      config.zpxBaseUrl = this.servers.developmentManagement;
    }
  }
}
