import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { Ap, ApData } from '../tenant/tree/tenant-tree';
import type { Edit } from '../tenant/tree/tree-types';
import { VenuesModel } from './venues-model';
import type { ApPage, ListedAp, MeshApPage } from '../tenant/operations/ap-operations';
import type { PageQuery } from '../tenant/operations/operation';

export type ApsFilter = Omit<PageQuery, 'page'>;

const NO_ADDRESS = '0.0.0.0';

/** The access points. Those that the service has put aside as deleted are still among the tenant's. */
@Injectable({ providedIn: 'root' })
export class ApsModel {
  static readonly TYPE_WIFI = 'wifi';
  static readonly TYPE_LTE = 'lte';

  /** What a page holds when the filter doesn't say. */
  readonly recordsPerPage = 20;
  protected readonly store = inject(DataStore);
  protected readonly venues = inject(VenuesModel);

  getAll(): Ap[] {
    return [...this.store.tenant.aps.ap];
  }

  getOne(serialNumber: string): Ap | undefined {
    return this.store.tenant.aps.ap.byId(serialNumber);
  }

  /** Without those that are deleted, unless the caller has a choice of its own. */
  getByVenue(venueId: string, isChosen: (ap: Ap) => boolean = isActive): Ap[] {
    return (this.venues.getOne(venueId)?.aps.ap ?? []).filter(isChosen);
  }

  getByType(aps: readonly Ap[], type: Ap['type']): Ap[] {
    return aps.filter((ap) => ap.type === type);
  }

  /**
   * The first page is number 1. From then on the tree has the live states of the listed APs. Unless forced, an answer of the
   * last minute will do.
   */
  getPage(page = 1, filter: ApsFilter = {}, forceAction = true): Promise<ApPage> {
    const recordsPerPage = filter.recordsPerPage ?? this.recordsPerPage;
    return this.store.tenant.aps.getApList({ ...filter, FORCE_ACTION: forceAction, page, recordsPerPage });
  }

  /** Capitals count. */
  async getApByMacAddress(macAddress: string): Promise<ListedAp | undefined> {
    const { apMetadata = [] } = await this.getPage(1, { filterValue: 'tenant', criteriaValue: macAddress });
    return apMetadata.find(({ details }) => details?.macAddress === macAddress);
  }

  /** From which address an LTE AP takes its time; "0.0.0.0" when it has no source, undefined when nobody knows. */
  async getLteApTimingMasterInfo(ap: Ap): Promise<string | undefined> {
    const timingMaster = this.venues.getOne(ap.venue.name)?.lteConfiguration?.timingMasterApRef;
    if (!timingMaster) return NO_ADDRESS;
    try {
      const { details, lteDetails } = await ap.states.refresh();
      if (ap.serialNumber === timingMaster) return details?.ipAddressInternal;
      // An AP that was never in contact has told nothing.
      return lteDetails && (lteDetails.timingSourceIp ?? NO_ADDRESS);
    } catch {
      return undefined;
    }
  }

  /** A new AP of the venue, blank or with the values of another. Nothing is sent before it is submitted. */
  create(venueId: string, origAp?: ApData): Edit<ApData> {
    const ap = this.store.tenant.aps.ap.create(origAp);
    ap.venue = { name: venueId, displayName: '' };
    ap.apGroup = { name: '', displayName: '' };
    return ap;
  }

  async reboot(serialNumber: string): Promise<void> {
    await this.getOne(serialNumber)!.reboot();
  }

  /** Deleted APs count: the service still knows their serial numbers. */
  doesAPSerialExist(serialNumber: string): boolean {
    return this.getOne(serialNumber) !== undefined;
  }

  /** Whether another AP of the venue bears the name, whatever its capitals and the blanks around it. */
  doesAPNameExistInVenueActiveApsList(venueId: string, name: string, ownSerialNumber?: string): boolean {
    const asCompared = (text?: string) => text?.trim().toLowerCase();
    return this.getByVenue(venueId).some(
      (ap) => ap.serialNumber !== ownSerialNumber && asCompared(ap.provisioningData?.name) === asCompared(name),
    );
  }

  /** The serial number tells the kind of AP. */
  isLte(serialNumber: string): boolean {
    return serialNumber.slice(4, 6) === '29';
  }

  hasStateConnected(ap: Ap): boolean {
    return ap.states.statusCode?.startsWith('2') ?? false;
  }

  // No screen uses what follows yet.

  getAllNotSoftDeletedAps(): Ap[] {
    return this.getAll().filter(isActive);
  }

  getByIdList(serialNumbers: readonly string[]): Ap[] {
    return this.getAll().filter(({ id }) => serialNumbers.includes(id));
  }

  getByName(name: string): Ap | undefined {
    return this.getAll().find(({ provisioningData }) => provisioningData?.name === name);
  }

  filterModel(aps: readonly Ap[], model: string): Ap[] {
    return aps.filter(({ states }) => states.details?.model === model);
  }

  /** Each tag once. */
  getAllTags(aps: readonly Ap[] = this.getAll()): string[] {
    return [...new Set(aps.flatMap(({ tag }) => tag))];
  }

  /** Those with one of the tags, in the order of the tags; without tags all of them. */
  getByTag(aps: readonly Ap[], tags: readonly string[]): readonly Ap[] {
    return tags.length > 0 ? [...new Set(tags.flatMap((tag) => aps.filter((ap) => ap.tag.includes(tag))))] : aps;
  }

  getAllBonjours(serialNumber: string) {
    return [...new Set(this.getOne(serialNumber)!.bonjourPolicyRules)];
  }

  getInstallationPictureURI(serialNumber: string): string {
    return this.getOne(serialNumber)!.installationPicture.uri ?? '';
  }

  getRootApsList(page = 1, { filterParameter, filterValue }: ApsFilter = {}, forceAction = true): Promise<MeshApPage> {
    const query = { page, recordsPerPage: ALL_RECORDS, filterParameter, filterValue };
    return this.store.tenant.aps.getRootAps({ ...query, FORCE_ACTION: forceAction });
  }

  getMeshApsList(page = 1, macAddress?: string, forceAction = true): Promise<MeshApPage> {
    const query = { page, recordsPerPage: ALL_RECORDS, macAddress };
    return this.store.tenant.aps.getMeshAps({ ...query, FORCE_ACTION: forceAction });
  }

  testConnection(serialNumber: string) {
    return this.getOne(serialNumber)!.testConnection();
  }

  downloadLog(serialNumber: string) {
    return this.getOne(serialNumber)!.downloadLog();
  }

  factoryReset(serialNumber: string): Promise<unknown> {
    return this.getOne(serialNumber)!.factoryReset();
  }

  softDelete(serialNumber: string): Promise<unknown> {
    return this.getOne(serialNumber)!.softDelete();
  }

  undelete(serialNumber: string): Promise<unknown> {
    return this.getOne(serialNumber)!.undelete();
  }

  doesAPSerialExistInActiveApsList(serialNumber: string): boolean {
    return this.getAllNotSoftDeletedAps().some((ap) => ap.serialNumber === serialNumber);
  }
}

function isActive({ softDeletionTimestamp }: Ap): boolean {
  return !softDeletionTimestamp;
}

// No screen uses what follows yet.

/** Root and mesh APs are listed at once. */
const ALL_RECORDS = 1000;

export enum ApsStatus {
  Connected,
  Disconnected,
  Discovery,
  Rebooting,
  Provisioned,
}
