import type { DataStore } from '../data-store';
import type { NetworkDocument, Tenant } from '../tree/tenant-tree';
import type { EntityList } from '../tree/tree-types';
import type { Data } from './entity-model';

type List = EntityList<{ name: string }, unknown>;

/** The lists whose entities make up a network, in the document that saves it as in the tree. */
const LISTS: ((holder: NetworkDocument) => readonly { name: string }[] | undefined)[] = [
  ({ services }) => services?.wlanService,
  ({ networkProfiles }) => networkProfiles?.accessNetworkProfile,
  ({ tenantSuppliedServices }) => tenantSuppliedServices?.auxiliaryAccessServices.connectorToSubscriberPortal,
  ({ services }) => services?.auxiliaryAccessServices?.guestAccessPortalService,
  ({ services }) => services?.auxiliaryAccessServices?.dpskWlanService,
];

/** Puts the entities of a saved network into the tree as the service has them now: all, or none when one can't be read. */
export async function fetchNetwork(store: DataStore, document: Data): Promise<void> {
  const inTree = (listOf: (typeof LISTS)[number]) => listOf(store.tenant as Tenant & NetworkDocument) as List;
  const fetched = await Promise.all(
    LISTS.flatMap((listOf) =>
      (listOf(document) ?? []).map(async ({ name }) => ({ listOf, entity: await inTree(listOf).get(name) })),
    ),
  );
  for (const { listOf, entity } of fetched) inTree(listOf).put(entity as { name: string });
}
