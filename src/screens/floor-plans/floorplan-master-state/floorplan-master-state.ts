import { Component, inject } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { VenuesModel } from '../../../models/venues-model';
import { attemptingChange } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { ViewSlot } from '../../../navigation/view-slot';
import { stillThere } from '../../../reference/item-gone';
import { LoggerService } from '../../../reference/logger-service';
import { SessionEnded } from '../../../reference/session-ended';
import { StringUtils } from '../../../reference/string-utils';
import { DataStore } from '../../../tenant/data-store';
import type { Edited } from '../../../tenant/entities/entity-records';
import { floorplanPngOf } from './floorplan-png';

type CalibrationPoints = Edited<'_floorplanModel'>['calibrationPoints'];

/** The frame in which floor plans are added, and APs placed on them. It holds what was entered of a new one, and saves it. */
@Component({ selector: 'app-floorplan-master-state', imports: [ViewSlot], template: '<app-view-slot />' })
export class FloorplanMasterStateController extends State<'app.floorplan-master-state'> {
  /** The chosen picture, as data URL. */
  floorplanImage = '';
  floorplanName = '';
  floorNumber = '';
  /** Made once: after a failure the next try goes on with the same floor plan. */
  private floorplanId?: string;

  private readonly attemptChange = attemptingChange(() => this.view);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);
  private readonly store = inject(DataStore);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);

  /** Saves the floor plan as it was entered, with the picture as it is on screen, and leads out of the flow. */
  async sendFloorplanModelToServer(
    venueId: string,
    picture: HTMLImageElement,
    calibrationPoints?: CalibrationPoints,
  ): Promise<void> {
    const saved = await this.attemptChange(
      'UPLOADING_FLOORPLAN',
      async () => {
        await this.save(venueId, picture, calibrationPoints);
        return this.isTenantLoaded();
      },
      'FLOORPLAN_NOT_UPLOADED',
    );
    if (!saved) return;
    if (saved.result) {
      this.transition.goBackToFirstUnmatchedViewName('app.floorplan-master-state');
    } else {
      await this.messages.showPopup({ body: 'NEW_DATA_NOT_FETCHED' });
      this.transition.stateGo('app.dashboard', {}, { clearBackHistory: true, clearCacheViews: true });
    }
  }

  private async save(venueId: string, picture: HTMLImageElement, calibrationPoints: CalibrationPoints): Promise<void> {
    await stillThere(this.venues.getOne(venueId)).readForUpdate();
    const image = { data: await floorplanPngOf(picture) };
    const name = (this.floorplanId ??= StringUtils.createNcsKey(this.floorplanName));
    const floorplan = Object.assign(this.venues.createFloorplan(venueId), {
      name,
      displayName: this.floorplanName,
      floorNumber: Number(this.floorNumber),
      ...(calibrationPoints && { calibrationPoints }),
    });
    await floorplan.submit({ shallRefreshData: false });
    await this.venues.getFloorplanById(name, venueId)!.image.upload({ name, image });
  }

  /** The floor plan is saved by then, whatever comes of this. */
  private async isTenantLoaded(): Promise<boolean> {
    try {
      await this.store.refreshData();
      return true;
    } catch (error) {
      if (error instanceof SessionEnded) throw error;
      this.logger.error('Failed to load the tenant tree after uploading the floorplan');
      return false;
    }
  }
}
