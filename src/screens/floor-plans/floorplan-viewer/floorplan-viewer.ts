import { Component, inject, type Signal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { ApsModel } from '../../../models/aps-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { nameOfAp } from '../../../rules/aps/ap-name';
import type { Ap } from '../../../tenant/tree/tenant-tree';
import { ApStatusPopup } from '../../../ui/ap-status-popup/ap-status-popup';
import { ImageMappingIcons } from '../../../ui/image-mapping-icons/image-mapping-icons';
import { PinchZoom } from '../../../ui/pinch-zoom/pinch-zoom';
import { FloorplanSlides } from '../../../ui/view-aps-on-floorplan/floorplan-slides';
import { PresentSlide } from '../../../ui/view-aps-on-floorplan/present-slide';
import { SlideDots } from '../../../ui/view-aps-on-floorplan/slide-dots';
import { FloorplanEditor } from './floorplan-editor';

/**
 * The floor plans of a venue, or the one on which an AP has its place, each over the whole screen. As a phone is higher than
 * wide, they lie on their side. In edit mode that one lies as it is, and the AP can be moved on it, or taken off.
 */
@Component({
  selector: 'app-floorplan-viewer',
  imports: [FloorplanEditor, ImageMappingIcons, IonContent, PinchZoom, PresentSlide, SlideDots],
  templateUrl: './floorplan-viewer.html',
  styleUrl: './floorplan-viewer.css',
})
export class FloorplanViewerController extends State<'app.floorplan-viewer'> {
  protected readonly params = this.view.stateParams;
  protected readonly floorplans = new FloorplanSlides(
    signal(this.params.name),
    signal(this.params.apId || undefined),
    signal(true),
  );

  private readonly aps = inject(ApsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly venues = inject(VenuesModel);

  /** The AP or the venue that the screen is about. */
  protected readonly ap = this.params.apId ? this.withPlan(() => this.aps.getOne(this.params.apId!)) : undefined;
  private readonly venue = this.ap ? undefined : this.withPlan(() => this.venues.getOne(this.params.name));

  constructor() {
    super();
    this.setHeaderTitle(() => {
      const ap = this.ap?.();
      return { plain: ap ? nameOfAp(ap) : (this.venue?.()?.displayName ?? '') };
    });
  }

  /** There is nothing to see without a floor plan. The editor tells by itself when its own is gone. */
  private withPlan<Entity>(find: () => Entity | undefined): Signal<Entity | undefined> {
    const hasPlan = () => this.params.isEditMode || this.floorplans.shown.length > 0;
    return entityOfScreen(() => (hasPlan() ? find() : undefined));
  }

  protected showPopover(ap: Ap): void {
    const body = { component: ApStatusPopup, inputs: { apId: ap.id } };
    void this.messages.showPopup({ title: { plain: nameOfAp(ap) }, body, canBeTappedAway: true });
  }
}
