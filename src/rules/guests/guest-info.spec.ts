/*
 * Checks the rules for a guest's details and how they are gathered from a business card. The rows
 * for a guest each change one good guest, so the field they change decides the result.
 */
import { guestOnCard, isEmailAddress, isGuestInfo } from './guest-info';

const GUEST = { guestName: 'Carla', guestPhoneNumber: '+4915123456789', guestEmail: '' };

it.each([
  ['ana@example.com', true],
  ['aNa@example.com', true],
  ["o'neil+wifi@mail.example.com", true],
  ['ANA@example.com', false],
  ['ana@Example.com', false],
  ['ana@example', false],
  ['ana@example.com, bo@example.com', false],
  ['ana@-example.com', false],
])('%s as an e-mail address: %s', (text, isGood) => expect(isEmailAddress(text)).toBe(isGood));

// "+4999999999999" has the right form and fails only in the phone library. "+4530123456" has nine
// digits after the first, and the service wants at least ten characters there.
it.each([
  ['with a name and a mobile number', {}, true],
  ['with a landline number', { guestPhoneNumber: '+442079460018' }, true],
  ['with a name of blanks', { guestName: ' ' }, false],
  ['with a wrong e-mail address', { guestEmail: 'ana@' }, false],
  ['without a number', { guestPhoneNumber: '' }, false],
  ['with a number that nobody can have', { guestPhoneNumber: '+4999999999999' }, false],
  ['with a number that is too short for the service', { guestPhoneNumber: '+4530123456' }, false],
])('a guest %s: %s', (_name, change, isGood) => expect(isGuestInfo({ ...GUEST, ...change })).toBe(isGood));

it('a card tells a guest: the first good phone number, and the last of everything else', () => {
  // "(030) 12" gives no valid number, so the mobile number is the first good one and the later
  // phone doesn't replace it. The web address is no e-mail address and leaves the one before it in
  // place.
  const card = [
    { type: 'Name', text: 'Jensen Ltd' },
    { type: 'Phone', text: '(030) 12' },
    { type: 'MOBILE', text: '0049 (151) 234-56789' },
    { type: 'phone', text: '+44 20 7946 0018' },
    { type: 'Email', text: 'office@example.com' },
    { type: 'Email', text: 'carla@example.com' },
    { type: 'Email', text: 'www.example.com' },
    { type: 'Job', text: 'Electrician' },
    { type: 'Name', text: 'Carla Jensen' },
  ];
  expect(guestOnCard(card)).toEqual({
    guestName: 'Carla Jensen',
    guestPhoneNumber: '+4915123456789',
    guestEmail: 'carla@example.com',
  });
  expect(guestOnCard([])).toEqual({ guestName: '', guestPhoneNumber: '', guestEmail: '' });
});
