import { lineDrawings } from '../../src/ui/icons';
import type { MarkName } from '../../src/reference/mark-name';
import { marks } from '../../src/ui/status-mark/marks';
import { accent, bar, edge, ground, ink, ok, wall, white } from './colours';

export interface Picture {
  width: number;
  height: number;
  body: string;
  /** Fills whatever frame it is shown in and is cut at the edges, instead of keeping whole. */
  fillsItsFrame?: boolean;
}

export const place = (x: number, y: number, scale: number, body: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`;

/** Lines with round ends, the manner of everything that isn't filled. */
export const strokes = (colour: string, width: number, body: string) =>
  `<g fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round">${body}</g>`;

/** The 24 px drawing of a thing, as the screens show it inline, in a colour of its own. */
export const thing = (name: keyof typeof lineDrawings, colour: string) =>
  strokes(colour, 1.8, lineDrawings[name].replaceAll("'", '"').replaceAll('currentColor', colour));

/** A status mark on its 24 px grid, on request with a white rim that lifts it off a drawing. */
export function mark(name: MarkName, whiteRim = 0): string {
  const { ground: shape, fill, rim, sign, signColour, signWidth, dot } = marks[name];
  const rimOf = (colour: string, width: number) =>
    ` stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"`;
  return [
    whiteRim ? `<path d="${shape}" fill="${white}"${rimOf(white, (rim?.width ?? 0) + 2 * whiteRim)}/>` : '',
    `<path d="${shape}" fill="${fill}"${rim ? rimOf(rim.colour, rim.width) : ''}/>`,
    strokes(signColour, signWidth, `<path d="${sign}"/>`),
    dot ? `<circle cx="12" cy="${dot.y}" r="${dot.radius}" fill="${signColour}"/>` : '',
  ].join('');
}

export type ApKind = 'general' | 'wifi' | 'lte';

const ceiling = (colour: string) => strokes(colour, 2.9, '<path d="M7 3.3h26"/>');

/** The letters LTE, 14 wide and 6 high, centred on x. */
const lteLetters = (x: number, y: number, colour: string) =>
  `<g transform="translate(${x - 7} ${y})">${strokes(colour, 1.5, '<path d="M.8.8v4.4h2.4M5.2.8h3.6M7 .8v4.4M13.2.8h-2.4v4.4h2.4M10.8 3h2"/>')}</g>`;

/** An AP under its ceiling on a 40 px grid: a dome, or the broad box of an LTE AP with its name on it. */
export const ap = (kind: ApKind, colour: string) =>
  ceiling(colour) +
  (kind === 'lte'
    ? `<path d="M8.6 6.3h22.8v5.9a3 3 0 0 1-3 3H11.6a3 3 0 0 1-3-3z" fill="${colour}"/>${lteLetters(20, 7.6, white)}`
    : `<path d="M11 6.3h18c-.5 4.2-4.3 7.2-9 7.2s-8.5-3-9-7.2z" fill="${colour}"/>`);

/** What an AP sends down while it works. */
export const waves = (colour = ok) =>
  strokes(
    colour,
    2.9,
    '<path d="M14.4 19.6c3.4 2.1 7.8 2.1 11.2 0M10.3 26c5.9 3.7 13.5 3.7 19.4 0M6.2 32.4c8.4 5.2 19.2 5.2 27.6 0"/>',
  );

/** The pill that tells the marker of an LTE AP on a floor plan, 20 px wide. */
export const ltePill = (x: number, y: number) =>
  `<rect x="${x - 10}" y="${y}" width="20" height="10" rx="3" fill="${bar}" stroke="${white}" stroke-width="1.5"/>${lteLetters(x, y + 2, white)}`;

/** A building on a 40 px grid, whole or with its lower right left free for a mark. */
export const building = (colour: string, part: 'whole' | 'besideMark') =>
  strokes(
    colour,
    2.6,
    part === 'whole'
      ? '<path d="M7.2 35V8.2a2.7 2.7 0 0 1 2.7-2.7h13.4A2.7 2.7 0 0 1 26 8.2V35M26 14h4.4a2.8 2.8 0 0 1 2.8 2.8V35M4.2 35h31.6M13 12.5h7.2M13 18.6h7.2M13 24.7h7.2"/>'
      : '<path d="M7.2 35V8.2a2.7 2.7 0 0 1 2.7-2.7h13.4A2.7 2.7 0 0 1 26 8.2V14h4.4a2.8 2.8 0 0 1 2.8 2.8v.7M4.2 35h10.6M13 12.5h2M18.6 12.5h2M13 18.6h2M13 24.7h2"/>',
  );

/** A Wi-Fi network on a 40 px grid. */
export const fan = (colour: string) =>
  strokes(
    colour,
    2.8,
    '<path d="M4.9 14a23 23 0 0 1 30.2 0M10.3 20.2a14.8 14.8 0 0 1 19.4 0M15.5 26.2a6.8 6.8 0 0 1 9 0"/>',
  ) + `<circle cx="20" cy="31.4" r="2.3" fill="${colour}"/>`;

/** An LTE network on a 40 px grid: the mast that sends it. */
export const mast = (colour: string) =>
  strokes(
    colour,
    2.8,
    '<path d="M14.5 9.3a7.8 7.8 0 0 0 0 11M25.5 9.3a7.8 7.8 0 0 1 0 11M9.6 4.4a14.7 14.7 0 0 0 0 20.8M30.4 4.4a14.7 14.7 0 0 1 0 20.8M19 19.4l-4.6 16M21 19.4l4.6 16M16.6 28.8h6.8"/>',
  ) + `<circle cx="20" cy="14.8" r="2.4" fill="${colour}"/>`;

/** A cloud on a 40 px grid. */
export const cloud = (colour: string) =>
  strokes(
    colour,
    2.6,
    '<path d="M29.3 30.6H11.2a7.5 7.5 0 0 1-.9-14.9A10.2 10.2 0 0 1 30 14.2a8.3 8.3 0 0 1-.7 16.4z"/>',
  );

/** A white drawing on the round badge over the top card of a details screen, 48 px with its white rim. */
export const badge = (drawing: keyof typeof lineDrawings, colour = accent): Picture => ({
  width: 48,
  height: 48,
  body: `<circle cx="24" cy="24" r="24" fill="${white}"/><circle cx="24" cy="24" r="20" fill="${colour}"/>${place(10, 10, 28 / 24, thing(drawing, white))}`,
});

/** The logo on a 32 px grid. */
export const logo =
  strokes('#e9a9dc', 4.2, '<path d="M5.2 5.4h21.6"/>') + strokes(white, 4.8, '<path d="M6.6 12.6L16 27.2l9.4-14.6"/>');

/** The walls of a floor, 279 by 137. */
export const floor = (colour = wall) =>
  `<path d="M0 0h279v137H0z" fill="${white}"/>` +
  strokes(
    colour,
    2,
    '<path d="M78 0v50H0M103 50h58M161 0v26M161 50v87M216 0v50M187 50h92M161 88h38M225 88h54M0 94h55M161 94H81v43"/>',
  ) +
  `<path d="M0 0h279v137H0z" fill="none" stroke="${colour}" stroke-width="3.4" stroke-linejoin="round"/>`;

/** An AP seen from below, 84 px wide. */
export const apFace = `<rect x=".8" y=".8" width="82.4" height="82.4" rx="24" fill="${ground}" stroke="${wall}" stroke-width="1.6"/><circle cx="42" cy="42" r="26" fill="${white}" stroke="#d8d3dd" stroke-width="1.3"/><circle cx="42" cy="42" r="3.6" fill="${wall}"/>`;

/** A pin with a number, 30 by 40; its tip is the middle of the lower edge. */
export const pin = (number: 1 | 2) =>
  `<path d="M15 39.4C11 32 1.4 24.6 1.4 15a13.6 13.6 0 0 1 27.2 0c0 9.6-9.6 17-13.6 24.4z" fill="${accent}" stroke="${white}" stroke-width="1.6" stroke-linejoin="round"/>` +
  strokes(
    white,
    2.8,
    number === 1 ? '<path d="M12 11.2l3.6-2.4v12.4"/>' : '<path d="M11.2 11.6a3.9 3.9 0 1 1 6.9 2.8l-6.9 6.8h7.8"/>',
  );

/** A phone standing upright, 60 by 104, with its picture on the screen. */
export const phone = (screen: string) =>
  `<rect x="1.4" y="1.4" width="57.2" height="101.2" rx="10" fill="${white}" stroke="${ink}" stroke-width="2.8"/>${strokes(edge, 2.8, '<path d="M25 94h10"/>')}${screen}`;

export const words = (
  x: number,
  y: number,
  size: number,
  weight: number,
  colour: string,
  text: string,
  anchor = 'middle',
) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${colour}" text-anchor="${anchor}">${text}</text>`;
