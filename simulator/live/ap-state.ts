/** What the service knows of an AP beside its configuration. */
export interface ApState {
  serial: string;
  /** Key of its venue. */
  venue: string;
  mac: string;
  innerAddress: string;
  outerAddress: string;
  /** As it was last set: read it through `LiveState.apStatus`. */
  status: string;
  /** The status that follows by itself. */
  next?: { status: string; from: number };
  /** Start of its running time; in the future while it starts. */
  upSince: number;
  /** Of an LTE AP with an external source: the address of that source. */
  timingSource?: string;
}

/** APs that were never in contact tell nothing about themselves. */
export const NEVER_CONTACTED = '1001';

export type StatusCategory = 'UI-1xxx' | 'UI-2xxx' | 'UI-3xxx' | 'UI-4xxx';

/** Status codes are counted and filtered by their first digit. */
export function categoryOf(status: string): StatusCategory {
  return `UI-${status[0]}xxx` as StatusCategory;
}

export function isOperational(status: string): boolean {
  return categoryOf(status) === 'UI-2xxx';
}
