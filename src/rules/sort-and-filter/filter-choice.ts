import type { LongChoice } from '../../reference/filter-item';

/** The value of a filter that lets everything through. */
export const ALL = '0';

/** Without an option for the value, as for the default of a list of venues that is empty, there is no text for it. */
export function choose(item: LongChoice, value: string): void {
  const option = item.filterList.find((candidate) => candidate.value === value);
  item.filterValue = value;
  item.filterSelected = option && (value === ALL ? 'ALL' : option.name);
}

export function isChanged({ filterValue, filterDefault }: LongChoice): boolean {
  return filterValue !== filterDefault;
}
