import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import { attemptingChange, leadingBack } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { AddApToFloorplanHelper } from '../../../rules/floor-plans/add-ap-to-floorplan-helper';
import { placeOfAp } from '../../../rules/floor-plans/ap-on-floorplan';
import type { Ap } from '../../../tenant/tree/tenant-tree';
import type { FloorplanSlide, FloorplanSlides } from '../../../ui/view-aps-on-floorplan/floorplan-slides';
import { ApPlacing } from '../ap-placing/ap-placing';

/** The edit mode of the viewer: an AP is moved on its floor plan, or taken off. That is saved when the screen is left. */
@Component({
  selector: 'app-floorplan-editor',
  imports: [ApPlacing, IonIcon, TranslatePipe],
  templateUrl: './floorplan-editor.html',
  styleUrl: './floorplan-editor.css',
})
export class FloorplanEditor extends State<'app.floorplan-viewer'> {
  /** As the tenant has it, or had it last. */
  readonly ap = input.required<Ap>();
  /** Those with the AP on them: one at most. */
  readonly floorplans = input.required<FloorplanSlides>();

  private readonly aps = inject(ApsMaModel);
  private readonly attemptChange = attemptingChange();
  private readonly messages = inject(MessageHandlingService);
  private readonly venues = inject(VenuesModel);
  private readonly apId = this.view.stateParams.apId ?? '';
  protected placing = this.asStored();
  /** The plan stays on screen when the AP was taken off it, and while its new place there isn't saved. */
  protected readonly slide = linkedSignal<FloorplanSlide | undefined, FloorplanSlide | undefined>({
    source: () => this.floorplans().shown[0],
    computation: (slide, previous) => {
      const last = previous?.value;
      const isAnother = slide?.plan.id !== last?.plan.id;
      return slide && !(isAnother && this.placing.isMoved) ? slide : last;
    },
  });

  constructor() {
    super();
    const leadBack = leadingBack();
    inject(UnsavedChanges).askBeforeLeaving(
      () => this.placing.isMoved && this.isApThere() && this.isPlanThere(),
      () => this.savePopUpCallBack(),
    );
    // Somebody else may have moved the AP, or deleted its floor plan. Of a deleted AP the viewer tells.
    whenTenantIsReloaded(() => {
      if (this.isApThere() && !this.isPlanThere()) void leadBack('ITEM_NOT_FOUND');
      else if (!this.placing.isMoved) this.placing = this.asStored();
    });
  }

  protected others({ aps }: FloorplanSlide): Ap[] {
    return aps.filter(({ id }) => id !== this.apId);
  }

  private isApThere(): boolean {
    return this.aps.getOne(this.apId) !== undefined;
  }

  private isPlanThere(): boolean {
    const floorplanId = this.slide()?.plan.name ?? '';
    return this.venues.getFloorplanById(floorplanId, this.view.stateParams.name) !== undefined;
  }

  private asStored(): AddApToFloorplanHelper {
    return new AddApToFloorplanHelper(placeOfAp(this.aps.getOne(this.apId)));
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
    const save = () => this.aps.placeAp(this.apId, this.slide()!.plan.name, this.placing.place);
    return Boolean(await this.attemptChange('SAVING_AP_LOCATION', save));
  }
}
