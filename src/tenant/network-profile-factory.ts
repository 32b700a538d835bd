import type { AccessNetworkProfile, NetworkProfile } from './tree/tenant-tree';

/** Joins the records that make up a Wi-Fi network. The models room provides it; until then the tenant lists none. */
export abstract class NetworkProfileFactory {
  abstract create(profile: AccessNetworkProfile): NetworkProfile;
}
