/*
 * Checks the rules for a network's further settings on drafts alone, with neither wizard nor
 * service: client isolation, session and caching times for guests, validity, radio rates and rate
 * limits. A case starts from a fresh draft or a plain settings object, changes it through the
 * setters and functions under test, and reads the outcome from the same object. Several cases are
 * sequences on one shared object, so an expectation there depends on the steps before it and their
 * order can't be changed.
 */
import { NetworkType } from '../../reference/network-type';
import { TimeDuration } from '../../reference/time-duration';
import type { AdvancedCustomization, AdvancedSettings } from './advanced-settings';
import {
  getMaxCounterForSessionTimeLimit,
  saveLockoutPeriod,
  saveSessionTimeLimit,
  shouldMacCachingTimeDependOnSessionTime,
} from './guest-connection';
import { NetworkDraft } from './network-draft';
import { RateLimits } from './rate-limits';

const { DAYS, HOURS, MINUTES } = TimeDuration;
const { AAAServer, CaptivePortal, ClickThrough, GuestSelfSignup, ManagedGuest, Open, PreSharedKey } = NetworkType;

function draftOf(type: NetworkType): NetworkDraft {
  const draft = new NetworkDraft();
  // Nothing but the type is assigned, so what a case reads without further changes follows from
  // the type and the defaults.
  draft.selectedNetworkType = type;
  return draft;
}

it('keeps devices apart where guests are', () => {
  // Pre-shared keys and AAA servers are among the networks of acquaintances, which gives 0. The
  // other three get 1.
  const isolation = [Open, PreSharedKey, AAAServer, ClickThrough, ManagedGuest].map(
    (type) => draftOf(type).advanced.advancedCustomization.clientIsolation,
  );
  expect(isolation).toEqual([1, 0, 0, 1, 1]);
});

describe('how long guests may stay', () => {
  const withSms = (draft: NetworkDraft) => draft.switchSignInMethod('SMS_REGISTRATION');
  const withLockout = (draft: NetworkDraft) => saveLockoutPeriod(draft, { time: 5, type: MINUTES });

  it.each<[string, NetworkType, (draft: NetworkDraft) => void, days: number, isFollowed: boolean]>([
    ['self sign-in', CaptivePortal, () => undefined, 1, true],
    ['self sign-in with SMS', CaptivePortal, withSms, 10, false],
    ['click-through', ClickThrough, () => undefined, 10, false],
    ['click-through with a lockout', ClickThrough, withLockout, 1, true],
    ['host approval', GuestSelfSignup, () => undefined, 1, false],
    ['guest passes', ManagedGuest, () => undefined, 10, false],
  ])('%s: in each unit, and whether they are known for as long', (_, type, enter, days, isFollowed) => {
    const draft = draftOf(type);
    // Runs after the type is set, since the lockout and the SMS method change a draft that is
    // already of the right kind.
    enter(draft);
    // The longest stay is one span in three units: 10 days are also 240 hours and 14400 minutes.
    const most = [DAYS, HOURS, MINUTES].map((unit) => getMaxCounterForSessionTimeLimit(draft, unit));
    expect(most).toEqual([days, days * 24, days * 1440]);
    expect(shouldMacCachingTimeDependOnSessionTime(draft)).toBe(isFollowed);
    // Where caching follows the session, saving 1 day turns it into 24 hours, counted in hours.
    // Elsewhere the session may change and caching keeps its value.
    const before = draft.connection.macAddressCaching;
    saveSessionTimeLimit(draft, { time: 1, type: DAYS });
    expect(draft.connection.macAddressCaching).toEqual(isFollowed ? { time: 24, type: HOURS } : before);
  });

  it('begins anew when a lockout comes or goes, and when SMS does', () => {
    const draft = draftOf(ClickThrough);
    saveSessionTimeLimit(draft, { time: 240, type: HOURS });
    draft.connection.gracePeriod = 14400;
    const times = () => {
      const { gracePeriod, macAddressCaching, sessionTimeLimit } = draft.connection;
      return [sessionTimeLimit.time, macAddressCaching.time, gracePeriod];
    };
    const lockOutFor = (time: number) => {
      saveLockoutPeriod(draft, { time, type: MINUTES });
      return times();
    };
    // No lockout before and none after: nothing begins anew, and the long session and grace period
    // stay.
    expect(lockOutFor(0)).toEqual([240, 4, 14400]);
    // From none to 5 minutes a lockout comes. The session falls from 240 to 24 hours, caching
    // follows it, and the grace period shrinks to the same day, 1440 minutes.
    expect(lockOutFor(5)).toEqual([24, 24, 1440]);
    saveSessionTimeLimit(draft, { time: 2, type: HOURS });
    // From 5 to 10 minutes the lockout only changes its length, so the 2 hours saved just before
    // are kept.
    expect(lockOutFor(10)).toEqual([2, 2, 1440]);
    // The lockout goes and the session is back at 24 hours. Caching no longer follows it and stays
    // at 2.
    expect(lockOutFor(0)).toEqual([24, 2, 1440]);

    draft.selectedNetworkType = CaptivePortal;
    draft.switchSignInMethod('SMS_REGISTRATION');
    saveSessionTimeLimit(draft, { time: 48, type: HOURS });
    // The second switch takes SMS away again. The 48 hours, possible only with it, give way to 24,
    // and caching follows once more.
    draft.switchSignInMethod('SMS_REGISTRATION');
    expect(times()).toEqual([24, 24, 60]);
  });
});

it('takes a VLAN from 1 to 4094, and a grace period up to the session, but leaves what is stored alone', () => {
  const stored = draftOf(ClickThrough);
  const draft = draftOf(ClickThrough);
  // Changes add up, because each works on the same two drafts. The order of the expectations below
  // therefore matters.
  const isValid = (change: () => void) => {
    change();
    return draft.areAdvancedSettingsValid(stored);
  };
  // An empty text counts as 0 when it is turned into a number, and so falls below the smallest
  // VLAN.
  const vlans = ['', '0', '1', '4094', '4095'].map((vlanId) => isValid(() => (draft.advanced.vlanId = vlanId)));
  expect(vlans).toEqual([false, false, true, true, false]);
  // The draft still has 4095 from the last try. It passes now only because the stored network has
  // the same.
  expect(isValid(() => (stored.advanced.vlanId = '4095'))).toBe(true);
  // The session lasts 24 hours, which are 1440 minutes: one minute more is refused.
  expect([1440, 1441].map((minutes) => isValid(() => (draft.connection.gracePeriod = minutes)))).toEqual([true, false]);
  expect(isValid(() => (stored.connection.gracePeriod = 1441))).toBe(true);
  // Now the 1441 minutes of the draft differ from what is stored, but an open network has no
  // guests to whom they matter.
  stored.connection.gracePeriod = 60;
  expect(isValid(() => (draft.selectedNetworkType = Open))).toBe(true);
});

describe('radio rates', () => {
  type Change = (settings: AdvancedSettings) => void;
  const ofdm =
    (isOn: boolean): Change =>
    (settings) =>
      (settings.enableOfdmOnly = isOn);
  const bss =
    (rate: string): Change =>
    (settings) =>
      (settings.bssMinRate = rate);

  // The changes run from left to right. With 5.5 as the least rate, turning OFDM on finds it below
  // 12, goes back to the default and sends management frames at 6. In the last row they stay at
  // 12, since without OFDM the loss of the least rate leaves them as they are.
  it.each<[string, Change[], bssMinRate: string, mgmtTxRate: string, canBeChosen: boolean]>([
    ['at first', [], 'default', '6', false],
    ['for old devices', [ofdm(false)], 'default', '2', true],
    ['with a least rate', [bss('24')], '24', '24', false],
    ['for new devices, too slow a least rate goes', [ofdm(false), bss('5.5'), ofdm(true)], 'default', '6', false],
    ['for new devices, a fast one stays', [ofdm(false), bss('12'), ofdm(true)], '12', '12', false],
    ['without it again', [bss('12'), bss('default')], 'default', '6', false],
    ['without it for old devices', [ofdm(false), bss('12'), bss('default')], 'default', '12', true],
  ])('%s', (_, changes, bssMinRate, mgmtTxRate, canBeChosen) => {
    const { advanced } = draftOf(Open);
    for (const change of changes) change(advanced);
    expect([
      advanced.bssMinRate,
      advanced.radioCustomization.managementFrameMinimumPhyRate,
      advanced.canMgmtTxRateBeChosen(),
    ]).toEqual([bssMinRate, mgmtTxRate, canBeChosen]);
  });
});

describe('rate limits', () => {
  const stored = {
    totalUplinkRateLimiting: 0,
    totalDownlinkRateLimiting: 0,
    userUplinkRateLimiting: '5.50mbps',
    userDownlinkRateLimiting: '0.50mbps',
  };

  it('are shown as they are stored, those for each AP first', () => {
    // A copy is handed over, because RateLimits writes into the object that it is given.
    const limits = new RateLimits({ ...stored });
    expect(limits.selectedRateLimit).toBe('LIMIT_PER_CLIENT');
    expect([limits.valueOf('upload'), limits.valueOf('download')]).toEqual([5, 0.5]);
    // Limits for clients are stored here too, yet one limit for the AP decides.
    expect(new RateLimits({ ...stored, totalUplinkRateLimiting: 20 }).selectedRateLimit).toBe('LIMIT_PER_AP');
    expect(new RateLimits({}).selectedRateLimit).toBe('UNLIMITED');
  });

  it('change in the confirmed direction alone', () => {
    const settings = { ...stored };
    const limits = new RateLimits(settings);
    // Without confirmation the settings stay untouched. With it, only the uplink changes, written
    // with two decimals and its unit.
    limits.save('upload', 7, false);
    expect(settings).toEqual(stored);
    limits.save('upload', 7, true);
    expect(settings).toEqual({ ...stored, userUplinkRateLimiting: '7.00mbps' });
    limits.save('download', limits.startOf('download'), true);
    expect(settings.userDownlinkRateLimiting).toBe('0.50mbps');
    limits.enable('download', false);
    expect(settings.userDownlinkRateLimiting).toBe('0.00mbps');
  });

  it('are no change when they are confirmed as they were', () => {
    const settings = { totalUplinkRateLimiting: 20 };
    const limits = new RateLimits(settings);
    // The stored 20 is a number, while a saved limit for an AP is written as text, as '150' below.
    // The comparison would therefore notice a needless write.
    limits.save('upload', limits.startOf('upload'), true);
    expect(settings).toEqual({ totalUplinkRateLimiting: 20 });
  });

  it('begin without any after another choice', () => {
    const settings: AdvancedCustomization = { ...stored };
    const limits = new RateLimits(settings);
    limits.select('LIMIT_PER_AP');
    expect([limits.isEnabled.upload, settings.userUplinkRateLimiting]).toEqual([false, '0.00mbps']);
    // An unconfirmed 50 is remembered as the place to start from, but doesn't count as the limit.
    limits.save('upload', 50, false);
    expect([limits.startOf('upload'), limits.valueOf('upload')]).toEqual([50, 0]);
    limits.save('upload', 150, true);
    expect(settings.totalUplinkRateLimiting).toBe('150');
    expect([limits.valueOf('upload'), limits.startOf('download')]).toEqual([150, 0]);
  });
});
