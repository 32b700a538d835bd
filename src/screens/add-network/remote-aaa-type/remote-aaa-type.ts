/*
 * Wizard step for the authentication and accounting servers of an enterprise network. When a
 * network is edited, the page works on the servers already in the draft. For a new one it puts a
 * fresh AaaServers into the draft, filled with addresses from an existing enterprise network where
 * there is one. The toggle for accounting acts on that same object.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { AccountingServicesModel } from '../../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../../models/authentication-services-model';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { State } from '../../../navigation/state';
import { WlanSecurity } from '../../../reference/wlan-type';
import { AaaServers } from '../../../rules/add-network/aaa-servers';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';
import { AddNetworkController } from '../add-network';
import { StepFooter } from '../step-footer/step-footer';
import { RadiusServiceFields } from './radius-service-fields';

/** The RADIUS servers of an enterprise network. */
@Component({
  selector: 'app-add-network-remote-aaa-type',
  imports: [IonContent, RadiusServiceFields, StepFooter, ToggleBtnCellController, TranslatePipe],
  templateUrl: './remote-aaa-type.html',
  styleUrl: './remote-aaa-type.css',
})
export class AddNetworkRemoteAAATypeController extends State<'app.add-network.remote-aaa-type'> {
  protected readonly wizard = inject(AddNetworkController);
  private readonly accounting = inject(AccountingServicesModel);
  private readonly authentication = inject(AuthenticationServicesModel);
  private readonly networks = inject(NetworkProfileModel);
  /**
   * Initializers run from top to bottom and `initServerInfo()` reads the three models, so those
   * fields must stay above this one. The inner assignment makes the draft and the page share one
   * object. Outside edit mode it is replaced each time the page is constructed.
   */
  protected readonly servers = this.wizard.isEditMode
    ? this.wizard.draft.servers
    : (this.wizard.draft.servers = this.initServerInfo());

  /**
   * The servers as they were before editing, against which a port that was already there can be
   * recognised.
   */
  protected readonly untouched = this.wizard.untouched.servers;

  protected readonly toggleOnCallback = (): void => {
    this.servers.isAccountingServerEnabled = true;
  };

  /**
   * Turning off is left to AaaServers, whereas turning on merely sets the flag.
   */
  protected readonly toggleOffCallback = (): void => this.servers.turnAccountingOff();

  /** Most tenants have one pair of servers: a new network begins with those of the first one. Secrets are typed. */
  private initServerInfo(): AaaServers {
    const servers = new AaaServers();
    // Profiles without a `wlanService` simply don't match.
    const isEnterprise = ({ wlanService }: { wlanService?: { wlanSecurity: string } }) =>
      wlanService?.wlanSecurity === WlanSecurity.Wpa2Enterprise;
    const name = this.networks.getAll().find(isEnterprise)?.name ?? '';
    const service = this.authentication.getByNetwork(name);
    // Without a service found, the authentication servers stay as AaaServers creates them.
    if (service) servers.authRadiusServerConfig.takeAddresses(service);
    servers.takeAccounting(this.accounting.getByNetwork(name));
    return servers;
  }
}
