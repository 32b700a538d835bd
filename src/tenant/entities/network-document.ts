import type { NetworkDocument, Tenant } from '../tree/tenant-tree';
import type { EntityList } from '../tree/tree-types';
import type { Data } from './entity-model';

/** The lists whose entities make up a network, in the document that saves it as in the tree. */
const LISTS: ((holder: NetworkDocument) => readonly { name: string }[] | undefined)[] = [
  ({ services }) => services?.wlanService,
  ({ networkProfiles }) => networkProfiles?.accessNetworkProfile,
  ({ tenantSuppliedServices }) => tenantSuppliedServices?.auxiliaryAccessServices.connectorToSubscriberPortal,
  ({ services }) => services?.auxiliaryAccessServices?.guestAccessPortalService,
  ({ services }) => services?.auxiliaryAccessServices?.dpskWlanService,
];

/**
 * Puts the entities of a saved network into the tree as the service has them now: all, or none when one can't be read. Until
 * the next load the network comes last.
 */
export async function followNetwork(tenant: Tenant, document: Data): Promise<void> {
  const puts = await Promise.all(
    LISTS.flatMap((listOf) => {
      const list = listOf(tenant as Tenant & NetworkDocument) as unknown as EntityList<unknown, never>;
      return (listOf(document) ?? []).map(({ name }) => list.reread(name));
    }),
  );
  for (const put of puts) put();
  const profiles = tenant.networkProfiles.accessNetworkProfile;
  for (const { name } of (document as NetworkDocument).networkProfiles?.accessNetworkProfile ?? []) {
    const profile = profiles.byId(name);
    profiles.removeById(name);
    if (profile) profiles.put(profile);
  }
}
