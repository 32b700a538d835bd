import type { RadiusServer, RadiusServers } from '../../models/radius-servers';
import { isIpAddress } from '../../reference/ip-address';
import type { TextKey } from '../../reference/text-key';
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { RadiusConnector } from '../../tenant/tree/tenant-tree';

const HIGHEST_PORT = 65534;

/** The servers of one RADIUS service, as they are typed. */
export class TypedRadiusService {
  readonly priRadiusServer: RadiusServer;
  secRadiusServer: RadiusServer;
  hasSecondaryServer = false;

  constructor(
    private readonly defaultPort: 1812 | 1813,
    /** That of the other kind of service. */
    private readonly reservedPort: 1812 | 1813,
  ) {
    this.priRadiusServer = this.emptyServer();
    this.secRadiusServer = this.emptyServer();
  }

  get servers(): RadiusServers {
    return { primary: this.priRadiusServer, secondary: this.hasSecondaryServer ? this.secRadiusServer : undefined };
  }

  /** Takes over where the servers are, but no secret. */
  takeAddresses({ serverInfo, secondaryServerInfo }: RadiusConnector): void {
    const { ipAddress, port } = serverInfo;
    Object.assign(this.priRadiusServer, { ipAddress, port });
    if (!secondaryServerInfo.ipAddress || !secondaryServerInfo.port) return;
    Object.assign(this.secRadiusServer, { ipAddress: secondaryServerInfo.ipAddress, port: secondaryServerInfo.port });
    this.hasSecondaryServer = true;
  }

  addSecondaryServer(): void {
    this.hasSecondaryServer = true;
  }

  removeSecondaryServer(): void {
    this.secRadiusServer = this.emptyServer();
    this.hasSecondaryServer = false;
  }

  clear(): void {
    Object.assign(this.priRadiusServer, this.emptyServer());
    this.removeSecondaryServer();
  }

  /** What is as it is stored needs no check. */
  isValid(stored?: TypedRadiusService): boolean {
    if (stored && saysTheSame(this, stored)) return true;
    const { priRadiusServer: primary, secRadiusServer: secondary } = this;
    if (!isServerValid(primary, stored?.priRadiusServer)) return false;
    return !this.hasSecondaryServer || (isServerValid(secondary, stored?.secRadiusServer) && !this.isSameServerTwice());
  }

  isSameServerTwice(): boolean {
    const { priRadiusServer: primary, secRadiusServer: secondary } = this;
    return (
      this.hasSecondaryServer &&
      Boolean(primary.ipAddress) &&
      primary.ipAddress === secondary.ipAddress &&
      Number(primary.port) === Number(secondary.port)
    );
  }

  /** Puts a typed port that can't be one back, and says why. */
  takeBackPort(server: RadiusServer): TextKey | undefined {
    const port = String(server.port ?? '');
    if (port === '' || (Number(port) >= 1 && Number(port) <= HIGHEST_PORT)) return undefined;
    server.port = this.defaultPort;
    return Number(port) > HIGHEST_PORT ? 'VALUE_SHOULD_NOT_EXCEED' : 'VALUE_SHOULD_BE_AT_LEAST_ONE';
  }

  /** The same for the port of the other kind of service: while it is typed, it may be the beginning of another. */
  takeBackReservedPorts(stored?: TypedRadiusService): boolean {
    const reserved = (['priRadiusServer', 'secRadiusServer'] as const).filter((name) => {
      const port = Number(this[name].port);
      return port === this.reservedPort && port !== Number(stored?.[name].port);
    });
    for (const name of reserved) this[name].port = this.defaultPort;
    return reserved.length > 0;
  }

  private emptyServer(): RadiusServer {
    return { ipAddress: '', port: this.defaultPort, sharedSecret: '' };
  }
}

/** Where users of a network sign in, and where it is recorded who was connected. */
export class AaaServers {
  readonly authRadiusServerConfig = new TypedRadiusService(1812, 1813);
  readonly accRadiusServerConfig = new TypedRadiusService(1813, 1812);
  isAccountingServerEnabled = false;

  /** The second service, where there is one. */
  get accounting(): TypedRadiusService | undefined {
    return this.isAccountingServerEnabled ? this.accRadiusServerConfig : undefined;
  }

  isValid(stored?: AaaServers): boolean {
    return (
      this.authRadiusServerConfig.isValid(stored?.authRadiusServerConfig) &&
      (this.accounting?.isValid(stored?.accounting) ?? true)
    );
  }

  /** With a service that has an address, accounting is on. */
  takeAccounting(service: RadiusConnector | undefined): void {
    if (!service?.serverInfo.ipAddress) return;
    this.isAccountingServerEnabled = true;
    this.accRadiusServerConfig.takeAddresses(service);
  }

  turnAccountingOff(): void {
    this.isAccountingServerEnabled = false;
    this.accRadiusServerConfig.clear();
  }
}

function isServerValid(server: RadiusServer, stored: RadiusServer = {}): boolean {
  const { ipAddress, port, sharedSecret = '' } = server;
  const isSecret = sharedSecret !== '' && (sharedSecret === stored.sharedSecret || !/\s/.test(sharedSecret));
  return isIpAddress(ipAddress) && Boolean(port) && isSecret;
}
