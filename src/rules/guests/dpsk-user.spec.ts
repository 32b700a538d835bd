/*
 * Checks which entries for a device are accepted, mostly at the limits of each field, and what
 * order is made from them.
 */
import { dpskUserOrder, isDpskUserForm } from './dpsk-user';

const SCANNER = { macAddress: 'aa:bb:cc:dd:ee:01', passphrase: '', userName: '', vlanId: '' };

// Each row changes one field of a good form, so a refusal can come only from that field.
// Separators between pairs may be mixed or left out, but dots are refused.
it.each([
  [{}, true],
  [{ macAddress: 'AA-BB:CCDD-EE01 ' }, true],
  [{ macAddress: 'AABB.CCDD.EE01' }, false],
  [{ macAddress: 'AA:BB:CC:DD:EE' }, false],
  [{ passphrase: '1234567' }, false],
  [{ passphrase: '12345678' }, true],
  [{ passphrase: 'x'.repeat(63) }, true],
  [{ passphrase: 'x'.repeat(64) }, false],
  [{ vlanId: '1' }, true],
  [{ vlanId: '4094' }, true],
  [{ vlanId: '0' }, false],
  [{ vlanId: '4095' }, false],
  [{ vlanId: '-' }, false],
])('a device with %o can have a passphrase: %s', (change, isGood) =>
  expect(isDpskUserForm({ ...SCANNER, ...change })).toBe(isGood),
);

it('only what was entered is sent', () => {
  expect(dpskUserOrder(SCANNER, 'Devices_n09')).toEqual({ wlanName: 'Devices_n09', macAddress: 'aabbccddee01' });
  // Blanks belong to a passphrase and stay, while the name is trimmed and "007" becomes the number
  // 7.
  const full = { ...SCANNER, passphrase: ' green lamp ', userName: 'Scanner ', vlanId: '007' };
  expect(dpskUserOrder(full, 'Devices_n09')).toMatchObject({ passphrase: ' green lamp ', name: 'Scanner', vlanId: 7 });
});
