/*
 * Lets the user drag two pins, each onto the same feature on the street map and on the floor plan
 * picture, and hands the two pairs to the surrounding flow, which saves the plan. Each pin keeps
 * its map position and its place on the plan separately, and what is shown follows from which of
 * these are set. The venue's geocoded address gives the map its place. The plan's name and the
 * saving belong to the parent state, so this screen holds nothing but the pins and the view.
 */
import { afterNextRender, Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { LatLng } from 'leaflet';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { AppConstants } from '../../../reference/app-constants';
import type { Phrase } from '../../../reference/text-key';
import { AddApToFloorplanHelper } from '../../../rules/floor-plans/add-ap-to-floorplan-helper';
import { placeOnPicture, tipOf } from '../../../rules/floor-plans/floorplan-grid';
import { DialogLayer } from '../../../ui/dialog-layer/dialog-layer';
import { Aim } from '../../../ui/drag-marker/aim';
import { DragMarker } from '../../../ui/drag-marker/drag-marker';
import { FailedState } from '../../../ui/failed-state/failed-state';
import { ImageMappingIcons } from '../../../ui/image-mapping-icons/image-mapping-icons';
import { Loading } from '../../../ui/loading/loading';
import { type Place, placeAt } from '../../../ui/street-map/place';
import { StreetTiles } from '../../../ui/street-map/street-tiles';
import { FloorplanMasterStateController } from '../floorplan-master-state/floorplan-master-state';

const { IS_CALIBRATION_RAN_BEFORE } = AppConstants.LOCAL_STORAGE_KEYS;
type TabChoice = 'SPLIT_VIEW' | 'MAP' | 'FLOORPLAN';

/** Marks a feature that can be seen on the map as well as on the floor plan. */
interface Pin {
  name: Phrase;
  picture: string;
  /** Where it waits on the map, whatever part of it is in sight. */
  waitingPlace: { left: string; top: string };
  /** Set once it was dragged there. */
  position?: LatLng;
  onFloorplan: AddApToFloorplanHelper;
}

/** Ties a new floor plan to the earth: two pins mark the same two features on the map and on the floor plan. Then it is saved. */
@Component({
  selector: 'app-calibrate-floor-plan',
  imports: [
    Aim,
    DialogLayer,
    DragMarker,
    FailedState,
    ImageMappingIcons,
    IonButton,
    Loading,
    StreetTiles,
    TranslatePipe,
  ],
  templateUrl: './calibrate-floor-plan.html',
  styleUrl: './calibrate-floor-plan.css',
})
export class CalibrateFloorPlanController extends State<'app.floorplan-master-state.calibrate-floor-plan'> {
  protected readonly flow = inject(FloorplanMasterStateController);
  protected readonly placeOnPicture = placeOnPicture;
  protected readonly tabs: readonly TabChoice[] = ['SPLIT_VIEW', 'MAP', 'FLOORPLAN'];
  protected currentTab: TabChoice = 'SPLIT_VIEW';
  /**
   * The order counts: click() sends the first pin as calibrationPoint1 and the second as
   * calibrationPoint2. Each pin has a helper of its own, so moving one on the plan leaves the
   * other alone.
   */
  protected readonly pins: readonly Pin[] = [
    {
      name: { key: 'PIN', values: { number: 1 } },
      picture: 'img/first_calibration_marker.png',
      waitingPlace: { left: '90%', top: '30%' },
      onFloorplan: new AddApToFloorplanHelper(),
    },
    {
      name: { key: 'PIN', values: { number: 2 } },
      picture: 'img/second_calibration_marker.png',
      waitingPlace: { left: '90%', top: '80%' },
      onFloorplan: new AddApToFloorplanHelper(),
    },
  ];
  /** The first time on each phone. */
  protected isHelpViewShown = localStorage.getItem(IS_CALIBRATION_RAN_BEFORE) === null;
  protected readonly map = viewChild(StreetTiles);
  private readonly floorplan = viewChild.required(ImageMappingIcons);
  private readonly help = viewChild(DialogLayer);
  private readonly venues = inject(VenuesModel);
  private readonly venueId = this.view.stateParams.venueId;
  private readonly venue = entityOfScreen(() => this.venues.getOne(this.venueId));
  /**
   * Needs venueId, venues and venue, so it has to stay below them: fields are set up from top to
   * bottom.
   */
  protected place = this.placeOfVenue();

  constructor() {
    super();
    this.setHeaderTitle({ plain: this.flow.floorplanName });
    localStorage.setItem(IS_CALIBRATION_RAN_BEFORE, 'true');
    afterNextRender(() => this.help()?.open());
  }

  /** Pins stand on the map as soon as there is something to see, and nothing lies over it. */
  protected get hasMapPins(): boolean {
    return !this.isHelpViewShown && this.map()?.hasStreets() === true;
  }

  protected get isCalibrationDone(): boolean {
    // Both halves of both pins are needed, as calibrationPointOf() relies on them without a check.
    // With pin 1 on both sides and pin 2 only on the map, this is still false.
    return this.pins.every(({ position, onFloorplan }) => position && onFloorplan.place);
  }

  /** Pins wait in the strip at the right. */
  protected get isDragZoneAreaShown(): boolean {
    // A missing map position counts only while the map can take pins. With both pins on the plan
    // and no streets to see, the strip is hidden; once streets appear, it is shown again for the
    // pins without a position.
    return this.pins.some(({ position, onFloorplan }) => !onFloorplan.place || (this.hasMapPins && !position));
  }

  /**
   * The position is kept as latitude and longitude, so its pixels are asked of the map anew at
   * each call instead of being stored.
   */
  protected placeOnMap({ position, waitingPlace }: Pin): { left: string; top: string } {
    if (!position) return waitingPlace;
    const { x, y } = this.map()!.pointAt(position);
    return { left: `${x}px`, top: `${y}px` };
  }

  protected tryAgain(): void {
    // The address is read again as well, since the venue may have been without a usable one when
    // the screen was made.
    this.place = this.placeOfVenue();
    this.map()?.tryAgain();
  }

  /** Beside the map it goes back. */
  protected dropOnMap(pin: Pin, marker: DOMRect, map: DOMRect): void {
    // What counts is the marker's tip, not its corner. Both rectangles share one origin, so
    // subtracting the map's edges gives a point within the map: a tip at x 150 over a map starting
    // at 100 gives 50. Edges count as inside; outside them the pin keeps the position it had, if
    // any.
    const tip = tipOf(marker);
    const [x, y] = [tip.x - map.left, tip.y - map.top];
    if (x >= 0 && x <= map.width && y >= 0 && y <= map.height) pin.position = this.map()!.positionAt(x, y);
  }

  protected click(): void {
    // Only to be called when isCalibrationDone holds. The image element itself is handed over
    // because the flow draws the PNG from it, at the size it has on screen.
    const [calibrationPoint1, calibrationPoint2] = this.pins.map(calibrationPointOf);
    const picture = this.floorplan().picture()!.nativeElement;
    void this.flow.sendFloorplanModelToServer(this.venueId, picture, { calibrationPoint1, calibrationPoint2 });
  }

  private placeOfVenue(): Place | undefined {
    return placeAt(this.venue()?.geocodedAddress);
  }
}

function calibrationPointOf({ position, onFloorplan }: Pin) {
  const { lat, lng } = position!;
  const { x, y } = onFloorplan.place!;
  return { geoCoordinates: { latitude: String(lat), longitude: String(lng) }, xLoc: x, yLoc: y };
}
