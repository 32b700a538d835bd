/*
 * Checks for several openers which tabs the user gets and what the empty field says. Each row
 * gives the opener, its parameters, the tabs expected before the one for everything, and the
 * placeholder of a local search.
 */
import type { ScreenName, StateParams } from '../../navigation/screen';
import { View } from '../../navigation/view';
import { placeholderOf, SearchType, tabsOf } from './searched-list';

const { AP_GROUP, GLOBAL, LOCAL } = SearchType;
const all = { id: '', type: '' };

it.each<[ScreenName, StateParams, [string, number][], string]>([
  ['app.dashboard', {}, [], 'SEARCH'],
  ['app.networksList', all, [], 'SEARCH'],
  ['app.venuesList', {}, [['SEARCH_THIS_LIST', LOCAL]], 'SEARCH_VENUES'],
  ['app.client-list', all, [['SEARCH_CLIENTS', LOCAL]], 'SEARCH_CONNECTED_OR_HISTORICAL_CLIENTS'],
  ['app.aps-list', { id: 'x', type: 'venues' }, [['SEARCH_THIS_LIST', LOCAL]], 'SEARCH_APS'],
  ['app.aps-list', { ...all, apGroupId: 'x' }, [['SEARCH_THIS_LIST', LOCAL]], 'SEARCH_APS'],
  [
    'app.aps-list',
    all,
    [
      ['SEARCH_APS', LOCAL],
      ['SEARCH_AP_GROUPS', AP_GROUP],
    ],
    'SEARCH_APS',
  ],
])('from %s %j one can choose %j', (opener, params, local, placeholder) => {
  const view = new View(opener, params);
  // The tab for everything comes last and needs another beside it: the venues row expects two
  // tabs, the dashboard row none at all.
  const everywhere = local.length > 0 ? [['SEARCH_EVERYWHERE', GLOBAL]] : [];
  expect(tabsOf(view).map(({ name, type }) => [name, type])).toEqual([...local, ...everywhere]);
  expect(placeholderOf(view, LOCAL).placeholder).toBe(placeholder);
  // A global search has the same placeholder from whichever opener.
  expect(placeholderOf(view, GLOBAL).placeholder).toBe('SEARCH');
});
