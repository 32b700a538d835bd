import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { AddApToFloorplanHelper } from '../../../rules/floor-plans/add-ap-to-floorplan-helper';
import { placeOfAp } from '../../../rules/floor-plans/ap-on-floorplan';
import type { Ap } from '../../../tenant/tree/tenant-tree';
import { ApStatusPopup } from '../../../ui/ap-status-popup/ap-status-popup';
import { ImageMappingIcons } from '../../../ui/image-mapping-icons/image-mapping-icons';
import { PinchZoom } from '../../../ui/pinch-zoom/pinch-zoom';
import { type FloorplanSlide, FloorplanSlides } from '../../../ui/view-aps-on-floorplan/floorplan-slides';
import { PresentSlide } from '../../../ui/view-aps-on-floorplan/present-slide';
import { SlideDots } from '../../../ui/view-aps-on-floorplan/slide-dots';
import { ApPlacing } from '../ap-placing/ap-placing';

/**
 * The floor plans of a venue, or the one on which an AP has its place, each over the whole screen. As a phone is higher than
 * wide, they lie on their side. In edit mode that one lies as it is, and the AP can be moved on it, or taken off.
 */
@Component({
  selector: 'app-floorplan-viewer',
  imports: [ApPlacing, ImageMappingIcons, IonContent, IonIcon, PinchZoom, PresentSlide, SlideDots, TranslatePipe],
  templateUrl: './floorplan-viewer.html',
  styleUrl: './floorplan-viewer.css',
})
export class FloorplanViewerController extends State<'app.floorplan-viewer'> implements ScreenPage {
  protected readonly params = this.view.stateParams;
  protected readonly floorplans = new FloorplanSlides(
    signal(this.params.name),
    signal(this.params.apId || undefined),
    signal(true),
  );

  private readonly aps = inject(ApsMaModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  private readonly venues = inject(VenuesModel);

  protected readonly ap = this.params.apId ? entityOfScreen(() => this.storedAp) : undefined;
  private readonly venue = this.ap ? undefined : entityOfScreen(() => this.venues.getOne(this.params.name));
  /** Of the AP that is moved in edit mode. */
  protected placing = new AddApToFloorplanHelper(placeOfAp(this.ap?.()));
  private lastSlide?: FloorplanSlide;

  constructor() {
    super();
    this.setHeaderTitle(() => {
      const ap = this.ap?.();
      return { plain: ap ? nameOfAp(ap) : (this.venue?.()?.displayName ?? '') };
    });
    // Somebody else may have moved it.
    whenTenantIsReloaded(() => {
      if (!this.placing.isMoved) this.placing = new AddApToFloorplanHelper(placeOfAp(this.storedAp));
    });
  }

  entered(): void {
    if (!this.params.isEditMode) return;
    this.unsavedChanges.askBeforeLeaving(
      () => this.placing.isMoved && Boolean(this.storedAp),
      () => this.savePopUpCallBack(),
    );
  }

  /** The plan stays on screen when the AP was taken off it, and while its new place there isn't saved. */
  protected get editedSlide(): FloorplanSlide | undefined {
    const [slide] = this.floorplans.shown;
    const isAnother = slide?.plan.id !== this.lastSlide?.plan.id;
    if (slide && !(isAnother && this.placing.isMoved)) this.lastSlide = slide;
    return this.lastSlide;
  }

  private get storedAp(): Ap | undefined {
    return this.aps.getOne(this.params.apId ?? '');
  }

  protected others({ aps }: FloorplanSlide): Ap[] {
    return aps.filter(({ id }) => id !== this.params.apId);
  }

  protected showPopover(ap: Ap): void {
    const body = { component: ApStatusPopup, inputs: { apId: ap.id } };
    void this.messages.showPopup({ title: { plain: nameOfAp(ap) }, body });
  }

  /** Whether the screen may be left: the new place is saved, or given up. */
  private async savePopUpCallBack(): Promise<boolean> {
    const choice = await this.messages.showPopup<'discard' | 'commit'>({
      title: 'COMMIT_CHANGES',
      body: 'YOU_HAVE_UNSAVED_CHANGES',
      buttons: [
        { text: 'DISCARD', handler: () => 'discard' },
        { text: 'COMMIT', handler: () => 'commit' },
      ],
      canBeTappedAway: true,
    });
    if (choice !== 'commit') return choice === 'discard';
    const save = () => this.aps.placeAp(this.params.apId!, this.editedSlide!.plan.name, this.placing.place);
    return Boolean(await this.messages.attempt('SAVING_AP_LOCATION', save));
  }
}
