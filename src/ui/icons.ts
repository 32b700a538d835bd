/*
 * Makes the app's icons known to Ionicons, so that an `ion-icon` can draw them by name. They come
 * from two tables: `lineDrawings` holds svg markup drawn for the app, and `controls` gives short
 * names to drawings that Ionicons brings along. `registerIcons` enters both, the first under a
 * `vc-` prefix and wrapped by `lineIcon`, and then has the sign-in icons entered too. It has to
 * run before a page relies on these names.
 */
import { addIcons } from 'ionicons';
import {
  addOutline,
  arrowBackOutline,
  checkmarkOutline,
  chevronBackOutline,
  chevronDownOutline,
  chevronForwardOutline,
  chevronUpOutline,
  closeOutline,
  ellipsisVertical,
  helpCircleOutline,
  menuOutline,
  notificationsOutline,
  optionsOutline,
  refreshOutline,
  removeOutline,
  searchOutline,
  swapVerticalOutline,
  trashOutline,
} from 'ionicons/icons';
import { lineIcon } from './line-icon';
import { registerSignInIcons } from './sign-in-icons';

/**
 * A small filled point for use inside a drawing, placed by its centre. Its own fill and stroke
 * take precedence over what it would inherit from the svg around it, so it is a solid spot and not
 * a ring. In `about`, `dot(12, 7.9)` sets the point of the "i" above a stem that starts at 11.4.
 * It must be defined before `lineDrawings`, which calls it while the module loads.
 */
const dot = (x: number, y: number) => `<circle cx='${x}' cy='${y}' r='1.4' fill='currentColor' stroke='none'/>`;

/** The app's own line icons on a 24 px grid, each the inside of the svg that `lineIcon` puts around it. */
export const lineDrawings = {
  about: `<circle cx='12' cy='12' r='8.6'/><path d='M12 11.4v5'/>${dot(12, 7.9)}`,
  administration: `<path d='M12 3.4l7.4 2.6v5.2c0 4.5-3 7.8-7.4 9.4-4.4-1.6-7.4-4.9-7.4-9.4V6zM8.7 12l2.4 2.4 4.2-4.6'/>`,
  administrator: `<path d='M19.9 7.1a5 5 0 0 1-6.7 6l-6.4 6.8a1.9 1.9 0 0 1-2.7-2.7l6.8-6.4a5 5 0 0 1 6-6.7l-3 3 .6 2.4 2.4.6z'/>`,
  ap: `<path d='M4.4 3.4h15.2M8.4 14.2c2.3 1.4 4.9 1.4 7.2 0M5.3 18.2c4.1 2.6 9.3 2.6 13.4 0'/><path d='M6.1 5.4h11.8c-.4 3.5-2.9 5.9-5.9 5.9s-5.5-2.4-5.9-5.9z' fill='currentColor' stroke='none'/>`,
  'ap-group': `<path d='M4.4 3.8h15.2M4.4 13.4h15.2'/><path d='M6.6 5.8h10.8c-.4 3-2.6 4.9-5.4 4.9S7 8.8 6.6 5.8zM6.6 15.4h10.8c-.4 3-2.6 4.9-5.4 4.9s-5-1.9-5.4-4.9z' fill='currentColor' stroke='none'/>`,
  calendar: `<path d='M5.6 5.2h12.8a2 2 0 0 1 2 2v11.2a2 2 0 0 1-2 2H5.6a2 2 0 0 1-2-2V7.2a2 2 0 0 1 2-2zM3.6 10h16.8M8.2 3.4v3.4M15.8 3.4v3.4'/>`,
  client: `<path d='M9.4 3.4h5.2A2.4 2.4 0 0 1 17 5.8v12.4a2.4 2.4 0 0 1-2.4 2.4H9.4A2.4 2.4 0 0 1 7 18.2V5.8a2.4 2.4 0 0 1 2.4-2.4zM11 17.6h2'/>`,
  copy: `<path d='M10.4 8.4h8.2a2 2 0 0 1 2 2v8.2a2 2 0 0 1-2 2h-8.2a2 2 0 0 1-2-2v-8.2a2 2 0 0 1 2-2z'/><path d='M15.6 5.4a2 2 0 0 0-2-2H5.4a2 2 0 0 0-2 2v8.2a2 2 0 0 0 2 2'/>`,
  dashboard: `<path d='M3.5 13.4a8.5 8.5 0 0 1 17 0M11.8 13.6l3.8-4.2M3.5 18.2h17'/>`,
  event: `<path d='M8.8 6h11.8M8.8 12h11.8M8.8 18h11.8'/>${dot(4.4, 6)}${dot(4.4, 12)}${dot(4.4, 18)}`,
  feedback: `<path d='M5.2 4h13.6a1.8 1.8 0 0 1 1.8 1.8v9.4a1.8 1.8 0 0 1-1.8 1.8h-8l-4.2 3.6V17H5.2a1.8 1.8 0 0 1-1.8-1.8V5.8A1.8 1.8 0 0 1 5.2 4zM8 8.7h8M8 12.3h5'/>`,
  'first-page': `<path d='M11.8 5.6L5.4 12l6.4 6.4M18.6 5.6L12.2 12l6.4 6.4'/>`,
  'floor-plan': `<path d='M4.4 4.4h15.2a1 1 0 0 1 1 1v13.2a1 1 0 0 1-1 1H4.4a1 1 0 0 1-1-1V5.4a1 1 0 0 1 1-1zM10.4 4.4v4.4M3.4 12.6h7v7M14.6 19.6v-3.4M14 10.6h6.6'/>`,
  guest: `<circle cx='12' cy='7.6' r='3.7'/><path d='M4.6 20.4a7.4 7.4 0 0 1 14.8 0'/>`,
  'guest-add': `<circle cx='10' cy='7.4' r='3.6'/><path d='M3.4 20.2a6.7 6.7 0 0 1 10.8-5.3M18 14.4v6.2M14.9 17.5h6.2'/>`,
  help: `<circle cx='12' cy='12' r='8.6'/><path d='M9.4 9.8a2.7 2.7 0 1 1 4.2 2.2c-1 .6-1.5 1.1-1.6 1.9'/>${dot(12, 16.8)}`,
  home: `<path d='M3.4 11.8L12 3.8l8.6 8M6.2 9.4v10.4h11.6V9.4M10 19.8v-5.6h4v5.6'/>`,
  key: `<circle cx='7.7' cy='16.3' r='4.2'/><path d='M10.7 13.3L20 4M16.4 7.6l2.8 2.8M13.4 10.6l2 2'/>`,
  'last-page': `<path d='M5.4 5.6l6.4 6.4-6.4 6.4M12.2 5.6l6.4 6.4-6.4 6.4'/>`,
  logout: `<path d='M14.2 4.4H6.8A1.8 1.8 0 0 0 5 6.2v11.6a1.8 1.8 0 0 0 1.8 1.8h7.4M9.8 12h10.8M16.8 8.2l3.8 3.8-3.8 3.8'/>`,
  lte: `<path d='M7.2 4a7 7 0 0 0 0 9.8M16.8 4a7 7 0 0 1 0 9.8M11.5 11.4l-3.1 9.2M12.5 11.4l3.1 9.2M9.8 16.8h4.4'/>${dot(12, 8.9)}`,
  network: `<path d='M2.8 9.5a13.9 13.9 0 0 1 18.4 0M5.9 13.1a9.1 9.1 0 0 1 12.2 0M9.1 16.6a4.4 4.4 0 0 1 5.8 0'/>${dot(12, 19.8)}`,
  notification: `<path d='M5.2 5.4h13.6a1.8 1.8 0 0 1 1.8 1.8v9.6a1.8 1.8 0 0 1-1.8 1.8H5.2a1.8 1.8 0 0 1-1.8-1.8V7.2a1.8 1.8 0 0 1 1.8-1.8zM3.8 7.4l8.2 6 8.2-6'/>`,
  'open-externally': `<path d='M10.4 5H6.2a1.8 1.8 0 0 0-1.8 1.8v11a1.8 1.8 0 0 0 1.8 1.8h11a1.8 1.8 0 0 0 1.8-1.8v-4.2M14.2 3.8h6v6M20.2 3.8l-8.8 8.8'/>`,
  region: `<circle cx='12' cy='12' r='8.6'/><path d='M3.4 12h17.2M12 3.4c2.4 2.3 3.7 5.2 3.7 8.6s-1.3 6.3-3.7 8.6c-2.4-2.3-3.7-5.2-3.7-8.6S9.6 5.7 12 3.4z'/>`,
  scan: `<path d='M6.2 4.6H4.8a1.8 1.8 0 0 0-1.8 1.8v11.2a1.8 1.8 0 0 0 1.8 1.8h1.4M17.8 4.6h1.4A1.8 1.8 0 0 1 21 6.4v11.2a1.8 1.8 0 0 1-1.8 1.8h-1.4M7 8.4v7.2M10.3 8.4v7.2M13.7 8.4v7.2M17 8.4v7.2'/>`,
  settings: `<path d='M3.5 7.2h9M17.5 7.2h3M3.5 16.8h3M11.5 16.8h9'/><circle cx='15' cy='7.2' r='2.5'/><circle cx='9' cy='16.8' r='2.5'/>`,
  severity: `<path d='M10.5 4.5a1.7 1.7 0 0 1 3 0l6.9 12.4a1.7 1.7 0 0 1-1.5 2.6H5.1a1.7 1.7 0 0 1-1.5-2.6zM12 9.4v3.8'/>${dot(12, 16.2)}`,
  share: `<path d='M8.6 10.7l6.8-3.6M8.6 13.3l6.8 3.6'/><circle cx='6' cy='12' r='2.6'/><circle cx='18' cy='5.9' r='2.6'/><circle cx='18' cy='18.1' r='2.6'/>`,
  tag: `<path d='M11.6 3.8h7a1.6 1.6 0 0 1 1.6 1.6v7L12.3 20.3a1.6 1.6 0 0 1-2.3 0L3.7 14a1.6 1.6 0 0 1 0-2.3z'/>${dot(15.9, 8.1)}`,
  time: `<circle cx='12' cy='12' r='8.6'/><path d='M12 7v5.2l3.4 2'/>`,
  venue: `<path d='M4.6 20.6V5.2a1.8 1.8 0 0 1 1.8-1.8h7.3a1.8 1.8 0 0 1 1.8 1.8v15.4M15.5 9.8h2.1a1.8 1.8 0 0 1 1.8 1.8v9M2.7 20.6h18.6M8.4 8h3.4M8.4 12h3.4M8.4 16h3.4'/>`,
};

/** The drawings for controls. */
const controls = {
  add: addOutline,
  'arrow-back': arrowBackOutline,
  checkmark: checkmarkOutline,
  'chevron-back': chevronBackOutline,
  'chevron-down': chevronDownOutline,
  'chevron-forward': chevronForwardOutline,
  'chevron-up': chevronUpOutline,
  close: closeOutline,
  'ellipsis-vertical': ellipsisVertical,
  'help-circle': helpCircleOutline,
  menu: menuOutline,
  notifications: notificationsOutline,
  options: optionsOutline,
  refresh: refreshOutline,
  remove: removeOutline,
  search: searchOutline,
  'swap-vertical': swapVerticalOutline,
  trash: trashOutline,
};

/** Makes `<ion-icon name="vc-venue">` and `<ion-icon name="menu">` known. */
export function registerIcons(): void {
  // The keys of the table become the names, so `menu` draws what Ionicons itself calls
  // `menu-outline`. An icon that is imported but not entered in `controls` stays unknown under its
  // short name.
  addIcons(controls);
  // The table itself keeps the bare insides of the drawings, for whoever imports it. They become
  // whole svgs only here, on their way into the registry.
  const things = Object.entries(lineDrawings);
  // `ap-group` is entered as `vc-ap-group`, for example. The prefix keeps these names apart from
  // those in `controls`, so a new drawing can't replace a control of the same name. Templates and
  // tables such as the one in the event cell write the full name as plain text: whoever renames a
  // key in `lineDrawings` must change those too, or their icons lose their drawing.
  addIcons(Object.fromEntries(things.map(([thing, drawing]) => [`vc-${thing}`, lineIcon(drawing)])));
  // Included so that one call of `registerIcons` is enough, for the app as for a test that renders
  // icons.
  registerSignInIcons();
}
