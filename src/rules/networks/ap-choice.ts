import type { RadioBand } from '../../../simulator/wire/tenant-document';
import { putOnTop } from '../../tenant/entities/put-on-top';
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

/** The same as the service may hold it. */
type GroupEntry = SelectedApGroups['apGroups'][number];

export const DEFAULT_OPTIONS: Readonly<ApGroupOptions> = { vlan: 1, radio: 'both' };

/** What the user chooses for a network at a venue. The groups stay chosen while all APs are. */
export class ApChoice {
  selection = VenueApGroupSelection.APS_BY_GROUPS;
  allApsRadio: RadioBand = 'both';
  /** By their keys. */
  readonly groups = new Map<string, ApGroupOptions>();
  /** As the choice began. */
  private readonly before: ApGroupsMapping;

  constructor(
    mapping?: ApGroupsMapping,
    /** Otherwise the choice turns the network on. */
    readonly wasOn = false,
    /** The groups that were ever changed: an earlier try may have sent them. */
    private readonly sent = new Set<string>(),
  ) {
    if (mapping && 'allAps' in mapping) {
      this.selection = VenueApGroupSelection.ALL_APS;
      this.allApsRadio = mapping.allApsRadio;
    } else if (mapping) {
      for (const { apGroup, ...options } of entriesOf(mapping)) this.check(apGroup, options);
    }
    const isForAllAps = this.selection === VenueApGroupSelection.ALL_APS;
    this.before = isForAllAps ? this.onAllAps() : this.onGroups([...this.groups.keys()]);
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
    return selectionOf(
      apGroups.flatMap((apGroup) => {
        const options = this.groups.get(apGroup);
        return options ? { apGroup, ...options } : [];
      }),
    );
  }

  /** Whether it has to be sent. */
  isChange(wanted: ApGroupsMapping): boolean {
    const changed = new Set(this.sent);
    this.putOnTop([], wanted, changed);
    return !this.wasOn || changed.size > 0;
  }

  /**
   * What the user wants, put on top of what others have set meanwhile: groups that the user has left alone stay as they are.
   * Between all APs and groups there is nothing to keep, and the network has to be on somewhere.
   */
  onTopOf(present: ApGroupsMapping, wanted: ApGroupsMapping): ApGroupsMapping {
    if (!this.wasOn) return wanted;
    const entries = this.putOnTop(entriesOf(present), wanted);
    if (this.sent.size === 0) return present;
    const isReplaced = [present, this.before, wanted].some((mapping) => 'allAps' in mapping) || entries.length === 0;
    return isReplaced ? wanted : selectionOf(entries);
  }

  /** For who sends it as it is, where the network was off: a later try may have to take something of it back. */
  markAsSent(wanted: ApGroupsMapping): void {
    this.putOnTop([], wanted);
  }

  private putOnTop(present: readonly GroupEntry[], wanted: ApGroupsMapping, changed = this.sent): GroupEntry[] {
    const change = { before: entriesOf(this.before), wanted: entriesOf(wanted) };
    return putOnTop(present, change, ({ apGroup }) => apGroup, changed);
  }
}

/** The APs in no group are one more group, and all APs are, too. */
function entriesOf(mapping: ApGroupsMapping): GroupEntry[] {
  if ('allAps' in mapping) return [{ apGroup: VenueApGroupSelection.ALL_APS, radio: mapping.allApsRadio }];
  if (!mapping.notAssignedAps) return mapping.apGroups;
  const { notAssignedApsVlan: vlan, notAssignedApsRadio: radio } = mapping;
  return [{ apGroup: APS_NOT_ASSIGNED_TO_ANY_GROUP, vlan, radio }, ...mapping.apGroups];
}

function selectionOf(entries: readonly GroupEntry[]): SelectedApGroups {
  const others = entries.find(({ apGroup }) => apGroup === APS_NOT_ASSIGNED_TO_ANY_GROUP);
  const apGroups = entries.filter((entry) => entry !== others);
  return others
    ? { notAssignedAps: true, notAssignedApsVlan: others.vlan, notAssignedApsRadio: others.radio, apGroups }
    : { notAssignedAps: false, apGroups };
}
