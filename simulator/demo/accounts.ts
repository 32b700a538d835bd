/*
 * Builds the accounts of the demo world, each showing one situation that its `shows` text
 * describes. `person` gives the common case, and an entry that differs spreads that result and
 * overrides members of it. `homes` maps a region to the tenant that opens there, and `roles` maps
 * a tenant to the account's roles in it.
 */
import type { Account } from '../world';

/** Everybody who can sign in to the demo world. All share one password. */
export function demoAccounts(): Account[] {
  // Members after a spread replace the whole record and are not merged with it. That is why Anna's
  // `roles` name heron again beside fjord, and why Dora, with empty `roles`, keeps her home in
  // heron but has no role there. A tenant in `homes` must lie in the region it stands under.
  return [
    {
      ...person('anna@example.com', 'Anna', 'Berg', 'heron', 'the ordinary administrator; a region switch'),
      homes: { NA: 'heron', EU: 'fjord' },
      roles: { heron: ['primary-admin'], fjord: ['admin'] },
    },
    {
      ...person('rita@example.com', 'Rita', 'Moss', 'heron', 'a read-only administrator; a region switch that fails'),
      roles: { heron: ['read-only'] },
    },
    { ...person('dora@example.com', 'Dora', 'Pike', 'heron', 'a removed administrator: read-only'), roles: {} },
    {
      ...person('paul@example.com', 'Paul', 'Reed', 'fern', 'a partner with customers; in Europe one without'),
      homes: { NA: 'fern', EU: 'fern-eu' },
      roles: {
        fern: ['primary-admin'],
        'fern-eu': ['primary-admin'],
        heron: ['admin'],
        quarry: ['admin'],
        fjord: ['admin'],
        dune: ['admin'],
        cedar: ['admin'],
        birch: ['admin'],
        elm: ['admin'],
      },
      isPartner: true,
    },
    person('lena@example.com', 'Lena', 'Fox', 'quarry', 'networks and APs of LTE beside Wi-Fi'),
    {
      ...person(
        'eva@example.com',
        'Eva',
        'Lund',
        'fjord',
        'a European account: the sign-in form moves to the other region',
      ),
      signInRegion: 'EU',
      homes: { EU: 'fjord' },
    },
    person('nina@example.com', 'Nina', 'Hale', 'corner', 'one region alone, no DPSK and no guest pass network'),
    person('mia@example.com', 'Mia', 'Roth', 'oldmill', 'a tenant that moved to the successor app'),
    person('otto@example.com', 'Otto', 'Kern', 'dune', 'a server of the previous release'),
    person('wanda@example.com', 'Wanda', 'Lee', 'drydock', 'a tenant in maintenance: everybody is read-only'),
    // No tenant: the sign-in form answers that the service is in maintenance.
    { ...person('down@example.com', '', '', '', 'a service in maintenance: nobody gets in'), homes: {}, roles: {} },
    person('larry@example.com', 'Larry', 'Cole', 'plains', 'a large tenant, for measuring'),
  ];
}

/** The primary administrator of one tenant in North America: most are. */
function person(username: string, firstName: string, lastName: string, tenant: string, shows: string): Account {
  // For "quarry" this gives the home NA: quarry and the role primary-admin in quarry, both from
  // the one `tenant` argument. An account with a home elsewhere must override both.
  return {
    username,
    firstName,
    lastName,
    shows,
    signInRegion: 'NA',
    homes: { NA: tenant },
    roles: { [tenant]: ['primary-admin'] },
    isPartner: false,
  };
}
