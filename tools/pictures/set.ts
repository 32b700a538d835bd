/*
 * Gathers the pictures of the app into one record from file path to drawing. Small builders turn
 * SVG text on a 24, 32 or 40 px grid into a picture of the wanted size. The states of APs, floor
 * markers and venues are spun out of lists of kinds and colours, and the rest is written out one
 * by one. Groups are spread into the record before the single entries, so a path that appears
 * twice keeps its later picture. The record is filled while the module loads, so the constants it
 * uses have to stand above it.
 */
import { lineDrawings } from '../../src/ui/icons';
import type { MarkName } from '../../src/reference/mark-name';
import { marks } from '../../src/ui/status-mark/marks';
import { accent, bad, bar, edge, ink, ink2, off, white } from './colours';
import { networkTypes } from './network-types';
import {
  ap,
  ApKind,
  badge,
  building,
  fan,
  logo,
  ltePill,
  mark,
  mast,
  Picture,
  place,
  strokes,
  thing,
  waves,
  words,
} from './pieces';
import { scenes } from './scenes';
import { splash } from './splash';

/**
 * Taken from the drawings themselves, so a name that has no drawing fails the type check.
 */
type Thing = keyof typeof lineDrawings;
type Pictures = Record<string, Picture>;

/**
 * The grid is the size the body was drawn on, the size is that of the finished picture. An outcome
 * drawn on 40 and shown at 80 is scaled by 2; where both are equal the body goes in without a
 * wrapping group.
 */
const square = (size: number, grid: number, body: string): Picture => ({
  width: size,
  height: size,
  body: size === grid ? body : place(0, 0, size / grid, body),
});
/**
 * Nothing is scaled here, so the body has to be drawn for 40 px already.
 */
const row = (body: string) => square(40, 40, body);

/** The pictures of one colour: file name to thing. */
const things = (colour: string, files: Record<string, Thing>): Pictures =>
  Object.fromEntries(Object.entries(files).map(([file, name]) => [`img/${file}`, square(24, 24, thing(name, colour))]));

/**
 * Drives both the list icons and the floor markers, and each kind is also part of the file names.
 * A new kind adds four pictures to each group.
 */
const apKinds: ApKind[] = ['general', 'wifi', 'lte'];

/**
 * Green shows waves and no mark; the other states put their mark in the same space below the AP,
 * from 15 to 39. Only grey also pales the AP itself.
 */
const apRow = (kind: ApKind, state: MarkName) =>
  row(ap(kind, state === 'grey' ? off : ink) + (state === 'green' ? waves() : place(8, 15, 1, mark(state))));

/**
 * The keys are the colours in the file names, the values the names of the marks, and they differ:
 * ap-lte-orange.png carries the yellow mark. The const assertion keeps the values literal, as the
 * type of a mark's name needs.
 */
const apRows: Pictures = Object.fromEntries(
  apKinds.flatMap((kind) =>
    Object.entries({ grey: 'grey', green: 'green', red: 'red', orange: 'yellow' } as const).map(([colour, state]) => [
      `img/ap-icons/ap-${kind}-${colour}.png`,
      apRow(kind, state),
    ]),
  ),
);

/** The place on the floor is the tip in the middle of the lower edge. The mark of an LTE AP is smaller and stands on its name. */
const floorMarker = (kind: ApKind, state: MarkName): Picture => {
  // A mark with a rim lends the tip its rim colour, so that the tip continues the outer edge;
  // without one the fill does.
  const colour = marks[state].rim?.colour ?? marks[state].fill;
  // The stroke is painted first, so the fill covers its inner half and 1.4 of white stays outside.
  // The point at 30.6 plus that 1.4 reaches 32, the lower edge of the picture.
  const tip = `<path d="M7.2 16.5L11.79 30.6L16.38 16.5z" fill="${colour}" stroke="${white}" stroke-width="2.8" stroke-linejoin="round" paint-order="stroke"/>`;
  // The sign is a function because it is drawn twice: with a white rim under the tip, then plain
  // over it. The second pass hides the white edge of the tip where the two meet, so they read as
  // one shape. Both scales keep the mark centred near 11.79, as 12 times 0.8 plus 2.19 shows. The
  // pill comes last, over mark and tip.
  const [sign, name] =
    kind === 'lte'
      ? [(whiteRim: number) => place(2.19, 0, 0.8, mark(state, whiteRim)), ltePill(11.79, 15.8)]
      : [(whiteRim: number) => place(0.43, 0.1, 0.946, mark(state, whiteRim)), ''];
  // Shown 23.58 px wide. A PNG has whole pixels: the rest lies on both sides, so that the tip stays in the middle.
  return { width: 24, height: 32, body: place(0.21, 0, 1, sign(1.6) + tip + sign(0) + name) };
};

/**
 * These file names put the kind first and spell gray and yellow, unlike the list icons with grey
 * and orange: lte_placed_gray.png uses the grey mark.
 */
const floorMarkers: Pictures = Object.fromEntries(
  apKinds.flatMap((kind) =>
    Object.entries({ gray: 'grey', green: 'green', red: 'red', yellow: 'yellow' } as const).map(([colour, state]) => [
      `img/ApOnFloorplanIcons/${kind}_placed_${colour}.png`,
      floorMarker(kind, state),
    ]),
  ),
);

/**
 * File names and marks share their words here, so one list serves both. The mark shrinks from 24
 * to 21 px and fills 17.1 to 38.1 across, the corner that this form of the building leaves open.
 */
const venueRows: Pictures = Object.fromEntries(
  (['red', 'green', 'yellow', 'grey'] as const).map((state) => [
    `img/venue-icons/venue-${state}-icon.svg`,
    row(building(ink, 'besideMark') + place(17.1, 17.6, 21 / 24, mark(state))),
  ]),
);

/**
 * Unlike in the list icons, green shows its mark here too, and the AP keeps its dark colour in
 * both outcomes.
 */
const outcome = (state: MarkName) => square(80, 40, ap('general', ink) + place(8, 15, 1, mark(state)));

/**
 * Filled details such as dots and buttons stand outside the stroked group, because inside it they
 * would inherit the 2.6 outline and grow thicker. The disconnected client has an open outline at
 * the lower right, where the grey mark goes.
 */
const clients: Pictures = {
  'img/ic_ios.png': row(
    strokes(
      ink,
      2.6,
      '<path d="M5.4 27V9.6a2 2 0 0 1 2-2h22.2a2 2 0 0 1 2 2v1.8M2.8 31.4h17.4M27.4 16.2h6.8a2.4 2.4 0 0 1 2.4 2.4V32a2.4 2.4 0 0 1-2.4 2.4h-6.8A2.4 2.4 0 0 1 25 32V18.6a2.4 2.4 0 0 1 2.4-2.4z"/>',
    ),
  ),
  'img/ic_android.png': row(
    strokes(
      ink,
      2.6,
      '<path d="M13.4 4.4h13.2A3.4 3.4 0 0 1 30 7.8v24.4a3.4 3.4 0 0 1-3.4 3.4H13.4a3.4 3.4 0 0 1-3.4-3.4V7.8a3.4 3.4 0 0 1 3.4-3.4zM10.4 26.6h19.2"/>',
    ) +
      `<path d="M16.3 29.2v3.8l-3-1.9z" fill="${ink}"/><circle cx="20" cy="31.1" r="1.7" fill="${ink}"/><path d="M23.5 29.4h3.4v3.4h-3.4z" fill="${ink}"/>`,
  ),
  'img/ic_windows.png': row(
    strokes(
      ink,
      2.6,
      '<path d="M6.6 5.6h26.8a2.4 2.4 0 0 1 2.4 2.4v17a2.4 2.4 0 0 1-2.4 2.4H6.6A2.4 2.4 0 0 1 4.2 25V8a2.4 2.4 0 0 1 2.4-2.4zM20 27.6v6.6M13 34.4h14M12.4 11.4h15.2v11H12.4zM12.4 13.4h15.2"/>',
    ),
  ),
  'img/ic_linux.png': row(
    strokes(
      ink,
      2.6,
      '<path d="M7 6.6h26A2.8 2.8 0 0 1 35.8 9.4v21.2a2.8 2.8 0 0 1-2.8 2.8H7a2.8 2.8 0 0 1-2.8-2.8V9.4A2.8 2.8 0 0 1 7 6.6zM11.4 14.4l5.6 5.6-5.6 5.6M20.4 26h8"/>',
    ),
  ),
  'img/ic_unknown.png': row(
    strokes(
      ink,
      2.6,
      '<path d="M13.4 4.4h13.2A3.4 3.4 0 0 1 30 7.8v24.4a3.4 3.4 0 0 1-3.4 3.4H13.4a3.4 3.4 0 0 1-3.4-3.4V7.8a3.4 3.4 0 0 1 3.4-3.4zM16.4 16.6a3.7 3.7 0 1 1 5.8 3c-1.5 1-2.2 1.7-2.2 3.2"/>',
    ) + `<circle cx="20" cy="27.8" r="1.9" fill="${ink}"/>`,
  ),
  'img/general-disconnect-client.png': row(
    strokes(
      off,
      2.6,
      '<path d="M15.4 35.6h-3a3.4 3.4 0 0 1-3.4-3.4V7.8a3.4 3.4 0 0 1 3.4-3.4h13.2A3.4 3.4 0 0 1 29 7.8v7"/>',
    ) + place(17.1, 17.6, 21 / 24, mark('grey')),
  ),
};

/** The dashboard's header: the logo, the name and, where it is known, the region. */
const headerLogo = (region?: string): Picture => ({
  width: region ? 176 : 143,
  height: 25,
  body:
    place(0, 0, 25 / 32, logo) +
    words(33, 18.6, 18, 700, white, 'Vantel Cloud', 'start') +
    (region
      ? `<rect x="149.5" y="4" width="25" height="17" rx="4.5" fill="none" stroke="${white}" stroke-opacity=".5"/>${words(162, 16.9, 12.5, 700, white, region)}`
      : ''),
});

/**
 * The clip rounds the corners of whatever is drawn. The faint border sits half a pixel inside, so
 * its 1 px line isn't cut and a white stripe still has a visible edge. The clip's id is fixed, so
 * two flags in one SVG document would share it.
 */
const flag = (body: string): Picture => ({
  width: 42,
  height: 28,
  body: `<clipPath id="edge"><rect width="42" height="28" rx="4"/></clipPath><g clip-path="url(#edge)">${body}</g><rect x=".5" y=".5" width="41" height="27" rx="3.5" fill="none" stroke="${ink}" stroke-opacity=".18"/>`,
});
/**
 * Calls the drawing function with 0 up to count minus 1 and joins the results.
 */
const counted = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');
/**
 * The height of one of 13 stripes, about 2.15. Only the seven red ones are drawn, at every second
 * step, and the white ground shows between them; the last starts at 25.85 and ends at 28.
 */
const stripe = 28 / 13;
/**
 * Drawn around 0, 0 with its top point at -2.2, so a translation alone puts its centre in place
 * and leaves it upright.
 */
const star = 'M0-2.2L.52-.71 2.09-.68.84.27 1.29 1.78 0 .88-1.29 1.78-.84.27-2.09-.68-.52-.71z';

/**
 * The y of SVG text is its baseline, so 22.2 and not 16 brings the letter to about the middle of
 * the disc.
 */
const socialProvider = (letter: string) =>
  square(32, 32, `<circle cx="16" cy="16" r="15" fill="${ink2}"/>${words(16, 22.2, 18, 700, white, letter)}`);

/**
 * Bare lines on the 24 px grid without a colour, since the same arrows are drawn in two.
 */
const sort = '<path d="M8 19.6V4.8M3.8 9L8 4.8 12.2 9M16 4.4v14.8M11.8 15l4.2 4.2 4.2-4.2"/>';
const bell =
  '<path d="M12 3.4a6 6 0 0 1 6 6c0 4 .9 5.6 2.2 7.6H3.8C5.1 15 6 13.4 6 9.4a6 6 0 0 1 6-6zM9.6 17.2a2.4 2.4 0 0 0 4.8 0"/>';
/**
 * The width of 1.8 equals that of the icon drawings, so these lines match them side by side.
 */
const control = (colour: string, drawing: string) => square(24, 24, strokes(colour, 1.8, drawing));
/**
 * The sign shares the calendar's grid and colour and is drawn over it, so its coordinates have to
 * fall inside the sheet.
 */
const calendar = (colour: string, sign: string) =>
  square(24, 24, thing('calendar', colour) + strokes(colour, 1.8, `<path d="${sign}"/>`));

/** Every picture of the app by its place in `src/`. */
export const pictures: Pictures = {
  ...apRows,
  ...floorMarkers,
  ...venueRows,
  ...clients,
  ...networkTypes,
  ...scenes,

  'img/network-icons/network-general-icon.svg': row(fan(ink)),
  'img/network-icons/network-wifi-icon.svg': row(fan(ink)),
  'img/network-icons/network-lte-icon.svg': row(mast(ink)),
  'img/ap-icons/ap_groups.png': square(40, 24, thing('ap-group', ink)),
  'img/ic-venue.svg': row(building(ink, 'whole')),

  'img/ap-created.png': outcome('green'),
  'img/alert2.png': outcome('red'),

  'img/ap-badge-icons/ap-badge-wifi.png': badge('ap'),
  'img/ap-badge-icons/ap-badge-group.png': badge('ap-group'),
  'img/venue-badge.png': badge('venue'),
  'img/network-badge.png': badge('network'),
  'img/client-badge.png': badge('client'),
  'img/client-badge-disconnected.png': badge('client', off),

  'img/ap-icons/ap-general-icon.png': square(28, 24, thing('ap', accent)),
  'img/network_wifi_icon.png': row(fan(accent)),
  'img/network_lte_icon.png': row(mast(accent)),
  'img/ic_floor_plan.png': square(40, 24, thing('floor-plan', accent)),

  ...things(accent, {
    'filter/severiny-orange.svg': 'severity',
    'filter/time-orange.svg': 'time',
    'filter/event-type-orange.svg': 'tag',
    'ap-icons/ap-group-orange.svg': 'ap-group',
  }),
  ...things(ink2, {
    'filter/severiny-gray.svg': 'severity',
    'filter/time-gray.svg': 'time',
    'filter/event-type-gray.svg': 'tag',
    'filter/ap-gray.svg': 'ap',
    'ap-icons/ap-group-gray.svg': 'ap-group',
  }),
  'img/filter/sort-orange.svg': control(accent, sort),
  'img/filter/sort-gray.svg': control(ink2, sort),
  'img/venue-icons/venue-orange-icon.svg': row(building(accent, 'whole')),
  'img/filter/venue-gray.svg': row(building(ink2, 'whole')),

  'img/partner-alarms.svg': control(bad, bell),
  'img/network-scheduler/calendar-enabled.png': calendar(accent, 'M8.8 15l2.2 2.2 4.2-4.4'),
  'img/network-scheduler/calendar-disabled.png': calendar(edge, 'M9 15.2h6'),

  'img/us-flag.png': flag(
    `<path d="M0 0h42v28H0z" fill="${white}"/>` +
      counted(7, (i) => `<path d="M0 ${(i * 2 * stripe).toFixed(2)}h42v${stripe.toFixed(2)}H0z" fill="#b22234"/>`) +
      `<path d="M0 0h18v${(7 * stripe).toFixed(2)}H0z" fill="#3c3b6e"/>` +
      counted(
        20,
        (i) => `<circle cx="${2.6 + (i % 5) * 3.2}" cy="${2.4 + Math.floor(i / 5) * 3.45}" r=".8" fill="${white}"/>`,
      ),
  ),
  'img/eu-flag.png': flag(
    '<path d="M0 0h42v28H0z" fill="#039"/>' +
      counted(12, (i) => {
        // Twelve stars stand 30 degrees apart.
        const angle = (i * Math.PI) / 6;
        // Sine for x and minus cosine for y start the circle at the top and run clockwise: star 0
        // lies at 21, 5 and star 3 at 30, 14.
        return `<path transform="translate(${(21 + 9 * Math.sin(angle)).toFixed(2)} ${(14 - 9 * Math.cos(angle)).toFixed(2)})" d="${star}" fill="#fc0"/>`;
      }),
  ),

  'img/social/social-facebook.png': socialProvider('F'),
  'img/social/social-google.png': socialProvider('G'),
  'img/social/social-linkedin.png': socialProvider('L'),
  'img/social/social-twitter.png': socialProvider('T'),
  'img/social/social-sms.svg': square(
    96,
    96,
    `<circle cx="48" cy="48" r="46" fill="${ink2}"/><path d="M28 28h40a5 5 0 0 1 5 5v25a5 5 0 0 1-5 5H46L34 74V63h-6a5 5 0 0 1-5-5V33a5 5 0 0 1 5-5z" fill="${white}"/><path d="M36 45.5v.1M48 45.5v.1M60 45.5v.1" stroke="${ink2}" stroke-width="6" stroke-linecap="round"/>`,
  ),

  'img/logo-icons/header-logo-icon.png': headerLogo(),
  'img/logo-icons/logo-us.png': headerLogo('US'),
  'img/logo-icons/logo-eu.png': headerLogo('EU'),
  'start-page/favicon.svg': square(
    32,
    32,
    `<rect width="32" height="32" rx="7" fill="${bar}"/>${place(3.5, 3.6, 25 / 32, logo)}`,
  ),
  'start-page/splash.svg': splash,
};

/** The icon on an iPhone, which rounds its corners. */
export const appIcon = square(1024, 32, `<path d="M0 0h32v32H0z" fill="${bar}"/>${place(3.5, 3.6, 25 / 32, logo)}`);
