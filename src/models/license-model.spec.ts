/*
 * Counts the licence requests that reach the test service, to show when an answer is shared and
 * when it is fetched anew.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { LicenseModel } from './license-model';

it("the tenant's own licences are asked for once a minute, or on demand", async () => {
  const { service } = await openTenant('paul@example.com', 'fern');
  const licenses = TestBed.inject(LicenseModel);
  const log = () => service.control<{ requests: unknown[] }>('GET', 'requests?path=license-list/fern$');
  // Neither call has an answer yet when the second starts, so it has to join the first one's
  // request.
  const [first, second] = await Promise.all([licenses.getAll(), licenses.getAll()]);
  expect(first).toMatchObject({ 'total-active-AP-licenses': 5, license: [{}] });
  expect(second).toBe(first);
  expect(await licenses.getAll()).toBe(first);
  expect((await log()).requests).toHaveLength(1);
  // Forcing passes over the kept answer: the count goes from 1 to 2.
  await licenses.getAll(true);
  expect((await log()).requests).toHaveLength(2);
});
