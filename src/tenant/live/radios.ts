import type * as Wire from '../../../simulator/wire/operation-answers';
import type { Plain } from '../tree/tree-types';

/** How one radio of an AP works now. */
export type Radio = Omit<Plain<Wire.Radio>, 'key' | 'rfBand'>;

/** The radios of an AP by their band: "2.4 GHz" and "5 GHz". */
export type Radios = Record<string, Radio>;

/** From the service's list. An entry without a band only tells the power: the first radio's is 2.4 GHz. */
export function radiosByBand(list: readonly Plain<Wire.Radio>[]): Radios {
  const radios: Radios = {};
  for (const radio of list) {
    if (radio.rfBand) radios[radio.rfBand] = { ...radios[radio.rfBand], ...radio };
    else (radios[radio.key === 'key_0' ? '2.4 GHz' : '5 GHz'] ??= {}).transmitterPower = radio.transmitterPower;
  }
  return radios;
}
