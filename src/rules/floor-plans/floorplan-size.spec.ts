/*
 * Checks the drawn size of pictures that fit, that are too large and that have room to grow.
 */
import { sizeOnFloorplan } from './floorplan-size';

// Width 2200 skips the ratio 1.1: the added steps of 0.1 come out slightly below it, leaving the
// width just over 2000, so 1.2 gives 1833.33.
it.each([
  ['is drawn as it is', [2000, 1000], [2000, 1000]],
  ['stays smaller than a step', [1900, 950], [1900, 950]],
  ['stays as high as the floor plan', [1000, 1000], [1000, 1000]],
  ['shrinks', [2200, 1000], [1833.33, 833.33]],
  ['shrinks to its height', [4000, 3000], [1333.33, 1000]],
  ['shrinks to its width', [3000, 1000], [2000, 666.67]],
  ['grows', [360, 180], [1980, 990]],
  ['grows by less than its width', [1000, 500], [1900, 950]],
  ['grows to nearly all', [200, 100], [2000, 1000]],
])('a picture %s: %j', (_, [width = 0, height = 0], drawn) => {
  const size = sizeOnFloorplan({ width, height });
  // Rounding hides such remainders: 200 by 100 grows to a hair under 2000 by 1000.
  expect([size.width, size.height].map((length) => Number(length.toFixed(2)))).toEqual(drawn);
});
