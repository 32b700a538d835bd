import { addIcons } from 'ionicons';
import { lineIcon } from '../../../ui/line-icon';

/** From the smallest on. */
const ARCS = [
  'M9.6 17.2a3.5 3.5 0 0 1 4.8 0',
  'M7.1 14.2a7.3 7.3 0 0 1 9.8 0',
  'M4.6 11.2a11.1 11.1 0 0 1 14.8 0',
  'M2.1 8.2a15 15 0 0 1 19.8 0',
];

/** Makes "vc-signal-0" to "vc-signal-4" known: so many arcs are lit. */
export function registerSignalIcons(): void {
  const drawing = (lit: number) =>
    ARCS.map((arc, index) => `<path d='${arc}' stroke-width='2.2'${index < lit ? '' : ` stroke='#e3dfe7'`}/>`).join('');
  addIcons(Object.fromEntries([0, 1, 2, 3, 4].map((lit) => [`vc-signal-${lit}`, lineIcon(drawing(lit))])));
}
