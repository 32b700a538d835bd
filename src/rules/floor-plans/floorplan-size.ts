interface Size {
  width: number;
  height: number;
}

/** The service keeps the pictures of all floor plans in this size. */
export const FLOORPLAN_SIZE: Readonly<Size> = { width: 2000, height: 1000 };

const STEP = 0.1;

/** How large a picture is drawn on a floor plan: it shrinks or grows by steps, to the last one that fits. */
export function sizeOnFloorplan({ width, height }: Size): Size {
  const isLarger = (size: Size) => size.width > FLOORPLAN_SIZE.width || size.height > FLOORPLAN_SIZE.height;
  const isSmaller = (size: Size) => size.width < FLOORPLAN_SIZE.width && size.height < FLOORPLAN_SIZE.height;
  const shrunk = (ratio: number) => ({ width: width / ratio, height: height / ratio });
  const grown = (share: number) => ({ width: width + width * share, height: height + height * share });

  if (isLarger({ width, height })) {
    let ratio = STEP;
    while (isLarger(shrunk(ratio))) ratio += STEP;
    return shrunk(ratio);
  }
  let growth = 0;
  for (let next = STEP; isSmaller(grown(next)); next += STEP) growth = next;
  return grown(growth);
}
