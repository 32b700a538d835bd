import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

@Injectable({ providedIn: 'root' })
export class ConnectorToSubscriberPortalModel {
  private readonly store = inject(DataStore);

  getOne(name: string) {
    return this.store.tenant.tenantSuppliedServices.auxiliaryAccessServices.connectorToSubscriberPortal.byId(name);
  }
}
