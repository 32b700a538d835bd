/*
 * Checks that letter case doesn't matter and that other texts give undefined, not false.
 */
import { TypeConversionUtils } from './type-conversion-utils';

it.each([
  ['TRUE', true],
  ['False', false],
  ['yes', undefined],
  ['', undefined],
])('reads "%s" as %s', (text, flag) => {
  expect(TypeConversionUtils.stringToBoolean(text)).toBe(flag);
});
