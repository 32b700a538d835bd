import type { Ap, Floorplan } from '../../tenant/tree/tenant-tree';
import type { Coordinates } from './floorplan-grid';

/** Stands in place of a coordinate where an AP was taken off its floor plan. */
const REMOVED = 10_000;

type PlacedAp = {
  metadata?: { locationInfo?: { pixelLocation?: Partial<Ap['metadata']['locationInfo']['pixelLocation']> } };
};

/** Whether an AP has a place on a floor plan. */
export function doesApExistOnFp(ap: PlacedAp | undefined): boolean {
  const { floorName, xLoc, yLoc } = ap?.metadata?.locationInfo?.pixelLocation ?? {};
  return floorName != null && [xLoc, yLoc].every((coordinate) => coordinate != null && Number(coordinate) !== REMOVED);
}

/** Whether an AP has its place on this floor plan. */
export function isApOnFloorplan(ap: PlacedAp, { name }: Pick<Floorplan, 'name'>): boolean {
  return doesApExistOnFp(ap) && ap.metadata?.locationInfo?.pixelLocation?.floorName === name;
}

/** Where an AP stands on its floor plan, if it is on one. */
export function placeOfAp(ap: Ap | undefined): Coordinates | undefined {
  if (!ap || !doesApExistOnFp(ap)) return undefined;
  const { xLoc, yLoc } = ap.metadata.locationInfo.pixelLocation;
  return { x: Number(xLoc), y: Number(yLoc) };
}
