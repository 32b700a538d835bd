/*
 * Checks the network's name and its comparison with what the phone reports.
 */
import { isOnNetwork, recoverySsidOf } from './recovery-network';

it.each([
  ['02:00:5E:0A:1B:2C', 'Dadozer.Or-0A1B2C'],
  ['02:00:5e:0a:1b:2c', 'Dadozer.Or-0a1b2c'],
  ['', undefined],
  [undefined, undefined],
])('an AP with the MAC address %s is recovered by %s', (macAddress, ssid) => {
  expect(recoverySsidOf(macAddress)).toBe(ssid);
});

// Quotes around the name are dropped. The last two rows expect undefined, not false: the phone
// hasn't told its network.
it.each([
  ['Dadozer.Or-0A1B2C', true],
  ['"Dadozer.Or-0A1B2C"', true],
  ['Dadozer.Or-0a1b2c', false],
  ['Staff', false],
  ['<unknown ssid>', undefined],
  ['', undefined],
])('a phone on %s is on the recovery network: %s', (current, isOn) => {
  expect(isOnNetwork('Dadozer.Or-0A1B2C', current)).toBe(isOn);
});
