/*
 * Lets a marker go at one or more places in turn and checks where it ends up and whether it counts
 * as moved. All rows share one picture and one area for removal, given as boxes on screen, and the
 * order of drops matters because the helper remembers a removal.
 */
import { AddApToFloorplanHelper } from './add-ap-to-floorplan-helper';

/**
 * With a reach of 12 px, tips from 88 to 312 across and from 288 to 412 down count as on the
 * picture.
 */
const picture = { left: 100, top: 300, width: 200, height: 100 };
const removeArea = { left: 0, top: 700, width: 400, height: 73 };
const start = { x: 400, y: 800 };
const middle = { x: 4000, y: 2000 };

/** Where the finger lets a held marker go: its tip is 40 px below. */
const letGoAt = (x: number, y: number) => ({ left: x - 30, top: y - 40, width: 60, height: 80 });

// Letting go at (200, 310) puts the tip at (200, 350), the middle of the picture, hence 4000 and
// 2000. The tip at (305, 406) is outside but within reach, so it is held to the corner.
it.each([
  ['on the floor plan', [letGoAt(200, 310)], middle, true],
  ['at its upper left corner', [letGoAt(100, 260)], { x: 0, y: 0 }, true],
  ['a little beside its lower right corner', [letGoAt(305, 366)], { x: 8000, y: 4000 }, true],
  ['above it', [letGoAt(200, 200)], start, false],
  ['above it, after another place', [letGoAt(200, 310), letGoAt(200, 200)], start, false],
  // It goes back, but counts as moved.
  ['beside it', [letGoAt(350, 310)], start, true],
  ['where it is removed', [letGoAt(200, 740)], undefined, true],
  ['above the floor plan, once it was removed', [letGoAt(200, 740), letGoAt(200, 200)], undefined, true],
  ['on the floor plan, once it was removed', [letGoAt(200, 740), letGoAt(200, 310)], middle, true],
])('a marker that is let go %s', (_, markers, place, isMoved) => {
  const helper = new AddApToFloorplanHelper(start);
  expect(helper).toMatchObject({ place: start, isMoved: false });
  for (const marker of markers) helper.drop(marker, picture, removeArea);
  expect([helper.place, helper.isMoved]).toEqual([place, isMoved]);
});

it('waits beside the floor plan until it has a place there', () => {
  // Without a resting place, a drop beside the picture leaves no place, even after the marker has
  // had one.
  const helper = new AddApToFloorplanHelper();
  const places = [letGoAt(200, 200), letGoAt(200, 310), letGoAt(200, 200)].map((marker) => {
    helper.drop(marker, picture);
    return helper.place;
  });
  expect(places).toEqual([undefined, middle, undefined]);
});
