import { type TimeDurationContent, TimeDuration } from '../../reference/time-duration';

const SHORTEST_SECRET = 8;

/** The companies with whose accounts guests may sign in, in the order of the screen. */
export const SOCIAL_METHODS = ['FACEBOOK', 'GOOGLE', 'TWITTER', 'LINKEDIN'] as const;

export type SocialMethod = (typeof SOCIAL_METHODS)[number];
export type SignInMethod = 'SMS_REGISTRATION' | SocialMethod;

/** What guests sign in to such a company with: the service's own app, or one that the tenant has there. */
interface GuestLoginApp {
  isChecked: boolean;
  isOwnAPP: boolean;
  /** As it is typed. */
  appId: string;
  /** That of an edited network. */
  storedAppId?: string;
  secret: string;
}

/** How guests sign in by themselves. One way at least is on. */
export class SignInMethods {
  enableSmsLogin = false;
  /** How long the password lasts that comes by SMS. */
  passwordExpire: TimeDurationContent = { time: 12, type: TimeDuration.HOURS };
  readonly guestLoginApps: Readonly<Record<SocialMethod, GuestLoginApp>> = {
    FACEBOOK: newApp(),
    GOOGLE: newApp(),
    TWITTER: newApp(),
    LINKEDIN: newApp(),
  };

  isOn(method: SignInMethod): boolean {
    return method === 'SMS_REGISTRATION' ? this.enableSmsLogin : this.guestLoginApps[method].isChecked;
  }

  isLast(method: SignInMethod): boolean {
    return this.isOn(method) && this.chosen().length === 1;
  }

  chosen(): SignInMethod[] {
    return (['SMS_REGISTRATION', ...SOCIAL_METHODS] as const).filter((method) => this.isOn(method));
  }

  switch(method: SignInMethod): void {
    if (method === 'SMS_REGISTRATION') this.enableSmsLogin = !this.enableSmsLogin;
    else this.guestLoginApps[method].isChecked = !this.guestLoginApps[method].isChecked;
  }

  appOwnerChangeHandler(method: SocialMethod, isOwnAPP: boolean): void {
    Object.assign(this.guestLoginApps[method], { isOwnAPP, appId: '', secret: '' });
  }

  /** Also those that are off have to be complete. What is as it is stored needs no check. */
  isSocialLoginAppValid(stored?: SignInMethods): boolean {
    return SOCIAL_METHODS.every((method) => {
      const { appId, isOwnAPP, secret } = this.guestLoginApps[method];
      const old = stored?.guestLoginApps[method];
      const isAsStored = isOwnAPP === old?.isOwnAPP && appId === old.appId && secret === old.secret;
      return isAsStored || this.isAppComplete(method);
    });
  }

  isAppComplete(method: SocialMethod): boolean {
    const { appId, isOwnAPP, secret } = this.guestLoginApps[method];
    return !isOwnAPP || (appId.trim() !== '' && isSecret(secret));
  }

  /** As it is sent. As long as nobody has changed it, it stays as stored. */
  appIdOf(method: SocialMethod): string {
    const { appId, storedAppId } = this.guestLoginApps[method];
    return appId === storedAppId ? appId : appId.trim();
  }
}

export function isSecret(text: string): boolean {
  return text.length >= SHORTEST_SECRET;
}

export function pictureOfMethod(method: SignInMethod): string {
  return method === 'SMS_REGISTRATION' ? 'img/social/social-sms.svg' : `img/social/social-${method.toLowerCase()}.png`;
}

function newApp(): GuestLoginApp {
  return { isChecked: true, isOwnAPP: false, appId: '', secret: '' };
}
