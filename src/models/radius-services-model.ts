import { inject } from '@angular/core';
import { unlessGone } from '../reference/item-gone';
import { DataStore } from '../tenant/data-store';
import type { RadiusConnector } from '../tenant/tree/tenant-tree';
import { doesServersMatch, matchServerSharedfSecret, type RadiusServer, type RadiusServers } from './radius-servers';

/** What the other services say to servers that were typed. */
export type RadiusMatch =
  /** None of them has one of the servers. */
  | { is: 'none' }
  /** This one has the same servers with the same secrets. */
  | { is: 'full'; name: string }
  /** This one has the same servers, but another secret. */
  | { is: 'otherSecrets'; name: string }
  /** A network uses one of the servers in another way. */
  | { is: 'conflict' };

/** The secrets of a connector in clear text. Without a secondary server there is no secret of it. */
export interface ServerSecrets {
  primary?: string;
  secondary?: string;
}

/** What the two lists of RADIUS connectors have in common: all but their place. */
export abstract class RadiusServicesModel {
  private readonly store = inject(DataStore);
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

  /**
   * Compares what was typed with the services but for those that may be changed at will. Secrets are compared as the service
   * has them now.
   */
  async getServiceFullMatch(
    typed: RadiusServers,
    { isOwn, isSecondaryOptional }: { isOwn: (service: RadiusConnector) => boolean; isSecondaryOptional: boolean },
  ): Promise<RadiusMatch> {
    const others = () => this.connectors.filter((service) => !isOwn(service));
    if (!others().some((service) => hasServerOf(typed, service))) return { is: 'none' };
    await this.connectors.refresh({ forceRefresh: true });
    const fitting = others().filter((service) => hasServers(typed, service, isSecondaryOptional));
    const full = fitting.find((service) => hasSecrets(typed, service));
    if (full) return { is: 'full', name: full.name };
    if (fitting[0]) return { is: 'otherSecrets', name: fitting[0].name };
    const isConflict = others().some((service) => service.wlans.length > 0 && hasServerOf(typed, service));
    return { is: isConflict ? 'conflict' : 'none' };
  }

  /**
   * Gives a service that has the typed servers the typed secrets. The other networks that use it get them, too. False where
   * somebody else has deleted it, or has given it other servers: then nothing is sent.
   */
  async overrideSecrets(name: string, typed: RadiusServers): Promise<boolean> {
    const { primary, secondary } = typed;
    await unlessGone(async () => this.getOne(name)?.readForUpdate());
    const service = this.getOne(name);
    if (!service || !hasServers(typed, service, true)) return false;
    // That masks the secrets, as a load does: that of a server that wasn't typed has to stay as it is.
    await this.connectors.refresh({ forceRefresh: true });
    const edit = this.getOne(name)!.cloneForUpdate();
    edit.serverInfo.sharedSecret = primary.sharedSecret ?? '';
    if (secondary && edit.secondaryServerInfo) edit.secondaryServerInfo.sharedSecret = secondary.sharedSecret ?? '';
    await edit.submit({ shallRefreshData: false });
    return true;
  }

  /** Stores the servers under this name, in place of those that it had. */
  async saveServers(name: string, { primary, secondary }: RadiusServers, description: string): Promise<void> {
    const edit = this.getOne(name)?.cloneForUpdate() ?? Object.assign(this.create(), { name, description });
    edit.serverInfo = asStored(primary);
    edit.secondaryServerInfo = asStored(secondary);
    await edit.submit({ shallRefreshData: false });
  }

  create() {
    return this.connectors.create();
  }

  private get connectors() {
    return this.store.tenant.tenantSuppliedServices.auxiliaryAccessServices[this.list];
  }
}

/** Whether the service has one of the typed servers, in whatever place. */
function hasServerOf({ primary, secondary }: RadiusServers, service: RadiusConnector): boolean {
  return [service.serverInfo, service.secondaryServerInfo].some(
    (server) => doesServersMatch(server, primary) || doesServersMatch(server, secondary),
  );
}

/** Whether it has just the typed servers, each in its place. */
function hasServers({ primary, secondary }: RadiusServers, service: RadiusConnector, isSecondaryOptional: boolean) {
  const { serverInfo, secondaryServerInfo } = service;
  if (!doesServersMatch(serverInfo, primary)) return false;
  if (secondary) return doesServersMatch(secondaryServerInfo, secondary);
  return isSecondaryOptional || !secondaryServerInfo.ipAddress;
}

function hasSecrets({ primary, secondary }: RadiusServers, { serverInfo, secondaryServerInfo }: RadiusConnector) {
  return (
    matchServerSharedfSecret(serverInfo, primary.sharedSecret) &&
    (!secondary || matchServerSharedfSecret(secondaryServerInfo, secondary.sharedSecret))
  );
}

function asStored({ ipAddress = '', port, sharedSecret = '' }: RadiusServer = {}) {
  return { ipAddress, port: Number(port), sharedSecret };
}
