import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

// No screen uses what follows yet.

/** The portals of others to which networks lead their clients. */
@Injectable({ providedIn: 'root' })
export class ConnectorToSubscriberPortalModel {
  private readonly store = inject(DataStore);

  getAll() {
    return [...this.connectors];
  }

  getOne(name: string) {
    return this.connectors.byId(name);
  }

  create() {
    return this.connectors.create();
  }

  private get connectors() {
    return this.store.tenant.tenantSuppliedServices.auxiliaryAccessServices.connectorToSubscriberPortal;
  }
}
