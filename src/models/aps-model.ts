import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { ApPage, ListedAp, PageQuery } from '../tenant/operations/operation-types';
import type { Ap, ApData } from '../tenant/tree/tenant-tree';
import type { Edit } from '../tenant/tree/tree-types';
import { VenuesModel } from './venues-model';

export type ApsFilter = Omit<PageQuery, 'page'>;

const NO_ADDRESS = '0.0.0.0';

/** The access points. Those that the service has put aside as deleted are still among the tenant's. */
@Injectable({ providedIn: 'root' })
export class ApsModel {
  static readonly TYPE_WIFI = 'wifi';
  static readonly TYPE_LTE = 'lte';

  /** What a page holds when the filter doesn't say. */
  readonly recordsPerPage = 20;
  protected readonly venues = inject(VenuesModel);
  private readonly store = inject(DataStore);

  getAll(): Ap[] {
    return [...this.store.tenant.aps.ap];
  }

  getOne(serialNumber: string): Ap | undefined {
    return this.store.tenant.aps.ap.byId(serialNumber);
  }

  /** Without those that are deleted. */
  getByVenue(venueId: string): Ap[] {
    return (this.venues.getOne(venueId)?.aps.ap ?? []).filter((ap) => !ap.softDeletionTimestamp);
  }

  /**
   * The first page is number 1. From then on the tree has the live states of the listed APs. Unless forced, an answer of the
   * last minute will do.
   */
  getPage(page = 1, filter: ApsFilter = {}, forceAction = true): Promise<ApPage> {
    const recordsPerPage = filter.recordsPerPage ?? this.recordsPerPage;
    return this.store.tenant.aps.getApList({ ...filter, FORCE_ACTION: forceAction, page, recordsPerPage });
  }

  /** Rejected without a reason when there is no such AP. Capitals count. */
  async getApByMacAddress(macAddress: string): Promise<ListedAp> {
    const { apMetadata = [] } = await this.getPage(1, { filterValue: 'tenant', criteriaValue: macAddress });
    return apMetadata.find(({ details }) => details?.macAddress === macAddress) ?? Promise.reject();
  }

  /** From which address an LTE AP takes its time; "0.0.0.0" when that isn't known. */
  async getLteApTimingMasterInfo(ap: Ap): Promise<string> {
    const timingMaster = this.venues.getOne(ap.venue.name)?.lteConfiguration?.timingMasterApRef;
    if (!timingMaster) return NO_ADDRESS;
    try {
      const { details, lteDetails } = await ap.states.refresh();
      const address = ap.serialNumber === timingMaster ? details?.ipAddressInternal : lteDetails?.timingSourceIp;
      return address ?? NO_ADDRESS;
    } catch {
      return NO_ADDRESS;
    }
  }

  /** A new AP of the venue. Nothing is sent before it is submitted. */
  create(venueId: string): Edit<ApData> {
    const ap = this.store.tenant.aps.ap.create();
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

  /** Whether another AP of the venue bears the name, whatever its capitals. */
  doesAPNameExistInVenueActiveApsList(venueId: string, name: string, ownSerialNumber?: string): boolean {
    return this.getByVenue(venueId).some(
      (ap) => ap.serialNumber !== ownSerialNumber && ap.provisioningData?.name?.toLowerCase() === name.toLowerCase(),
    );
  }

  /** The serial number tells the kind of AP. */
  isLte(serialNumber: string): boolean {
    return serialNumber.slice(4, 6) === '29';
  }

  hasStateConnected(ap: Ap): boolean {
    return ap.states.statusCode?.startsWith('2') ?? false;
  }
}
