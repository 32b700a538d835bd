import type { ApsFilter } from '../../models/aps-model';

/** What a list of APs is narrowed to, by the keys of networks, venues and AP groups. */
export interface ApChoice {
  wlan?: string;
  /** One of `FilterApStatus`. */
  status?: string;
  venue?: string;
  apGroup?: string;
}

/** What a list of APs is narrowed to by what it belongs to: a network, a venue or an AP group. */
export function getChoiceOfList({ type, id, apGroupId }: { type: string; id: string; apGroupId?: string }): ApChoice {
  if (type === 'networks') return { wlan: id };
  if (type === 'venues') return { venue: id };
  return { apGroup: apGroupId };
}

/** The service takes one main filter, and what else was chosen as special filters, in an order of its own. */
export function getFilterForAps({ wlan, status, venue, apGroup }: ApChoice): ApsFilter {
  const byWlan = { parameter: 'wlan', value: wlan };
  const byStatus = { parameter: 'ap-status', value: status };
  const byVenue = { parameter: 'venue', value: venue };
  const byGroup = { parameter: 'ap-group', value: apGroup };
  const main = wlan ? byWlan : apGroup ? byGroup : byVenue;
  const others = !wlan ? [byVenue, byStatus] : status ? [byStatus, byVenue, byGroup] : [byGroup, byVenue];
  const specialFilters = others
    .filter((filter) => filter !== main)
    .flatMap(({ parameter, value }) => (value ? { parameter, value } : []))
    .map((filter, position) => ({ index: position + 1, ...filter }));
  return {
    ...(main.value && { filterParameter: main.parameter, filterValue: main.value }),
    ...(specialFilters.length > 0 && { specialFilters }),
  };
}
