/*
 * Checks with the same rows whether an AP has a place on a floor plan at all, and whether that is
 * the plan asked for.
 */
import { doesApExistOnFp, isApOnFloorplan } from './ap-on-floorplan';

const at = (pixelLocation: object) => ({ metadata: { locationInfo: { pixelLocation } } });

// The row with 0 and 0 guards against a test for truthiness, which would lose APs on the edge.
it.each([
  ['on its edge', at({ floorName: 'ground', xLoc: 0, yLoc: 0 }), true],
  ['not given', undefined, false],
  ['without a place', at({}), false],
  ['without a floor', at({ xLoc: 5, yLoc: 5 }), false],
  ['without a coordinate', at({ floorName: 'ground', xLoc: 5, yLoc: null }), false],
  ['taken off', at({ floorName: 'ground', xLoc: 10000, yLoc: 5 }), false],
  ['taken off, told in letters', at({ floorName: 'ground', xLoc: 5, yLoc: '10000' }), false],
])('tells whether an AP is on a floor plan: %s', (_, ap, isPlaced) => {
  expect(doesApExistOnFp(ap)).toBe(isPlaced);
  // For the row without an AP both sides are undefined, so only `doesApExistOnFp` is really
  // checked there.
  expect(ap && isApOnFloorplan(ap, { name: 'ground' })).toBe(ap && isPlaced);
  expect(ap && isApOnFloorplan(ap, { name: 'first' })).toBe(ap && false);
});
