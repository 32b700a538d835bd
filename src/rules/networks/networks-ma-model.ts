import { Injectable } from '@angular/core';
import { type Network, NetworksModel } from '../../models/networks-model';
import { allowedNetworksToBeViewed } from './network-type-names';

/** The networks as the dashboard, a venue's list and the search show them. */
@Injectable({ providedIn: 'root' })
export class NetworksMaModel extends NetworksModel {
  /** Without those whose type the app has no name for. */
  getAllOfNamedTypes(): Network[] {
    return this.getAll().filter(({ type, wlanNetworkType }) =>
      [type, wlanNetworkType].some((kind) => allowedNetworksToBeViewed.includes(kind)),
    );
  }
}
