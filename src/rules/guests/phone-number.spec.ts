/*
 * Checks how typed phone numbers are read, how they lose their country code and which ones the
 * service finds too short.
 */
import { type CountryCode, isTooShort, readPhoneNumber, withoutCountryCode } from './phone-number';

// The second column is the country chosen before typing, the last the one that the number tells.
// "00" stands for "+" even with the US chosen, and a lone "+" keeps the country.
it.each<[string, CountryCode, string, CountryCode]>([
  ['0151 23456789', 'DE', '+4915123456789', 'DE'],
  ['0049 151 23456789', 'DE', '+4915123456789', 'DE'],
  ['49 151 23456789', 'DE', '+4915123456789', 'DE'],
  ['0049 151 23456789', 'US', '+4915123456789', 'DE'],
  ['+49 (151) 234-56789', 'US', '+4915123456789', 'DE'],
  [' (+49) 151 23456789', 'US', '+4915123456789', 'DE'],
  ['(212) 555-0123', 'US', '+12125550123', 'US'],
  ['+', 'US', '', 'US'],
])('%s typed in %s is %s in %s', (typed, before, number, country) =>
  expect(readPhoneNumber(typed, before)).toEqual({ number, country }),
);

it('another country takes over the number without the code of the former', () => {
  expect(['+49 151 23456789', ' (+49) 151 23456789', '+49', '0151 2', '+0151 2'].map(withoutCountryCode)).toEqual([
    '15123456789',
    '15123456789',
    '',
    '0151 2',
    '0151 2',
  ]);
});

it('a number that exists may be too short for the service', () => {
  // "+453012345" is short as well, but no such number exists, so it is wrong and not merely too
  // short.
  expect(['+4530123456', '+453012345', '+4915123456789'].map(isTooShort)).toEqual([true, false, false]);
});
