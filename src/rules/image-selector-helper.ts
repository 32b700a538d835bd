import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../models/aps-model';
import { APStatusService } from '../reference/ap-status-service';
import type { MarkName } from '../reference/mark-name';
import type { OsTypes } from '../reference/os-types';
import { VenueStatusService } from '../reference/venue-status-service';
import { GlobalValuesService } from '../tenant/global-values-service';

export type ApPictureType = 'lte' | 'wifi';

/** An AP of the tree, or a row of a list of APs. */
interface ShownAp {
  serialNumber: string;
  statusCode?: string;
  states?: { statusCode?: string };
}

/** Looked for in this order: "Linux (Android)" is shown as Linux. */
const OS_PICTURES: readonly [keyof typeof OsTypes, string][] = [
  ['LINUX', 'linux'],
  ['WINDOWS', 'windows'],
  ['ANDROID', 'android'],
  ['MAC', 'ios'],
  ['IOS', 'ios'],
];

/** Which picture stands for what. Wi-Fi and LTE are told apart only where the tenant has LTE. */
@Injectable({ providedIn: 'root' })
export class ImageSelectorHelper {
  private readonly aps = inject(ApsModel);
  private readonly apStatus = inject(APStatusService);
  private readonly globalValues = inject(GlobalValuesService);
  private readonly venueStatus = inject(VenueStatusService);

  getNetworkImageSrc({ type }: { type?: string }): string {
    return `img/network-icons/network-${this.pictureType(type === 'lte' ? 'lte' : 'wifi')}-icon.svg`;
  }

  getApImageSrc({ serialNumber, statusCode, states }: ShownAp): string {
    const { mark, statusMsg } = this.apStatus.getStatus(statusCode || states?.statusCode);
    // Unlike its mark, the picture of an AP in an unknown state is red.
    const color = statusMsg === 'Error' ? 'red' : mark === 'yellow' ? 'orange' : mark;
    return `img/ap-icons/ap-${this.pictureType(this.aps.isLte(serialNumber) ? 'lte' : 'wifi')}-${color}.png`;
  }

  /** The mark of an AP on a floor plan. */
  getApToSetOnFloorplan(mark: MarkName, type: ApPictureType): string {
    const color = mark === 'grey' ? 'gray' : mark;
    return `img/ApOnFloorplanIcons/${this.pictureType(type)}_placed_${color}.png`;
  }

  getVenueImageSrcCallback(statusCode?: string): string {
    return `img/venue-icons/venue-${this.venueStatus.getStatus(statusCode).mark}-icon.svg`;
  }

  getClientsImageSrc({ osType = '' }: { osType?: string }): string {
    const picture = OS_PICTURES.find(([name]) => osType.toUpperCase().includes(name))?.[1] ?? 'unknown';
    return `img/ic_${picture}.png`;
  }

  private pictureType(type: ApPictureType): ApPictureType | 'general' {
    return this.globalValues.hasTenantFeatureLte() ? type : 'general';
  }
}
