/*
 * Gives support access, takes it back and reads the state after each step, which shows that no
 * earlier answer is reused.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { SupportModel } from './support-model';

it('support access is given and taken back, and always read anew', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const support = TestBed.inject(SupportModel);
  expect(await support.isAllowAccessToVantelSupport()).toBe(false);
  await support.invite();
  expect(await support.isAllowAccessToVantelSupport()).toBe(true);
  await support.revoke();
  expect(await support.isAllowAccessToVantelSupport()).toBe(false);

  // Set only now, as the invitation above has to succeed; the failure must reach the caller.
  await service.control('POST', 'faults', { method: 'POST', path: 'invite-support', status: 500 });
  await expect(support.invite()).rejects.toBeTruthy();
});
