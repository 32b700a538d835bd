/*
 * Shows what became of the entries in newAps.listOfAps, a map from AP name to its data that is
 * shared with the rest of the flow. On entering, ordinary transitions are locked and finish
 * becomes the callback of the lock, so the ways from here to a floor plan or to the correction
 * step have to go through stateGoThroughLock. Failed entries can be corrected, discarded or tried
 * again, and finish asks for confirmation while some are left.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { AddedApStatus } from '../../../reference/added-ap-status';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { inGroups } from '../../../rules/aps/serial-number';
import { isApOnFloorplan } from '../../../rules/floor-plans/ap-on-floorplan';
import { fromTree } from '../../../tenant/from-tree';
import type { Ap } from '../../../tenant/tree/tenant-tree';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { ignoreTaps } from '../../../ui/ignore-taps-below/ignore-taps-below';
import { AddAccessPointsController } from './add-access-points';

/** What has become of the new APs. Those that could not be created are corrected from here, and tried again. */
@Component({
  selector: 'app-add-access-point-success',
  imports: [IconButton, IonButton, IonContent, TranslatePipe],
  templateUrl: './success.html',
  styleUrl: './success.css',
})
export class AddAccessPointSuccessController extends State<'app.add-access-point.success'> implements ScreenPage {
  protected readonly AddedApStatus = AddedApStatus;
  protected readonly inGroups = inGroups;
  private readonly flow = inject(AddAccessPointsController);
  /**
   * Taken from the flow and not created here: deleting from its map in discard changes the list
   * for the other steps too.
   */
  protected readonly newAps = this.flow.newAps;
  private readonly aps = inject(ApsMaModel);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);

  /** Whoever discards all APs but one still sees the results of several, until the next try. */
  protected isSingleApAdded = this.newAps.listOfAps.size === 1;
  /** The single AP, once the tenant has it. */
  protected readonly ap = fromTree(() => this.aps.getOne(this.single.serialNumber));

  constructor() {
    super();
    this.setHeaderTitle('ADD_ACCESS_POINT');
  }

  entered(): void {
    // The lock and its callback belong together: with the lock alone, nothing would tie an attempt
    // to leave to the question in finish.
    this.transition.canTransit = false;
    this.transition.confirmPopUpCallBack = () => void this.finish();
  }

  protected get single() {
    // A map keeps the order of insertion, so this is the entry added first. For an empty map the
    // defaults apply at both levels, and name and serialNumber are empty strings instead of the
    // destructuring throwing.
    const [name = '', { serialNumber } = { serialNumber: '' }] = [...this.newAps.listOfAps][0] ?? [];
    return { name, serialNumber };
  }

  /** Leads out of the flow, to where it was opened. */
  protected async finish(): Promise<void> {
    // Without failures the question is skipped and the flow is left at once. With one or more, a
    // refusal leaves everything as it was, the lock included.
    const hasFailures = this.newAps.getNumberOfFailedAps() > 0;
    const mayLeave = !hasFailures || (await this.messages.isConfirmed({ body: 'ACCESS_POINTS_DISCARDED_MSG' }));
    if (mayLeave) this.transition.goBackToFirstUnmatchedViewName('app.add-access-point');
  }

  /** An AP whose floor plan somebody else has deleted still has its place there. */
  protected isOnFloorplan(ap: Ap): boolean {
    // A venue that is no longer in memory counts as having no plans, so the answer is false and
    // not an error.
    const plans = this.venues.getOne(ap.venue.name)?.floorplans.floorplan ?? [];
    return plans.some((plan) => isApOnFloorplan(ap, plan));
  }

  protected openFloorPlan(ap: Ap): void {
    const { venueId } = this.view.stateParams;
    // An AP with a place opens in the viewer, ready to be edited; one without goes to the list of
    // plans, with its id passed along.
    if (this.isOnFloorplan(ap)) {
      const params = { apId: ap.id, name: venueId, isVertical: false, isEditMode: true };
      this.transition.stateGoThroughLock('app.floorplan-viewer', params);
    } else {
      this.transition.stateGoThroughLock('app.list-floorplans', { apId: ap.id, venueId });
    }
  }

  protected correct(apId: string): void {
    this.transition.stateGoThroughLock('app.add-access-point.edit-failed-ap', { apId });
  }

  /** The next one comes up under the finger. */
  protected discard(name: string): void {
    this.newAps.listOfAps.delete(name);
    ignoreTaps(this.element);
  }

  protected async retry(name: string): Promise<void> {
    // The shared fields are filled from the entry before the flow is asked to retry, as they may
    // still hold the values of another AP. The name has to be a key of the map, or reading its
    // serial number throws.
    const { newAps } = this;
    newAps.typedName = name;
    newAps.apSerialNumber = newAps.listOfAps.get(name)!.serialNumber;
    // Only a retry that resolves to true brings the flag up to date. With two APs of which one is
    // discarded, the map has size 1 but the flag stays false until then.
    if (await this.flow.retry(name)) this.isSingleApAdded = newAps.listOfAps.size === 1;
  }
}
