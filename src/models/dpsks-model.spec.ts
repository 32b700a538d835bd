/*
 * Orders passphrases for one device three times in the same network, where the outcome depends on
 * `regenerateStrategy` and on what the earlier orders left behind.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { DpsksModel } from './dpsks-model';

it('a device gets a passphrase, and another one only on demand', async () => {
  await openTenant('anna@example.com', 'heron');
  const users = TestBed.inject(DpsksModel);
  const order = { wlanName: 'Devices_n09', macAddress: '02AA00000001', vlanId: 12 };

  const [user] = await users.addDpsk([{ ...order, regenerateStrategy: 'try-create' }]);
  expect(user).toMatchObject({ ...order, passphrase: expect.stringMatching(/^.{12}$/) as string });
  // A refusal doesn't reject the promise: it stands in the answer at the user's place, so callers
  // must look for `errMsg`.
  const [refused] = await users.addDpsk([{ ...order, regenerateStrategy: 'try-create' }]);
  expect(refused).toMatchObject({ errCode: 1046, errMsg: expect.any(String) as string });
  const [replaced] = await users.addDpsk([{ ...order, regenerateStrategy: 'force-update', passphrase: 'green-lamp' }]);
  expect(replaced!.passphrase).toBe('green-lamp');
});
