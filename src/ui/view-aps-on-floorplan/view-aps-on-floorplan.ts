import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import { TransitionService } from '../../navigation/transition-service';
import type { TextKey } from '../../reference/text-key';
import { ImageMappingIcons } from '../image-mapping-icons/image-mapping-icons';
import { FloorplanSlides } from './floorplan-slides';
import { type KeptSlide, PresentSlide } from './present-slide';
import { SlideDots } from './slide-dots';

/**
 * The floor plans of a venue as a card, or, with `apId`, the one on which the AP has its place. A tap on a plan opens it over
 * the whole screen.
 */
@Component({
  selector: 'app-view-aps-on-floorplan',
  imports: [ImageMappingIcons, PresentSlide, SlideDots, TranslatePipe],
  templateUrl: './view-aps-on-floorplan.html',
  styleUrl: './view-aps-on-floorplan.css',
  host: { class: 'card', '[hidden]': 'floorplans.shown.length === 0 && !link' },
})
export class ViewApsOnFloorplan {
  readonly venueId = input.required<string>();
  /** The serial number. */
  readonly apId = input<string>();
  /** For a host that asks for the AP's state itself: false until its answer is there, or has failed. */
  readonly shouldRequestState = input(true);

  protected readonly floorplans = new FloorplanSlides(this.venueId, this.apId, this.shouldRequestState);

  private readonly administrators = inject(AdministratorModel);
  private readonly transition = inject(TransitionService);

  /** What can be done next, as the card's last line. */
  protected get link(): { text: TextKey; open: () => void } | undefined {
    const [venueId, apId, plan] = [this.venueId(), this.apId(), this.floorplans.shown[0]?.plan];
    if (this.administrators.isReadOnlyMode()) return undefined;
    if (!apId) {
      const open = () => this.transition.stateGo('app.floorplan-master-state.add-floorplan', { id: venueId });
      return { text: 'ADD_FLOORPLAN', open };
    }
    if (!plan) {
      const open = () => this.transition.stateGo('app.list-floorplans', { venueId, apId });
      return { text: 'PLACE_ON_FLOORPLAN', open };
    }
    return this.floorplans.hasNoPicture(plan) ? undefined : { text: 'EDIT', open: () => this.click(true) };
  }

  /** The viewer begins with the slide that was tapped. */
  protected click(isEditMode: boolean, slide = 0): void {
    const [name, apId] = [this.venueId(), this.apId()];
    this.transition.stateGo(
      'app.floorplan-viewer',
      { name, apId, isVertical: !isEditMode, isEditMode },
      { kept: { slide } satisfies KeptSlide },
    );
  }
}
