import { NetworkType } from '../../reference/network-type';
import { convertDuration, minutesOf, type TimeDurationContent, TimeDuration } from '../../reference/time-duration';
import type { NetworkDraft } from './network-draft';

const DAYS_OF_LONG_SESSION = 10;

/** How long guests may stay, how long they are known afterwards, and with how many devices. */
export class GuestConnection {
  maxDevicesPerUser = 1;
  sessionTimeLimit: TimeDurationContent = { time: 1, type: TimeDuration.DAYS };
  /** How long guests have to stay away after that. */
  lockoutPeriod: TimeDurationContent = { time: 0, type: TimeDuration.DAYS };
  /** How long after their last sign-in guests come back without another one. No time means never. */
  macAddressCaching: TimeDurationContent = { time: 4, type: TimeDuration.HOURS };
  /** The same in minutes, counted from when they have left. */
  gracePeriod = 60;

  isGracePeriodValid(): boolean {
    return this.gracePeriod <= minutesOf(this.sessionTimeLimit);
  }

  /** Once sessions are shorter, it is, too. */
  cutGracePeriod(): void {
    this.gracePeriod = Math.min(this.gracePeriod, minutesOf(this.sessionTimeLimit));
  }

  hasTimesOf({ gracePeriod, sessionTimeLimit }: GuestConnection): boolean {
    return this.gracePeriod === gracePeriod && minutesOf(this.sessionTimeLimit) === minutesOf(sessionTimeLimit);
  }

  setMacAddressCaching(isOn: boolean): void {
    const { time, type } = this.macAddressCaching;
    this.macAddressCaching = { time: isOn ? time || 4 : 0, type };
  }
}

export function oneDayIn(unit: TimeDuration): number {
  return convertDuration(1, TimeDuration.DAYS, unit);
}

/** Whether guests are known for as long as a session lasts, and can't be for any other time. */
export function shouldMacCachingTimeDependOnSessionTime(draft: NetworkDraft): boolean {
  switch (draft.selectedNetworkType) {
    case NetworkType.CaptivePortal:
      return !draft.login.methods.enableSmsLogin;
    case NetworkType.ClickThrough:
      return draft.connection.lockoutPeriod.time !== 0;
    default:
      return false;
  }
}

export function getMaxCounterForSessionTimeLimit(draft: NetworkDraft, unit: TimeDuration): number {
  const isShort =
    draft.selectedNetworkType === NetworkType.GuestSelfSignup || shouldMacCachingTimeDependOnSessionTime(draft);
  return oneDayIn(unit) * (isShort ? 1 : DAYS_OF_LONG_SESSION);
}

export function saveSessionTimeLimit(draft: NetworkDraft, limit: TimeDurationContent): void {
  draft.connection.sessionTimeLimit = limit;
  if (shouldMacCachingTimeDependOnSessionTime(draft)) draft.connection.macAddressCaching = inHours(limit);
}

export function saveLockoutPeriod(draft: NetworkDraft, lockout: TimeDurationContent): void {
  const wasLockedOut = draft.connection.lockoutPeriod.time !== 0;
  draft.connection.lockoutPeriod = lockout;
  if (wasLockedOut !== (lockout.time !== 0)) startSessionsAnew(draft);
}

/** How long sessions may be has changed: they last a day. */
export function startSessionsAnew(draft: NetworkDraft): void {
  const { type } = draft.connection.sessionTimeLimit;
  saveSessionTimeLimit(draft, { time: oneDayIn(type), type });
  draft.connection.cutGracePeriod();
}

/** The choice has minutes and hours alone. */
export function inHours(duration: TimeDurationContent): TimeDurationContent {
  return duration.type === TimeDuration.DAYS
    ? { time: convertDuration(duration.time, TimeDuration.DAYS, TimeDuration.HOURS), type: TimeDuration.HOURS }
    : duration;
}
