import type { RadioBand } from '../../../simulator/wire/tenant-document';
import {
  type AllApGroups,
  type ApGroupsMapping,
  APS_NOT_ASSIGNED_TO_ANY_GROUP,
  type SelectedApGroups,
} from './ap-groups-service';

export enum VenueApGroupSelection {
  ALL_APS = 'ALL_APS',
  APS_BY_GROUPS = 'APS_BY_GROUPS',
}

/** How the APs of a group have a network. */
export interface ApGroupOptions {
  vlan: number;
  radio: RadioBand;
}

export const DEFAULT_OPTIONS: Readonly<ApGroupOptions> = { vlan: 1, radio: 'both' };

/** What the user chooses for a network at a venue. The groups stay chosen while all APs are. */
export class ApChoice {
  selection = VenueApGroupSelection.APS_BY_GROUPS;
  allApsRadio: RadioBand = 'both';
  /** By their keys. */
  readonly groups = new Map<string, ApGroupOptions>();

  constructor(mapping?: ApGroupsMapping) {
    if (!mapping) return;
    if ('allAps' in mapping) {
      this.selection = VenueApGroupSelection.ALL_APS;
      this.allApsRadio = mapping.allApsRadio;
      return;
    }
    if (mapping.notAssignedAps) {
      const { notAssignedApsVlan: vlan, notAssignedApsRadio: radio } = mapping;
      this.check(APS_NOT_ASSIGNED_TO_ANY_GROUP, { vlan, radio });
    }
    for (const { apGroup, ...options } of mapping.apGroups) this.check(apGroup, options);
  }

  check(apGroup: string, { vlan, radio }: Partial<ApGroupOptions> = {}): void {
    this.groups.set(apGroup, { vlan: vlan ?? DEFAULT_OPTIONS.vlan, radio: radio ?? DEFAULT_OPTIONS.radio });
  }

  /** What the service is sent for all APs. */
  onAllAps(): AllApGroups {
    return { allAps: true, allApsRadio: this.allApsRadio };
  }

  /** What it is sent for the chosen ones of these groups. */
  onGroups(apGroups: readonly string[]): SelectedApGroups {
    const chosen = apGroups.flatMap((apGroup) => {
      const options = this.groups.get(apGroup);
      return options && apGroup !== APS_NOT_ASSIGNED_TO_ANY_GROUP ? { apGroup, ...options } : [];
    });
    const others = this.groups.get(APS_NOT_ASSIGNED_TO_ANY_GROUP);
    if (!others) return { notAssignedAps: false, apGroups: chosen };
    return {
      notAssignedAps: true,
      notAssignedApsVlan: others.vlan,
      notAssignedApsRadio: others.radio,
      apGroups: chosen,
    };
  }
}
