/*
 * Checks how `getFilterForAps` turns a choice of WLAN, AP group, venue and status into one main
 * filter and numbered special ones. Each row writes a filter as a name and a value with a space
 * between, and the test builds the expected object from that.
 */
import { type ApChoice, getFilterForAps } from './ap-filter';

const wlan = 'net';
const venue = 'hall';
const apGroup = 'bar';
const status = 'operational';

// The main filter is the WLAN, else the AP group, else the venue. A status is always special, and
// comes first among these where there is a WLAN.
it.each<[ApChoice, main: string, ...special: string[]]>([
  [{}, ''],
  [{ status }, '', 'ap-status operational'],
  [{ apGroup }, 'ap-group bar'],
  [{ venue }, 'venue hall'],
  [{ venue, apGroup }, 'ap-group bar', 'venue hall'],
  [{ venue, status }, 'venue hall', 'ap-status operational'],
  [{ venue, apGroup, status }, 'ap-group bar', 'venue hall', 'ap-status operational'],
  [{ apGroup, status }, 'ap-group bar', 'ap-status operational'],
  [{ wlan }, 'wlan net'],
  [{ wlan, status }, 'wlan net', 'ap-status operational'],
  [{ wlan, apGroup }, 'wlan net', 'ap-group bar'],
  [{ wlan, venue }, 'wlan net', 'venue hall'],
  [{ wlan, venue, apGroup }, 'wlan net', 'ap-group bar', 'venue hall'],
  [{ wlan, venue, status }, 'wlan net', 'ap-status operational', 'venue hall'],
  [{ wlan, venue, apGroup, status }, 'wlan net', 'ap-status operational', 'venue hall', 'ap-group bar'],
  [{ wlan, apGroup, status }, 'wlan net', 'ap-status operational', 'ap-group bar'],
])('%o is sent as "%s" and special filters', (choice, main, ...special) => {
  const [filterParameter, filterValue] = main.split(' ');
  const specialFilters = special.map((text, position) => {
    const [parameter, value] = text.split(' ');
    return { index: position + 1, parameter, value };
  });
  // `toStrictEqual` also rejects keys that are undefined, so what isn't expected is left out
  // altogether.
  expect(getFilterForAps(choice)).toStrictEqual({
    ...(main && { filterParameter, filterValue }),
    ...(special.length > 0 && { specialFilters }),
  });
});
