/** A RADIUS server as it is stored or as it was typed. What isn't known of it is absent. */
export interface RadiusServer {
  ipAddress?: string;
  port?: number | string;
  sharedSecret?: string;
}

/** The servers of a service: the second one takes over when the first is down. */
export interface RadiusServers {
  primary: RadiusServer;
  secondary?: RadiusServer;
}

/** Whether both are the same server. Without an address there is no server. */
export function doesServersMatch(server: RadiusServer, other: RadiusServer | undefined): boolean {
  return (
    Boolean(server.ipAddress) && server.ipAddress === other?.ipAddress && String(server.port) === String(other?.port)
  );
}

/** Whether the secret is that of the stored server. Where none is stored, none may be given. */
export function matchServerSharedfSecret(stored: RadiusServer, secret: string | undefined): boolean {
  return stored.sharedSecret === secret;
}
