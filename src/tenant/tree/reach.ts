import type * as Wire from '../../../simulator/wire/tenant-document';
import type { Plain } from './tree-types';

type Mapping = Plain<Wire.WlanApGroupsMapping>;

/** On which radios a network reaches an AP, and its VLAN there where it isn't the network's own. */
export interface Reach {
  radio: Wire.RadioBand;
  vlan?: number;
}

/**
 * The radios of a network that is on for all APs of a venue: where nothing is said about its AP groups, that is both.
 * Undefined: it is on for chosen groups only.
 */
export function radioOfAllAps(mapping: Mapping | undefined): Wire.RadioBand | undefined {
  const says = Object.values(mapping ?? {}).some((value) => value !== undefined);
  return says ? mapping?.allApsRadio : 'both';
}

/** How a network reaches the APs of a group, or with an empty name those in no group. Undefined: not at all. */
export function reachOf(mapping: Mapping | undefined, apGroup: string): Reach | undefined {
  const radio = radioOfAllAps(mapping);
  if (radio) return { radio };
  if (!apGroup) {
    return mapping?.notAssignedAps
      ? { radio: mapping.notAssignedApsRadio ?? 'both', vlan: mapping.notAssignedApsVlan }
      : undefined;
  }
  const entry = mapping?.apGroups?.find((group) => group.apGroup === apGroup);
  return entry && { radio: entry.radio ?? 'both', vlan: entry.vlan };
}
