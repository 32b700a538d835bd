/*
 * Checks which serial numbers pass and how they are grouped for reading.
 */
import { inGroups, isSerialNumberValid, withBlanks } from './serial-number';

it.each([
  ['501700001046', true],
  ['000000000001', true],
  ['000000000000', false],
  ['50170000104', false],
  ['5017000010461', false],
  ['5017-0000-10', false],
  ['AP1700001046', false],
  ['0x1234567890', true],
  ['', false],
])('the serial number "%s" is valid: %s', (serialNumber, isValid) => {
  expect(isSerialNumberValid(serialNumber)).toBe(isValid);
});

// "501700001" is filled up to "501700001___" before it is grouped, hence "5017-0000-1___". An
// empty one isn't filled up, so it shows no blanks.
it.each([
  ['501700001046', '5017-0000-1046', '5017-0000-1046'],
  ['501700001', '5017-0000-1', '5017-0000-1___'],
  ['5017', '5017', '5017-____-____'],
  ['', '', ''],
])('"%s" reads "%s", and "%s" while it is entered', (serialNumber, groups, blanks) => {
  expect(inGroups(serialNumber)).toBe(groups);
  expect(withBlanks(serialNumber)).toBe(blanks);
});
