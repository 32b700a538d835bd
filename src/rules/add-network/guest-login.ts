import { NetworkType } from '../../reference/network-type';
import { HostApproval } from './host-approval';
import type { WizardNetworkType } from './network-draft';
import { SignInMethods } from './sign-in-methods';

/** How guests come into a network with a portal. */
export class GuestLogin {
  readonly methods = new SignInMethods();
  readonly hosts = new HostApproval();
  /** Whether guests are sent to a page of their host's. */
  isRedirected = false;
  /** Undefined while what is typed is no URL. */
  redirectUrl?: string = '';
  /** What is typed in its place then. */
  typedUrl = '';

  isValid(type: WizardNetworkType, stored?: GuestLogin): boolean {
    if (!this.isRedirectValid(stored)) return false;
    switch (type) {
      case NetworkType.CaptivePortal:
        return this.methods.isSocialLoginAppValid(stored?.methods);
      case NetworkType.GuestSelfSignup:
        return this.hosts.isValid(stored?.hosts);
      default:
        return true;
    }
  }

  private isRedirectValid(stored?: GuestLogin): boolean {
    const isAsStored = this.isRedirected === stored?.isRedirected && this.redirectUrl === stored.redirectUrl;
    return isAsStored || !this.isRedirected || Boolean(this.redirectUrl);
  }
}
