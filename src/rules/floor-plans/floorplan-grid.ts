import { AppConstants } from '../../reference/app-constants';

/** Across and down the grid on which the service keeps the places of APs. It lies over the whole picture, whatever its size. */
const ACROSS = AppConstants.SERVER_SCALE;
const DOWN = AppConstants.SERVER_SCALE_Y_COORDINATES;

/** A point on the grid, in whole units. */
export interface Coordinates {
  x: number;
  y: number;
}

/** What an element takes up on screen, such as its `getBoundingClientRect()`. */
export type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

/** Where a point of the grid lies on the picture, in percent of its width and height. */
export function placeOnPicture({ x, y }: Coordinates): { left: number; top: number } {
  return { left: (x / ACROSS) * 100, top: (y / DOWN) * 100 };
}

/** Where on screen a marker has its tip: in the middle of its lower edge. */
export function tipOf({ left, top, width, height }: Box): { x: number; y: number } {
  return { x: left + width / 2, y: top + height };
}

/** The point on which the tip of a marker stands. Beside the picture it is the nearest point of the picture's edge. */
export function pointOfMarker(marker: Box, picture: Box): Coordinates {
  const tip = tipOf(marker);
  const x = (tip.x - picture.left) / picture.width;
  const y = (tip.y - picture.top) / picture.height;
  return { x: Math.round(within(x) * ACROSS), y: Math.round(within(y) * DOWN) };
}

function within(share: number): number {
  return Math.min(1, Math.max(0, share));
}
