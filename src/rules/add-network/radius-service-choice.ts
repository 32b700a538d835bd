import { doesServersMatch } from '../../models/radius-servers';
import type { RadiusMatch, RadiusServicesModel } from '../../models/radius-services-model';
import { StringUtils } from '../../reference/string-utils';
import type { DataStore } from '../../tenant/data-store';
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { RadiusConnector } from '../../tenant/tree/tenant-tree';
import type { TypedRadiusService } from './aaa-servers';

/**
 * Which RADIUS service a network uses for one purpose: one that others may use, too, or one of its own. It lives as long as
 * the wizard, so that all tries to save the network come to the same service, and leave none behind.
 */
export class RadiusServiceChoice {
  /** The service to which the network refers from the next try on. */
  reference?: string;
  /** Servers that are still to be stored under this name. */
  private unsaved?: TypedRadiusService;
  /** An existing service with the typed servers. It counts until they are compared anew. */
  private matched?: string;
  private key?: string;
  /** Whether other servers than those that the network had at first may have been sent. */
  private isTouched = false;
  /** The service that the network had before it was changed here, and those that were stored for it. */
  private ownNames = new Set<string>();

  constructor(
    private readonly services: RadiusServicesModel,
    private readonly store: DataStore,
    private readonly purpose: 'Authentication' | 'Accounting',
    private readonly networkId: () => string | undefined,
  ) {}

  /**
   * Looks for a service with the typed servers. None is needed while they are as they are stored, nor for a change of the
   * network's own service.
   */
  async compare(typed: TypedRadiusService, stored?: TypedRadiusService): Promise<RadiusMatch> {
    this.matched = undefined;
    this.beginWithPresent();
    const own = this.ownService();
    const isOwnChanged = own && doesServersMatch(own.serverInfo, typed.servers.primary);
    if (isOwnChanged || this.isAsStored(typed, stored)) return { is: 'none' };
    const match = await this.services.getServiceFullMatch(typed.servers, {
      isOwn: (service) => this.isOwn(service),
      isSecondaryOptional: !stored,
    });
    if (match.is === 'full') this.matched = match.name;
    return match;
  }

  /** Takes a service that has the typed servers with other secrets, which are replaced. False where it has others by now. */
  async override(name: string, typed: TypedRadiusService): Promise<boolean> {
    this.isTouched = true;
    const isOverridden = await this.services.overrideSecrets(name, typed.servers);
    if (isOverridden) this.matched = name;
    return isOverridden;
  }

  /** Decides on the service. Without servers the network has none. */
  prepare(displayName: string, typed?: TypedRadiusService, stored?: TypedRadiusService): void {
    this.unsaved = undefined;
    this.beginWithPresent();
    if (this.isAsStored(typed, stored)) {
      this.reference = this.services.getByNetwork(this.networkId() ?? '')?.name;
    } else if (!typed) {
      this.isTouched = true;
      this.reference = undefined;
    } else if (this.matched && this.isStillMatched(typed)) {
      this.reference = this.matched;
      this.isTouched = true;
    } else {
      this.isTouched = true;
      this.reference = this.ownService()?.name ?? this.freeKey(displayName);
      this.unsaved = typed;
      this.ownNames.add(this.reference);
    }
  }

  async save(displayName: string): Promise<void> {
    if (!this.unsaved || !this.reference) return;
    const description = `${this.purpose} profile for ${displayName}`;
    await this.services.saveServers(this.reference, this.unsaved.servers, description);
  }

  hasLeftovers(): boolean {
    return this.leftovers().length > 0;
  }

  /** Those that no network uses any more go. */
  async deleteLeftovers(): Promise<void> {
    for (const name of this.leftovers()) {
      const unused = () => this.services.getAll().find((other) => other.name === name && other.wlans.length === 0);
      // Somebody else may have taken to it meanwhile.
      await this.store.unlessMade(Promise.resolve(unused()?.delete({ shallRefreshData: false })), () => !unused());
      this.ownNames.delete(name);
    }
  }

  /** Others may have given the network another service before it was changed here: then that is its own. */
  private beginWithPresent(): void {
    if (this.isTouched) return;
    this.key = this.services.getByNetwork(this.networkId() ?? '')?.name;
    this.ownNames = new Set(this.key ? [this.key] : []);
  }

  /** Once something else was sent, what was stored at first has to be sent, too. */
  private isAsStored(typed: TypedRadiusService | undefined, stored: TypedRadiusService | undefined): boolean {
    return !this.isTouched && saysTheSame(typed, stored);
  }

  /** Somebody else may have deleted it, or have given it another server. */
  private isStillMatched({ servers }: TypedRadiusService): boolean {
    const service = this.services.getOne(this.matched!);
    return service !== undefined && doesServersMatch(service.serverInfo, servers.primary);
  }

  private leftovers(): string[] {
    return [...this.ownNames].filter((name) => name !== this.reference && this.services.getOne(name));
  }

  /** Whether it can be changed without a word to anybody: no other network uses it. */
  private isOwn({ name, wlans }: RadiusConnector): boolean {
    return this.ownNames.has(name) && wlans.every((network) => network.name === this.networkId());
  }

  /** Rather the one that the network uses. */
  private ownService(): RadiusConnector | undefined {
    const own = this.services.getAll().filter((service) => this.isOwn(service));
    return own.find(({ wlans }) => wlans.length > 0) ?? own[0];
  }

  /**
   * That of the service that the network had at first, once that is gone. Else it is the same at each try, unless other
   * networks use by now what is stored under it.
   */
  private freeKey(displayName: string): string {
    if (!this.key || this.services.getOne(this.key)) this.key = StringUtils.createNcsKey(displayName);
    return this.key;
  }
}
