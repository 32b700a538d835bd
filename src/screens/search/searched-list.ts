import type { ScreenName } from '../../navigation/screen';
import type { View } from '../../navigation/view';
import type { TextKey } from '../../reference/text-key';

/** Where is searched. */
export enum SearchType {
  /** In the list from which the search was opened. */
  LOCAL,
  GLOBAL,
  /** Beside the list of all APs. */
  AP_GROUP,
}

export interface SearchTab {
  name: TextKey;
  type: SearchType;
}

interface Placeholder {
  placeholder: TextKey;
  /** Takes two lines. */
  isLong?: true;
}

/** The lists that can be searched each for itself. */
const LISTS: { [Name in ScreenName]?: Placeholder } = {
  'app.venuesList': { placeholder: 'SEARCH_VENUES' },
  'app.venuesListOfAdvertisedNetwork': { placeholder: 'SEARCH_VENUES' },
  'app.client-list': { placeholder: 'SEARCH_CONNECTED_OR_HISTORICAL_CLIENTS', isLong: true },
  'app.aps-list': { placeholder: 'SEARCH_APS' },
  'app.event-list': { placeholder: 'SEARCH_EVENTS' },
  'app.session-history-list': { placeholder: 'SEARCH_SESSION_BY_AP_NAME_OR_MAC_ADDRESS', isLong: true },
};

const EVERYWHERE: SearchTab = { name: 'SEARCH_EVERYWHERE', type: SearchType.GLOBAL };

/** What the user can choose between. From screens that are no list everything is searched, and there is no choice. */
export function tabsOf(opener: View | undefined): SearchTab[] {
  if (!opener || !LISTS[opener.stateName]) return [];
  const { id, type, apGroupId } = opener.stateParams;
  if (opener.stateName === 'app.aps-list' && !id && !type && !apGroupId) {
    return [
      { name: 'SEARCH_APS', type: SearchType.LOCAL },
      { name: 'SEARCH_AP_GROUPS', type: SearchType.AP_GROUP },
      EVERYWHERE,
    ];
  }
  const name = opener.stateName === 'app.client-list' ? 'SEARCH_CLIENTS' : 'SEARCH_THIS_LIST';
  return [{ name, type: SearchType.LOCAL }, EVERYWHERE];
}

/** What the empty field says. */
export function placeholderOf(opener: View | undefined, type: SearchType): Placeholder {
  if (type === SearchType.AP_GROUP) return { placeholder: 'SEARCH_AP_GROUPS' };
  const list = type === SearchType.LOCAL && opener ? LISTS[opener.stateName] : undefined;
  return list ?? { placeholder: 'SEARCH' };
}
