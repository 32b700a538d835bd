/*
 * Asks for the name of a new AP and shows the venue and the APs collected so far, or hosts the
 * edit form when the screen is opened in edit mode. What is typed lives in the newAps object of
 * the surrounding flow, so it outlasts this screen and is seen by the other steps. The list on the
 * screen is a separate array made from the flow's map, and a removal has to change both.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import type { NewAp } from '../../../rules/aps/new-aps';
import { inGroups, isSerialNumberValid } from '../../../rules/aps/serial-number';
import { fromTree } from '../../../tenant/from-tree';
import type { Venue } from '../../../tenant/tree/tenant-tree';
import { AccordionListCardViewController } from '../../../ui/accordion-list-card-view/accordion-list-card-view';
import { RowBody } from '../../../ui/accordion-list-card-view/row-body';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { SerialNumberInput } from '../../../ui/serial-number-input/serial-number-input';
import { AddAccessPointsController } from './add-access-points';
import { ApNameField } from './ap-name-field';
import { EditAp } from './edit-ap';

/** The second step to a new AP: its name, beside the APs that are collected already. In edit mode, the form of an AP. */
@Component({
  selector: 'app-add-access-point-details',
  imports: [
    AccordionListCardViewController,
    ApNameField,
    EditAp,
    FieldLabel,
    IonButton,
    IonContent,
    IonInput,
    KeyboardHelper,
    ListRow,
    RowBody,
    SerialNumberInput,
    TranslatePipe,
  ],
  templateUrl: './details.html',
  styleUrl: './details.css',
})
export class AddAccessPointDetailsController extends State<'app.add-access-point.details'> implements ScreenPage {
  protected readonly flow = inject(AddAccessPointsController);
  protected readonly newAps = this.flow.newAps;
  /**
   * Fixed for the life of the screen; a missing parameter means a new AP.
   */
  protected readonly isEditMode = this.view.stateParams.isEditMode ?? false;
  protected readonly inGroups = inGroups;
  protected readonly isSerialNumberValid = isSerialNumberValid;
  private readonly venues = inject(VenuesModel);
  protected readonly venue = fromTree(() => this.venues.getOne(this.view.stateParams.venueId));
  /**
   * Entries of name and AP, copied from the map when the screen is built. Later changes to the map
   * don't show here by themselves.
   */
  protected listOfApsForAccordion = [...this.newAps.listOfAps];

  constructor() {
    super();
    this.setHeaderTitle(this.isEditMode ? 'EDIT_AP' : 'ACCESS_POINT_DETAILS');
    if (this.isEditMode) return;
    // Set before the default name is asked for. Edit mode has returned by now, so it leaves the
    // collected entry alone.
    this.newAps.venueId = this.view.stateParams.venueId;
    this.newAps.typedName = this.newAps.getAPDefaultValue();
  }

  entered(): void {
    if (!this.isEditMode) this.flow.askBeforeLeaving();
  }

  /** The street has a line of its own. A venue may lack any part. */
  protected addressLinesOf({ streetAddress }: Venue): string[] {
    // With zip "12345", A3 "Springfield", A1 "US" and the road "Main St 1", the lines are "Main St
    // 1" and "12345 Springfield, US". Without zip and A3 the second is just "US", and without an
    // address there are no lines.
    const { A1, A3, primaryRoadName, zip } = streetAddress ?? {};
    const city = [zip, A3].filter(Boolean).join(' ');
    return [primaryRoadName ?? '', [city, A1].filter(Boolean).join(', ')].filter(Boolean);
  }

  protected readonly nameOf = ([name]: [string, NewAp]): string => name;

  protected shouldEnableCreateBtn(): boolean {
    return this.newAps.areApFieldsValid() && !this.isSerialNumberTaken();
  }

  /** Not by the AP itself, which is on the list while it is being created. */
  protected isSerialNumberTaken(): boolean {
    const { apName, apSerialNumber, listOfAps } = this.newAps;
    // If the list holds "Lobby" with the very serial number at hand, the answer is false without a
    // further look. If the name isn't listed, the left side is undefined and differs, so
    // isApAlreadyAdded() decides.
    return listOfAps.get(apName)?.serialNumber !== apSerialNumber && this.newAps.isApAlreadyAdded();
  }

  protected removeItemFromListOfApsForAccordion([name]: [string, NewAp]): void {
    this.newAps.listOfAps.delete(name);
    // A new array instead of a change in place; the map above is what the creation goes by.
    this.listOfApsForAccordion = this.listOfApsForAccordion.filter(([other]) => other !== name);
  }
}
