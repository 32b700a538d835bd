import { inject } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { RadiusConnector } from '../tenant/tree/tenant-tree';
import { doesServersMatch, matchServerPair, matchServerSharedfSecret, type RadiusServer } from './radius-servers';

/** The one connector that has a server in common with those that were typed, and what of it agrees with them. */
export interface RadiusMatch {
  serviceType: 'authService' | 'accService';
  profile: RadiusConnector;
  isPrimarySharedMatch: boolean;
  isSecondarySharedMatch: boolean;
  isPrimaryPairMatch: boolean;
  isSecondaryPairMatch: boolean;
}

/** The secrets of a connector in clear text. Without a secondary server there is no secret of it. */
export interface ServerSecrets {
  primary?: string;
  secondary?: string;
}

/** What the two lists of RADIUS connectors have in common: all but their place. */
export abstract class RadiusServicesModel {
  protected readonly store = inject(DataStore);
  protected abstract readonly serviceType: RadiusMatch['serviceType'];
  protected abstract readonly list: 'connectorToAuthenticationService' | 'connectorToAccountingService';

  getAll(): RadiusConnector[] {
    return [...this.connectors];
  }

  getOne(name: string): RadiusConnector | undefined {
    return this.connectors.byId(name);
  }

  /** The connector that a network uses. */
  getByNetwork(networkId: string): RadiusConnector | undefined {
    return this.connectors.find(({ wlans }) => wlans.some(({ name }) => name === networkId));
  }

  /** Those of the connector that a network uses. Unless forced, an answer of the last minute will do. */
  async fetchSecrets(networkId: string, forceRefresh: boolean): Promise<ServerSecrets> {
    if (!this.getByNetwork(networkId)) return {};
    await this.connectors.refresh({ forceRefresh });
    const { serverInfo, secondaryServerInfo } = this.getByNetwork(networkId) ?? {};
    return { primary: serverInfo?.sharedSecret, secondary: secondaryServerInfo?.sharedSecret };
  }

  /** The first connector that has the server, as its primary or its secondary one. */
  getServiceByDetails(server: RadiusServer): RadiusConnector | undefined {
    return this.connectors.find(
      ({ serverInfo, secondaryServerInfo }) =>
        doesServersMatch(serverInfo, server) || doesServersMatch(secondaryServerInfo, server),
    );
  }

  /** The first connector that has the server as its secondary one. */
  doesPrimaryMatchSecondary(server: RadiusServer): RadiusConnector | undefined {
    return this.connectors.find(({ secondaryServerInfo }) => doesServersMatch(secondaryServerInfo, server));
  }

  /**
   * Compares what was typed with the connectors, each server with those in its own place. Undefined when there isn't
   * exactly one that fits. From then on the secrets of all connectors that have one of the servers are those of the service,
   * in clear text: take copies for a change only afterwards.
   */
  async getServiceFullMatch(primary: RadiusServer, secondary: RadiusServer = {}): Promise<RadiusMatch | undefined> {
    if (!this.getServiceByDetails(primary) && !this.getServiceByDetails(secondary)) return undefined;
    const { connectors } = this;
    await connectors.refresh({ forceRefresh: true });
    const [profile, another] = connectors.filter(
      ({ serverInfo, secondaryServerInfo }) =>
        doesServersMatch(serverInfo, primary) || doesServersMatch(secondaryServerInfo, secondary),
    );
    if (!profile || another) return undefined;
    const { serverInfo, secondaryServerInfo } = profile;
    return {
      serviceType: this.serviceType,
      profile,
      isPrimarySharedMatch: matchServerSharedfSecret(serverInfo, primary.sharedSecret),
      isSecondarySharedMatch: matchServerSharedfSecret(secondaryServerInfo, secondary.sharedSecret),
      isPrimaryPairMatch: matchServerPair(serverInfo, primary),
      isSecondaryPairMatch: matchServerPair(secondaryServerInfo, secondary),
    };
  }

  create() {
    return this.connectors.create();
  }

  private get connectors() {
    return this.store.tenant.tenantSuppliedServices.auxiliaryAccessServices[this.list];
  }
}
