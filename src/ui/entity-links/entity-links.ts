import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { ApsModel } from '../../models/aps-model';
import { NetworkProfileModel } from '../../models/network-profile-model';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { TransitionService } from '../../navigation/transition-service';

/** Leads from what the service has told of the past to the details of what it names, or says that it is gone. */
@Injectable({ providedIn: 'root' })
export class EntityLinks {
  private readonly aps = inject(ApsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworksModel);
  private readonly profiles = inject(NetworkProfileModel);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);

  openAp(serialNumber = ''): void {
    const ap = this.aps.getOne(serialNumber);
    if (ap) this.transition.stateGo('app.ap-details', { id: ap.id });
    else void this.messages.showPopup({ body: 'AP_NOT_FOUND' });
  }

  openVenue(id = ''): void {
    if (this.venues.getOne(id)) this.transition.stateGo('app.venueDetails', { id });
    else void this.messages.showPopup({ body: 'VENUE_NOT_FOUND' });
  }

  /** By its key, else by the SSID that it has at a venue, also where that only admits devices to the network. */
  openNetwork(id = '', { venue = '', ssid }: { venue?: string; ssid?: string } = {}): void {
    const withSsid = () =>
      this.profiles
        .getByVenue(this.venues.getOne(venue))
        .find((one) => ssid && [one.wlanService?.ssid, one.wlanServiceOnboarding?.ssid].includes(ssid));
    const network = this.networks.getOne(id) ?? withSsid();
    if (network) this.transition.stateGo('app.networkDetails', { id: network.id });
    else void this.messages.showPopup({ body: 'NETWORK_NOT_FOUND' });
  }
}
