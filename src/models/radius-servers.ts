/** A RADIUS server as it is stored or as it was typed. What isn't known of it is absent. */
export interface RadiusServer {
  ipAddress?: string;
  port?: number | string;
  sharedSecret?: string;
}

/** Whether both are the same server. Without an address there is no server. */
export function doesServersMatch(server: RadiusServer, other: RadiusServer): boolean {
  return (
    Boolean(server.ipAddress) && server.ipAddress === other.ipAddress && String(server.port) === String(other.port)
  );
}

/** Whether the typed server doesn't contradict the stored one: either may be missing. */
export function matchServerPair(stored: RadiusServer, typed: RadiusServer): boolean {
  return !typed.ipAddress || !stored.ipAddress || doesServersMatch(stored, typed);
}

/** Whether the secret is that of the stored server. Where none is stored, none may be given. */
export function matchServerSharedfSecret(stored: RadiusServer, secret: string | undefined): boolean {
  return stored.sharedSecret === secret;
}
