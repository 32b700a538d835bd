/*
 * Answers requests for secrets in clear text, read straight from the tenant's document on each
 * request. The handlers change nothing and do not check the caller themselves, so whoever routes
 * to them must have settled which tenant may be read.
 */
import type { Reply, TenantRequest } from '../request';
import type { RadiusServer } from '../wire/tenant-document';

/** The passphrases that the configuration shows masked. */
export function wlanPassphrases({ tenant }: TenantRequest): Reply {
  // Networks without a passphrase are left out of the answer.
  const secured = tenant.document.services['wlan-service'].filter((service) => service['psk-passphrase']);
  const passphrases = secured.map((service) => ({
    name: service.name,
    'psk-passphrase-clear': service['psk-passphrase'],
  }));
  return { body: { 'vantel-tnb:collection': { 'wlan-service': passphrases } } };
}

export function recoveryPassphrase({ tenant }: TenantRequest): Reply {
  // Undefined when the tenant has no recovery service.
  const passphrase = tenant.document.services['recovery-service']?.['recovery-wlan-psk'];
  return { body: { 'vantel-tnb:recovery-wlan-psk-clear': passphrase } };
}

type Connectors = 'connector-to-authentication-service' | 'connector-to-accounting-service';

/**
 * Makes the handler for one of the two lists; the list's name also serves as the key in the
 * answer.
 */
export function sharedSecrets(list: Connectors): (request: TenantRequest) => Reply {
  const clear = (server: RadiusServer) => ({ 'shared-secret-clear': server['shared-secret'] });
  return ({ tenant }) => {
    // A missing list gives an empty collection, not an error.
    const connectors = tenant.document['tenant-supplied-services']['auxiliary-access-services'][list] ?? [];
    const secrets = connectors.map(({ name, 'server-info': primary, 'secondary-server-info': secondary }) => ({
      name,
      'server-info': clear(primary),
      ...(secondary && { 'secondary-server-info': clear(secondary) }),
    }));
    return { body: { 'vantel-tnb:collection': { [list]: secrets } } };
  };
}
