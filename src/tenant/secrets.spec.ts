/*
 * Checks that masking reaches into nested objects and arrays.
 */
import { withoutSecrets } from './secrets';

it('a payload is logged without its secrets, under the names of the service and of the tree', () => {
  // Hyphenated and camel-case names both have to match. `port` and `app-id` stay readable,
  // although they stand beside a secret.
  const sent = {
    ssid: 'Staff',
    'psk-passphrase': 'x',
    wepKey104: 'x',
    connectors: [{ serverInfo: { port: 1812, sharedSecret: 'x' } }],
    'oauth-authentication-service': { 'app-id': '7', secret: 'x' },
  };
  expect(withoutSecrets(sent)).toEqual({
    ssid: 'Staff',
    'psk-passphrase': '…',
    wepKey104: '…',
    connectors: [{ serverInfo: { port: 1812, sharedSecret: '…' } }],
    'oauth-authentication-service': { 'app-id': '7', secret: '…' },
  });
});
