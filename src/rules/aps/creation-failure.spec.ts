/*
 * Runs messages of the service through `getErrorDesc`, capitals included.
 */
import { getErrorDesc } from './creation-failure';

/**
 * In the third row the place comes first: nothing stands before it to make a sentence of, so the
 * message comes back whole.
 */
const INVALID = 'invalid value for: serial-number';

it.each([
  [`${INVALID} in /tenants/tenant{heron}/venues`, { plain: 'Invalid value for: serial-number.' }],
  [`${INVALID}.`, { plain: 'Invalid value for: serial-number.' }],
  [`in /tenants/tenant{heron}: ${INVALID}`, { plain: `in /tenants/tenant{heron}: ${INVALID}` }],
  ['object ALREADY EXISTS: /tenants', 'SERIAL_NUMBER_EXISTS_MSG'],
  ['ned_external_error for device apr1: Edit error', 'SERIAL_NUMBER_EXISTS_MSG'],
  ['not now', 'FAILED_TO_ADD_AP'],
  [undefined, 'FAILED_TO_ADD_AP'],
])('"%s" is told as %o', (message, told) => {
  expect(getErrorDesc(message)).toEqual(told);
});
