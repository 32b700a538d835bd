/*
 * Holds the drawing of each status mark as plain SVG path data and colours, apart from the
 * component that draws them. Ground and sign together tell the marks apart even without colour:
 * red and yellow share the exclamation mark but not the shape behind it.
 */
import type { MarkName } from '../../reference/mark-name';

/** The status marks on a 24 px grid: a filled ground, a stroked sign on it and, under an exclamation mark, its dot. */
export interface Mark {
  ground: string;
  fill: string;
  /**
   * A stroke lies half outside its path: the grey circle of radius 8.9 with a rim of 2.2 reaches
   * 10, as far as the green one.
   */
  rim?: { colour: string; width: number };
  sign: string;
  signColour: string;
  signWidth: number;
  /**
   * There is no x: the signs that have a dot stand at 12, the middle.
   */
  dot?: { y: number; radius: number };
}

/**
 * The `Record` makes a mark name without a drawing a compile error.
 */
export const marks: Record<MarkName, Mark> = {
  green: {
    ground: 'M12 2a10 10 0 0 1 0 20 10 10 0 0 1 0-20z',
    fill: '#17734a',
    sign: 'M7.4 12.4l3.1 3.1 6.1-6.6',
    signColour: '#fff',
    signWidth: 2.4,
  },
  red: {
    ground:
      'M14.26 3.23l6.51 6.51a3.2 3.2 0 0 1 0 4.52l-6.51 6.51a3.2 3.2 0 0 1-4.52 0l-6.51-6.51a3.2 3.2 0 0 1 0-4.52l6.51-6.51a3.2 3.2 0 0 1 4.52 0z',
    fill: '#c02f1d',
    sign: 'M12 6.9v6',
    signColour: '#fff',
    signWidth: 2.5,
    dot: { y: 16.9, radius: 1.5 },
  },
  yellow: {
    ground: 'M10.2 3.3a2.1 2.1 0 0 1 3.6 0l8.3 14.6a2.1 2.1 0 0 1-1.8 3.1H3.7a2.1 2.1 0 0 1-1.8-3.1z',
    fill: '#f2a900',
    sign: 'M12 8.6v5.1',
    signColour: '#221a25',
    signWidth: 2.4,
    dot: { y: 17.3, radius: 1.4 },
  },
  grey: {
    ground: 'M12 3.1a8.9 8.9 0 0 1 0 17.8 8.9 8.9 0 0 1 0-17.8z',
    fill: '#fff',
    rim: { colour: '#6a6370', width: 2.2 },
    sign: 'M8.2 12h7.6',
    signColour: '#6a6370',
    signWidth: 2.4,
  },
  info: {
    ground: 'M7.5 2.5h9a5 5 0 0 1 5 5v9a5 5 0 0 1-5 5h-9a5 5 0 0 1-5-5v-9a5 5 0 0 1 5-5z',
    fill: '#3b6583',
    sign: 'M12 11.4v5.4',
    signColour: '#fff',
    signWidth: 2.5,
    dot: { y: 7.5, radius: 1.5 },
  },
};
