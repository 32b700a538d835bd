/*
 * Composes the larger illustrations, such as a phone under an AP, a serial number label and the
 * two steps of calibration, and files them by path. Each scene is a string of SVG pieces moved and
 * scaled into a frame of fixed size. Later pieces cover earlier ones, so grounds come first and
 * signs and pins last. What reaches past the frame is meant to be cut: the phone starts at 104 and
 * is 135 high in a frame of 180.
 */
import { accent, edge, ground, ink, ink2, line, wall, white } from './colours';
import { ap, apFace, cloud, floor, phone, Picture, pin, place, strokes, thing, waves, words } from './pieces';

/**
 * The arms reach 0.45 of the radius to each side: radius 24 at x 160 gives a bar from 149.2 to
 * 170.8. The line width stays 3 at every radius.
 */
const plus = (x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${accent}" stroke="${white}" stroke-width="3"/>` +
  strokes(white, 3, `<path d="M${x - radius * 0.45} ${y}h${radius * 0.9}M${x} ${y - radius * 0.45}v${radius * 0.9}"/>`);

/** A phone rising from the lower edge. */
const phoneInHand = (screen: string) => place(141, 104, 1.3, phone(place(12, 14, 1.5, screen)));

/**
 * Stripes start at x and are 26 high from y. The fixed widths make the same pattern on each call,
 * 171.2 wide in all: from 76 it ends at 247.2, inside the label's frame.
 */
function barcode(x: number, y: number, colour: string): string {
  const widths = [3, 1, 1, 2, 1, 3, 2, 1, 1, 1, 3, 2, 1, 2, 1, 1, 3, 1, 2, 1, 1, 2, 3, 1, 1, 2, 1, 3, 1, 1, 2, 1, 3];
  let at = x;
  return widths
    .map((width) => {
      // The stripe has to be written before the position moves on, since both use the same
      // variable. From 76, a width of 3 takes 4.8 and the gap 2.6, so the next one starts at 83.4.
      const stripe = `<path d="M${at} ${y}h${width * 1.6}v26h-${width * 1.6}z" fill="${colour}"/>`;
      at += width * 1.6 + 2.6;
      return stripe;
    })
    .join('');
}

/**
 * The drawing keeps its size of about 72 by 54 and only the ground grows. Half of each is taken
 * off the middle, so 120 by 80 puts it at 24, 13 and 320 by 120 at 124, 33.
 */
const hills = (width: number, height: number): Picture => ({
  width,
  height,
  body:
    `<rect width="${width}" height="${height}" rx="10" fill="${ground}"/>` +
    place(
      width / 2 - 36,
      height / 2 - 27,
      1,
      `<circle cx="50" cy="12" r="7" fill="${wall}"/><path d="M2 52L24 18a4 4 0 0 1 6.6 0L42 36l6-7a4 4 0 0 1 6 .3L71 52z" fill="${wall}"/>`,
    ),
});

/** A street map, 224 by 112, with the building whose floor plan is calibrated. */
const streetMap = `<rect width="224" height="112" rx="10" fill="${ground}"/><g fill="none" stroke="${white}" stroke-width="9"><path d="M0 28h224M0 100h224M36 0v112M190 0v112"/></g><path d="M72 46h84v41H72z" fill="${wall}"/>`;

/**
 * Scales the 279 wide floor to the given width, and height and wall thickness with it: 224 wide
 * becomes 110 high.
 */
const plan = (width: number) => place(0, 0, width / 279, floor());

/**
 * In the calibration scene the pins mark the same two corners twice. A pin's tip lies 15 right and
 * 40 down from where it is placed, so 73, 6 points at 88, 46, the upper left corner of the
 * building, and 1, 110 at 16, 150, that of the plan. Moving the map or the plan means moving its
 * pins too.
 */
export const scenes: Record<string, Picture> = {
  'img/connect-to-revocer-me-ap.png': {
    width: 360,
    height: 180,
    body:
      strokes(wall, 7.5, '<path d="M16 8.6h328"/>') +
      place(128, 0, 2.6, ap('general', ink) + waves(accent)) +
      phoneInHand(thing('key', accent)),
  },
  'img/disconnect-revocer-me-ap.png': {
    width: 360,
    height: 180,
    body:
      place(132, -10, 2.4, cloud(ink)) +
      `<path d="M180 76v20" stroke="${accent}" stroke-width="5" stroke-linecap="round" stroke-dasharray="0 9.6"/>` +
      phoneInHand(thing('network', accent)),
  },
  'img/serial-number.png': {
    width: 280,
    height: 150,
    body:
      `<rect x="1" y="1" width="278" height="148" rx="14" fill="${white}" stroke="${edge}" stroke-width="1.5"/>` +
      words(24, 42, 17, 500, edge, 'MAC', 'start') +
      barcode(76, 22, wall) +
      `<rect x="12" y="66" width="256" height="68" rx="10" fill="none" stroke="${accent}" stroke-width="3"/>` +
      words(24, 108, 20, 700, ink, 'S/N', 'start') +
      barcode(76, 88, ink),
  },
  'img/add-floorplan.png': {
    width: 320,
    height: 160,
    body: place(20.5, 11.5, 1, floor(line)) + plus(160, 80, 24),
  },
  'img/add-floorplan-icons.png': {
    width: 120,
    height: 64,
    body: place(6, 3, 1, plan(108)) + plus(104, 49, 13),
  },
  'img/calibration-help-view.png': {
    width: 256,
    height: 262,
    body:
      place(16, 0, 1, streetMap) +
      place(73, 6, 1, pin(1)) +
      place(157, 47, 1, pin(2)) +
      place(16, 150, 1, plan(224)) +
      place(1, 110, 1, pin(1)) +
      place(225, 220, 1, pin(2)),
  },
  'img/guest-card.png': {
    width: 200,
    height: 116,
    body:
      strokes(
        accent,
        3,
        '<path d="M2 24V10a8 8 0 0 1 8-8h14M176 2h14a8 8 0 0 1 8 8v14M198 92v14a8 8 0 0 1-8 8h-14M24 114H10a8 8 0 0 1-8-8V92"/>',
      ) +
      `<rect x="20" y="18" width="160" height="80" rx="8" fill="${white}" stroke="${ink}" stroke-width="2.6"/>` +
      place(
        30,
        32,
        2.2,
        strokes(ink, 1.2, '<circle cx="12" cy="7.6" r="3.7"/><path d="M4.6 20.4a7.4 7.4 0 0 1 14.8 0"/>'),
      ) +
      strokes(ink, 3, '<path d="M98 42h62"/>') +
      strokes(edge, 3, '<path d="M98 58h48M98 74h54"/>'),
  },
  'img/or.png': {
    width: 320,
    height: 24,
    body: strokes(line, 1, '<path d="M0 12.5h138M182 12.5h138"/>') + words(160, 17.5, 16, 400, ink2, 'or'),
  },
  'img/managed-guest-default-logo.png': hills(120, 80),
  'img/managed-guest-default-banner.png': hills(320, 120),
  'img/ap-models-images/placeholder.jpg': { width: 96, height: 96, body: place(6, 6, 1, apFace) },
  'img/first_calibration_marker.png': { width: 30, height: 40, body: pin(1) },
  'img/second_calibration_marker.png': { width: 30, height: 40, body: pin(2) },
};
