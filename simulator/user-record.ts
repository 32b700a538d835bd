import type { Session } from './sessions';
import type { World } from './world';

/**
 * The signed-in user as the management server tells of it. The home address is always that of the user's own tenant:
 * a partner finds the way back from a customer by it.
 */
export function userRecord({ account, region }: Session, world: World, regionRoot: string): Record<string, unknown> {
  const home = account.homes[region]!;
  return {
    account_id: home,
    company: world.tenants.get(home)?.document['account-information']['full-name'],
    'first-name': account.firstName,
    'last-name': account.lastName,
    user_home_url: `${regionRoot}/t/${home}`,
    private_account_home_url: null,
    is_var: String(account.isPartner),
    region,
    swu_id: account.username,
    username: account.username,
    detail_level: 'sp',
    'contact-id': account.username,
    roles: account.roles,
    'is-doogfood': false,
    'is-support': false,
  };
}
