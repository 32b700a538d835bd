/*
 * Checks that computed colours become six hex digits and that dark ones get light text.
 */
import { statusBarLook } from './update-status-bar-color-service';

describe('the status bar', () => {
  // Nearly pure blue counts as dark: 0.299 × 5 + 0.587 × 10 + 0.114 × 255 is about 36, below 128.
  it.each([
    ['rgb(51, 51, 51)', '#333333', true],
    ['rgb(0, 0, 0)', '#000000', true],
    ['rgb(5, 10, 255)', '#050aff', true],
    ['rgb(43, 28, 46)', '#2b1c2e', true],
    ['rgb(255, 255, 255)', '#ffffff', false],
  ])('takes %s as %s', (background, color, hasLightText) => {
    expect(statusBarLook(background)).toEqual({ color, hasLightText });
  });
});
