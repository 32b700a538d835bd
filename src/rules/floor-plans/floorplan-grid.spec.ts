/*
 * Checks that placing a point on the picture and reading the marker back are inverse to each
 * other, and that markers outside are held to the edge.
 */
import { placeOnPicture, pointOfMarker } from './floorplan-grid';

const MARKER = { width: 23.58, height: 32 };
const picture = { left: 20, top: 300, width: 350, height: 175 };

it.each([
  { x: 0, y: 0 },
  { x: 4000, y: 2000 },
  { x: 300, y: 3999 },
  { x: 8000, y: 4000 },
])('reads a marker back from where it was placed: %o', (point) => {
  const { left, top } = placeOnPicture(point);
  const tip = { left: picture.left + (left / 100) * picture.width, top: picture.top + (top / 100) * picture.height };
  // The tip is the middle of the lower edge, so the box begins half a width left of it and a full
  // height above it.
  const marker = { ...MARKER, left: tip.left - MARKER.width / 2, top: tip.top - MARKER.height };
  expect(pointOfMarker(marker, picture)).toEqual(point);
});

// 355.5 + 32 is 387.5, half way down the picture, so y is 2000; likewise 183.21 + 11.79 is 195,
// half way across.
it.each([
  ['left of it', { left: -100, top: 355.5 }, { x: 0, y: 2000 }],
  ['right of it', { left: 365, top: 355.5 }, { x: 8000, y: 2000 }],
  ['above it', { left: 183.21, top: 200 }, { x: 4000, y: 0 }],
  ['below it', { left: 183.21, top: 470 }, { x: 4000, y: 4000 }],
])('takes the edge of the picture for a marker %s', (_, corner, point) => {
  expect(pointOfMarker({ ...MARKER, ...corner }, picture)).toEqual(point);
});
