import type { FilterItem } from '../../reference/filter-item';

/** The value of a filter that lets everything through. */
export const ALL = '0';

/** Without an option for the value, as for the default of a list of venues that is empty, there is no text for it. */
export function choose(item: FilterItem, value: string): void {
  const option = item.filterList.find((candidate) => candidate.value === value);
  item.filterValue = value;
  item.filterSelected = option && (value === ALL ? 'ALL' : option.name);
}

export function isChanged({ filterValue, filterDefault }: FilterItem): boolean {
  return filterValue !== filterDefault;
}
