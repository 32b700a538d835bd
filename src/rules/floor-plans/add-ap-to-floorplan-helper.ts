import { type Box, type Coordinates, pointOfMarker, tipOf } from './floorplan-grid';

/** No finger meets the edge of a picture itself: so far beside it, in px, a marker still lands on the edge. */
const REACH = 12;

/** Where the user has put a marker on a floor plan, or beside it. */
export class AddApToFloorplanHelper {
  /** None while the marker waits beside the floor plan. */
  place?: Coordinates;
  isMoved = false;

  /** `restingPlace` is where the marker goes back to when it is let go over nothing. */
  constructor(private restingPlace?: Coordinates) {
    this.place = restingPlace;
  }

  /** All boxes are those on screen. */
  drop(marker: Box, picture: Box, removeArea?: Box): void {
    const tip = tipOf(marker);
    const middle = tip.y - marker.height / 2;
    const isOnPicture = isWithin(tip.x, picture.left, picture.width) && isWithin(tip.y, picture.top, picture.height);
    if (!isOnPicture && removeArea && isWithin(middle, removeArea.top, removeArea.height)) {
      this.restingPlace = undefined;
    }
    this.place = isOnPicture ? pointOfMarker(marker, picture) : this.restingPlace;
    // One that was let go left or right of the picture counts, too, though it goes back.
    this.isMoved = !this.restingPlace || isWithin(tip.y, picture.top, picture.height);
  }
}

function isWithin(point: number, start: number, length: number): boolean {
  return point >= start - REACH && point <= start + length + REACH;
}
