import { TestBed } from '@angular/core/testing';
import { LoggedInUserService } from './logged-in-user-service';
import { openTenant } from './testing/tenant-session';

it('the signed-in user stays as last told, whatever else is answered', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const user = TestBed.inject(LoggedInUserService);
  const url = `${service.address}/na/zpx-server/user`;
  expect(user.getRegion()).toBeUndefined();
  expect(await user.init(url)).toMatchObject({
    username: 'anna@example.com',
    user_home_url: expect.any(String) as string,
  });

  const answer = (fault: object) => service.control('POST', 'faults', { method: 'GET', path: '/user$', ...fault });
  await answer({ body: '<!doctype html>', type: 'text/html' });
  expect(await user.init(url)).toBe('<!doctype html>');
  await answer({ status: 500 });
  await expect(user.init(url)).rejects.toMatchObject({ status: 500 });
  expect(user.isLoaded()).toBe(false);
  expect([user.getUsername(), user.getFirstName(), user.getRegion(), user.getIsVar()]).toEqual([
    'anna@example.com',
    'Anna',
    'NA',
    false,
  ]);

  await answer({ body: { username: 'p', is_var: 'true', region: 'eu', 'is-support': true, 'is-doogfood': 'true' } });
  await user.init(url);
  expect([user.isLoaded(), user.getHomeUrl(), user.getIsSupport(), user.getIsDogfood()]).toEqual([
    true,
    '',
    true,
    false,
  ]);
  expect([user.getUsername(), user.getFirstName(), user.getRegion(), user.getIsVar()]).toEqual([
    'p',
    undefined,
    'EU',
    true,
  ]);
});
