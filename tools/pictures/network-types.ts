/*
 * Builds a wide picture for each type of network: a phone on the left, a ring holding the gate in
 * the middle and an AP on the right, with dots between them. The gate drawings are gathered by
 * name, each passes through one function that lays out the scene, and the results form a record
 * keyed by file path. SVG paints in the order of its text, so the white disc has to come before
 * the gate it carries. Scaled by 1.7, a 24 px gate is 40.8 px wide, and its corner at 99.6, 19.6
 * puts its middle at 120, 40, the centre of the ring.
 */
import { lineDrawings } from '../../src/ui/icons';
import { accent, edge, ink, wall, white } from './colours';
import { ap, ApKind, Picture, place, strokes, waves } from './pieces';

/**
 * Path data without a tag, so that three gates can continue it inside their own path. What follows
 * has to begin with a move, or it would run on from the end of the line under the title bar.
 */
const page = 'M5.4 4.4h13.2a2 2 0 0 1 2 2v11.2a2 2 0 0 1-2 2H5.4a2 2 0 0 1-2-2V6.4a2 2 0 0 1 2-2zM3.4 8.4h17.2';

/** What stands between a client and each type of network, on a 24 px grid. */
const gates = {
  open: '<path d="M6.8 10.8h10.4a1.8 1.8 0 0 1 1.8 1.8v6a1.8 1.8 0 0 1-1.8 1.8H6.8A1.8 1.8 0 0 1 5 18.6v-6a1.8 1.8 0 0 1 1.8-1.8zM8 10.6V7.4a4 4 0 0 1 7.8-1.2M12 14.6v2"/>',
  'pre-shared-key': lineDrawings.key,
  DPSK: '<circle cx="6.4" cy="7.2" r="3"/><circle cx="6.4" cy="16.8" r="3"/><path d="M9.4 7.2h11.2M18.4 7.2v3M14.8 7.2v2.2M9.4 16.8h11.2M18.4 16.8v3M14.8 16.8v2.2"/>',
  authentication_aaa:
    '<path d="M5.4 3.8h13.2a1.8 1.8 0 0 1 1.8 1.8v3.6a1.8 1.8 0 0 1-1.8 1.8H5.4a1.8 1.8 0 0 1-1.8-1.8V5.6a1.8 1.8 0 0 1 1.8-1.8zM5.4 13h13.2a1.8 1.8 0 0 1 1.8 1.8v3.6a1.8 1.8 0 0 1-1.8 1.8H5.4a1.8 1.8 0 0 1-1.8-1.8v-3.6A1.8 1.8 0 0 1 5.4 13zM7.4 7.4h.1M12 7.4h4.6M7.4 16.6h.1M12 16.6h4.6"/>',
  onvara: '<path d="M17.6 18.6H7.2a4.5 4.5 0 0 1-.6-8.9 6 6 0 0 1 11.6-1 5 5 0 0 1-.6 9.9zM9 13.2l2.2 2.2 3.8-4.2"/>',
  'public-portal': `<path d="${page}M8.4 11.4h7.2v4.4h-3.4L10 17.6v-1.8H8.4z"/>`,
  'public-portal-no-sms': `<path d="${page}M8.2 17.2c.6-1.7 2-2.5 3.8-2.5s3.2.8 3.8 2.5"/><circle cx="12" cy="11.8" r="1.1"/>`,
  'click-through': `<path d="${page}M8.6 14l2.4 2.4 4.4-4.8"/>`,
  'guest-self-sign-up':
    '<circle cx="10" cy="7.4" r="3.6"/><path d="M3.4 20.2a6.7 6.7 0 0 1 9.4-6.2M13.8 17.4l2.6 2.6 4.6-5"/>',
  'managed-guest':
    '<path d="M4.6 6.6h14.8a1.2 1.2 0 0 1 1.2 1.2v2a2.3 2.3 0 0 0 0 4.4v2a1.2 1.2 0 0 1-1.2 1.2H4.6a1.2 1.2 0 0 1-1.2-1.2v-2a2.3 2.3 0 0 0 0-4.4v-2a1.2 1.2 0 0 1 1.2-1.2zM14.8 9.6v.1M14.8 12v.1M14.8 14.4v.1M7.4 10.4h3.6M7.4 13.6h2.4"/>',
  WISPr: lineDrawings['open-externally'],
  lte_diagram: lineDrawings.lte,
};

/** A phone, the gate in the middle of its way, and the AP that lets it in. */
const way = (gate: string, kind: ApKind): Picture => ({
  width: 240,
  height: 80,
  body:
    `<path d="M57 40h25M159 40h25" stroke="${wall}" stroke-width="3" stroke-linecap="round" stroke-dasharray="0 8"/>` +
    place(4, 10, 2.5, strokes(ink, 1.16, lineDrawings.client)) +
    `<circle cx="120" cy="40" r="31" fill="${white}" stroke="${accent}" stroke-width="2.6"/>` +
    place(99.6, 19.6, 1.7, strokes(accent, 1.6, gate.replaceAll("'", '"').replaceAll('currentColor', accent))) +
    place(183, 10, 1.5, ap(kind, ink) + waves(edge)),
});

/**
 * The key of a gate becomes its file name, so renaming one moves its picture: open gives
 * img/open.png. The key lte_diagram also picks the LTE box for the AP; the others get the dome.
 */
export const networkTypes = Object.fromEntries(
  Object.entries(gates).map(([name, gate]) => [
    `img/${name}.png`,
    way(gate, name === 'lte_diagram' ? 'lte' : 'general'),
  ]),
);
