/*
 * Checks the limits for how long an access may last, and the guest pass that is made from a filled
 * form. The second test builds one form in days and then varies it, so that both units, both ways
 * of delivery and both kinds of device limit are covered.
 */
import { TimeDuration } from '../../reference/time-duration';
import { accessAmountError, guestPassOf } from './guest-pass';

const { DAYS, HOURS } = TimeDuration;
/**
 * The error carries the limit and its unit as values for the text, not a finished sentence.
 */
const tooMuch = (time: number, duration: string) => ({ key: 'CANNOT_BE_MORE_THAN', values: { time, duration } });

// Both units end at the same length: 365 days are 8760 hours. "-" becomes NaN, which must be
// refused like a number below 1.
it.each([
  ['', DAYS, 'VALUE_SHOULD_BE_AT_LEAST_ONE'],
  ['-', DAYS, 'VALUE_SHOULD_BE_AT_LEAST_ONE'],
  ['-3', HOURS, 'VALUE_SHOULD_BE_AT_LEAST_ONE'],
  ['365', DAYS, undefined],
  ['366', DAYS, tooMuch(365, 'days')],
  ['8760', HOURS, undefined],
  ['8761', HOURS, tooMuch(8760, 'hours')],
])('an access of %s, unit %s: %o', (accessExpirationDays, accessExpirationDaysSelected, error) =>
  expect(accessAmountError({ accessExpirationDays, accessExpirationDaysSelected })).toEqual(error),
);

it('a pass lasts for whole hours, and the password takes the ways that there are', () => {
  const form = {
    guestName: ' Carla ',
    guestPhoneNumber: '+4915123456789',
    guestEmail: '',
    accessExpirationDays: '7',
    accessExpirationDaysSelected: DAYS,
    numberOfDevicesThatSelected: 3,
  } as const;
  const network = { name: 'Day_Pass_n08', ssid: 'The "Day" Pass' };
  // The number of devices is sent as text, and the quotes in the SSID arrive with a backslash
  // before each. The trimmed name shows that the blanks of the form are dropped.
  const identity = {
    name: 'Carla',
    mobilePhoneNumber: '+4915123456789',
    maxDevicesPerUser: '3',
    accessServicePermissions: {
      homeWlanServices: { allSsids: false, ssids: ['The \\"Day\\" Pass'], wlanName: 'Day_Pass_n08' },
    },
  };
  // 7 days become 168 hours. Without an e-mail address only SMS is left, and the identity has no
  // address.
  expect(guestPassOf(form, network)).toEqual({
    commencesOnFirstLogon: true,
    credentialDuration: 168,
    description: '',
    passwordDeliveryMethod: ['sms'],
    identity,
  });
  // Now the 7 already means hours and must not be multiplied, and "UNLIMITED" turns into "-1".
  const other = {
    ...form,
    guestEmail: 'ana@example.com',
    accessExpirationDaysSelected: HOURS,
    numberOfDevicesThatSelected: 'UNLIMITED',
  } as const;
  expect(guestPassOf(other, network)).toMatchObject({
    credentialDuration: 7,
    passwordDeliveryMethod: ['sms', 'email'],
    identity: { maxDevicesPerUser: '-1', emailAddress: 'ana@example.com' },
  });
});
