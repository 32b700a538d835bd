import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';

const each = (names: string, values: string) => values.split(' ').map((value) => names.replace('*', value));
const eachKind = (names: string[]) => names.flatMap((name) => each(name.replace('KIND', '*'), 'general wifi lte'));

/** Every name that the app puts together from a record, by the rule that does it, and those that it names outright. */
const names = {
  'a network': eachKind(['network-icons/network-KIND-icon.svg']),
  'an AP in a list': eachKind(each('ap-icons/ap-KIND-*.png', 'grey green red orange')),
  'an AP on a floor plan': eachKind(each('ApOnFloorplanIcons/KIND_placed_*.png', 'gray green red yellow')),
  'a venue': each('venue-icons/venue-*-icon.svg', 'red green yellow grey orange'),
  'a client': each('ic_*.png', 'unknown linux windows android ios'),
  'a state': [
    ...each('*.jpg', 'ok-alert red-alert yellow-alert'),
    ...each('*.png', 'ok-alert error-alert yellow-alert info offline ap-created alert2'),
  ],
  'a badge': ['venue-badge.png', 'network-badge.png', ...each('ap-badge-icons/ap-badge-*.png', 'wifi group')],
  'a type of network': each(
    '*.png',
    'open pre-shared-key DPSK authentication_aaa onvara public-portal public-portal-no-sms click-through guest-self-sign-up managed-guest WISPr lte_diagram',
  ),
  'a social provider': each('social/social-*.png', 'facebook google linkedin twitter'),
  'the header': [
    ...each('logo-icons/*.png', 'header-logo-icon logo-us logo-eu login-logo-icon'),
    ...each('*.svg', 'search alarm logo logo-on-white'),
    'x.png',
  ],
  'the side menu': [
    ...each('side-menu/*.svg', 'region-icon home-icon dashboard-icon-selected venues-icon'),
    ...each(
      'side-menu/*.png',
      'network-icon menu-guests events-icon settings-icon admin-icon help-icon about-icon logout-icon feedback-icon',
    ),
  ],
  'things to add': [
    ...each('*.png', 'add-network add-ap add-guest right-popover-icons/ic-dpsk network_wifi_icon network_lte_icon'),
    ...each('add-items/ic-*.svg', 'network ap guest dpsk'),
  ],
  'tiles and rows': [
    ...each('*.png', 'network-icon event client venue ap-icons/ap-general-icon ap-icons/ap_groups'),
    ...each('*.png', 'general-disconnect-client ic_floor_plan'),
    'ic-venue.svg',
  ],
  'sort and filter': [
    ...each('filter/*-orange.svg', 'severiny time event-type sort'),
    ...each('filter/*-gray.svg', 'severiny time event-type sort venue ap'),
    ...each('ap-icons/ap-group-*.svg', 'orange gray'),
  ],
  'single controls': [
    ...each('*.png', 'fingerprint trash trash2 open-externally-icon us-flag eu-flag or guest-card'),
    ...each('*.svg', 'close-gray sort partner-alarms share-icon'),
    ...each('network-scheduler/calendar-*.png', 'enabled disabled'),
  ],
  'whole scenes': [
    ...each('*.png', 'connect-to-revocer-me-ap disconnect-revocer-me-ap serial-number calibration-help-view'),
    ...each('*_calibration_marker.png', 'first second'),
    ...each('*.png', 'add-floorplan add-floorplan-icons managed-guest-default-logo managed-guest-default-banner'),
    'ap-models-images/placeholder.jpg',
  ],
};

it.each(Object.entries(names))('has every picture for %s', (_, files) => {
  const missing = files.filter((file) => !existsSync(fileURLToPath(new URL(`../src/img/${file}`, import.meta.url))));
  expect(missing).toEqual([]);
});
