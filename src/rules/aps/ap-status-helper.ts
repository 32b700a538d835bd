import { inject, Injectable } from '@angular/core';
import type { IAPStatus } from '../../reference/ap-status-service';
import { type ApPictureType, ImageSelectorHelper } from '../image-selector-helper';

export type ApStatus = IAPStatus['statusMsg'];

interface ApStatusHandler {
  color: string;
  /** The picture beside the status. */
  imgUrl: string;
  /** The mark of the AP on a floor plan. */
  imgSrc: string;
}

const offline = { color: 'gray', imgUrl: 'img/offline.png' };

const LOOKS: Record<ApStatus, Omit<ApStatusHandler, 'imgSrc'>> = {
  Operational: { color: 'green', imgUrl: 'img/ok-alert.jpg' },
  Critical: { color: 'red', imgUrl: 'img/red-alert.jpg' },
  Attention: { color: 'yellow', imgUrl: 'img/yellow-alert.jpg' },
  Offline: offline,
  Error: offline,
};

/** How the state of an AP looks. */
@Injectable({ providedIn: 'root' })
export class ApStatusHelper {
  private readonly pictures = inject(ImageSelectorHelper);

  getStatusInformation(status: ApStatus, type: ApPictureType): ApStatusHandler {
    const look = LOOKS[status];
    return { ...look, imgSrc: this.pictures.getApToSetOnFloorplan(look.color, type) };
  }
}
