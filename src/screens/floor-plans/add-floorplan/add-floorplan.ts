/*
 * Collects the name, floor number and picture of a new floor plan for a venue. The values are held
 * by the controller of the surrounding flow and not by this class, which checks them, steps the
 * number and fetches the picture. In the end it either moves on to calibration or has the flow
 * send the plan at once.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { ImagePickerService } from '../../../messages/picture-popup/image-picker-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { FLOORPLAN_SIZE } from '../../../rules/floor-plans/floorplan-size';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { IntegerInputController } from '../../../ui/integer-input/integer-input';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { RepeatWhileHeld } from '../../../ui/repeat-while-held/repeat-while-held';
import { FloorplanMasterStateController } from '../floorplan-master-state/floorplan-master-state';

/** A new floor plan for a venue: what it is called, on which floor it is, and its picture. */
@Component({
  selector: 'app-add-floorplan',
  imports: [
    CheckboxQxController,
    FieldLabel,
    FormsModule,
    IntegerInputController,
    IonButton,
    IonContent,
    IonIcon,
    IonInput,
    KeyboardHelper,
    RepeatWhileHeld,
    TranslatePipe,
  ],
  templateUrl: './add-floorplan.html',
  styleUrl: './add-floorplan.css',
})
export class AddFloorplanController extends State<'app.floorplan-master-state.add-floorplan'> {
  protected readonly flow = inject(FloorplanMasterStateController);
  protected isCalibrationChecked = true;
  private readonly pictures = inject(ImagePickerService);
  private readonly transition = inject(TransitionService);
  private readonly venueId = this.view.stateParams.id;

  constructor() {
    super();
    const venues = inject(VenuesModel);
    const venue = entityOfScreen(() => venues.getOne(this.venueId));
    this.setHeaderTitle(() => ({ plain: venue()?.displayName ?? '' }));
  }

  protected get isFloorNumber(): boolean {
    // A digit is required because Number('') and Number(' ') are 0 and would pass as a floor. '-2'
    // and '0' are accepted, '1.5' is not, nor is a number too large to be exact.
    return /\d/.test(this.flow.floorNumber) && Number.isSafeInteger(Number(this.flow.floorNumber));
  }

  /**
   * An empty string stands for a picture that is not there, just as for a missing name.
   */
  protected areAllRequiredFieldsFilled(): boolean {
    return this.flow.floorplanName !== '' && this.isFloorNumber && this.flow.floorplanImage !== '';
  }

  protected stepFloorNumber(step: 1 | -1): void {
    // Text that is no number counts as 0, so a step up from an empty field gives '1', and from
    // '-1' it gives '0'. The result is turned back into text, since that is what the field holds.
    this.flow.floorNumber = String((Number(this.flow.floorNumber) || 0) + step);
  }

  protected async uploadImage(): Promise<void> {
    const size = { targetWidth: FLOORPLAN_SIZE.width, targetHeight: FLOORPLAN_SIZE.height };
    const picture = await this.pictures.getImageFromPhone('FLOOR_PLAN', this.flow.floorplanImage, size);
    // There are three outcomes: a string is the new picture, true empties the field, and anything
    // falsy leaves the present picture as it was.
    if (picture) this.flow.floorplanImage = picture === true ? '' : picture;
  }

  /** Where it shall be calibrated first, that saves it. */
  protected click(picture: HTMLImageElement): void {
    const { venueId } = this;
    if (this.isCalibrationChecked) {
      // Only the venue's id is passed on; name, number and picture stay in the flow.
      this.transition.stateGo('app.floorplan-master-state.calibrate-floor-plan', { venueId });
    } else {
      // Nothing here waits for the sending to end, so what follows it is up to the flow.
      void this.flow.sendFloorplanModelToServer(venueId, picture);
    }
  }
}
