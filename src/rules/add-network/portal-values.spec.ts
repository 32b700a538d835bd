/*
 * Tests the rules for what is typed about guests signing in, on plain objects without a service or
 * a wizard. Two rules return throughout: the last choice left is reported as such, and a value
 * that would be turned down passes if it is stored in just that form.
 */
import { NetworkType } from '../../reference/network-type';
import { GuestLogin } from './guest-login';
import { areHostDomains, HostApproval } from './host-approval';
import { SignInMethods } from './sign-in-methods';

it.each([
  [true, ['example.com', 'a.com', 'sub.example.com', 'example.co.uk', 'my_domain.com', 'example.com, test.org']],
  [true, ['example.com,test.org', 'example.comtest.org']],
  [false, ['', 'ab.com', 'example', 'example.technology', 'example.com,', 'example.com ,test.org', ' example.com']],
  [false, ['example.com;test.org', 'example.com, ', '-a.com', 'exa mple.com']],
])('%s: whether hosts may come from there', (isGood, texts) => {
  // Collects the texts that are judged wrongly, so that a failure names them.
  expect(texts.filter((text) => areHostDomains(text) !== isGood)).toEqual([]);
});

it('reads many hosts at once', () => {
  // Nearly 5000 characters: 200 domains of 23 each, and the separators. The second text goes wrong
  // only at its very end, where a pattern that backtracks would take far too long.
  const hosts = Array.from({ length: 200 }, () => 'students.university.edu').join(', ');
  const start = performance.now();
  expect([areHostDomains(hosts), areHostDomains(`${hosts}, students.univ!`)]).toEqual([true, false]);
  expect(performance.now() - start).toBeLessThan(500);
});

it('leaves hosts one choice at least, and takes a stored domain as it is', () => {
  const hosts = new HostApproval();
  hosts.passwordExpirationCallback('1', false);
  hosts.passwordExpirationCallback('4', false);
  // Of 1, 4 and 24 only 24 is left. 4 isn't the last one, as it is no longer chosen at all.
  expect([hosts.isLast('24'), hosts.isLast('4')]).toEqual([true, false]);
  hosts.passwordExpirationCallback('168', true);
  expect([hosts.isLast('24'), hosts.passwordExpirationOptions]).toEqual([false, ['24', '168']]);

  const stored = new HostApproval();
  // This domain is turned down in the table above, so only the equal stored one can make it valid.
  hosts.allowedDomainForHost = stored.allowedDomainForHost = 'ab.com';
  expect([hosts.isValid(), hosts.isValid(stored)]).toEqual([false, true]);
});

it('leaves guests one way to sign in at least', () => {
  const methods = new SignInMethods();
  // All four providers start switched on and SMS off, so three switches leave Facebook alone.
  for (const method of ['GOOGLE', 'TWITTER', 'LINKEDIN'] as const) methods.switch(method);
  expect(methods.isLast('FACEBOOK')).toBe(true);
  methods.switch('SMS_REGISTRATION');
  expect([methods.isLast('FACEBOOK'), methods.chosen()]).toEqual([false, ['SMS_REGISTRATION', 'FACEBOOK']]);
});

it('asks for the own app of a tenant in full, also while it is switched off', () => {
  const methods = new SignInMethods();
  const app = methods.guestLoginApps.FACEBOOK;
  const isValidWith = (change: object) => {
    // The changes add up on one app: the third call still has the appId of the second, and passes
    // because its secret has 8 characters instead of 7.
    Object.assign(app, change);
    return methods.isSocialLoginAppValid();
  };
  expect(isValidWith({ isOwnAPP: true, secret: '1234567' })).toBe(false);
  expect(isValidWith({ appId: '44' })).toBe(false);
  expect(isValidWith({ secret: '12345678' })).toBe(true);
  expect(isValidWith({ appId: '  ' })).toBe(false);
  expect(isValidWith({ appId: '', isChecked: false })).toBe(false);
  const stored = new SignInMethods();
  // The stored app gets the same incomplete values, which are then accepted.
  Object.assign(stored.guestLoginApps.FACEBOOK, app);
  expect(methods.isSocialLoginAppValid(stored)).toBe(true);
  methods.appOwnerChangeHandler('FACEBOOK', false);
  expect(app).toMatchObject({ appId: '', secret: '' });
});

it('asks for a URL where guests are redirected, unless it is stored so', () => {
  const login = new GuestLogin();
  login.isRedirected = true;
  expect(login.isValid(NetworkType.ManagedGuest)).toBe(false);
  // Both logins now lack a URL, and being equal makes this one valid.
  login.redirectUrl = undefined;
  const stored = Object.assign(new GuestLogin(), { isRedirected: true, redirectUrl: undefined });
  expect(login.isValid(NetworkType.ManagedGuest, stored)).toBe(true);
});
