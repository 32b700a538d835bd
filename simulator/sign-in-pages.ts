import { randomBytes } from 'node:crypto';

import type { RegionName } from './world';

/** The sign-in pages that were handed out. Each has a token that is good for one post of its form. */
export class SignInPages {
  private readonly regions = new Map<string, RegionName>();

  /** The token's input has a line of its own, and its value is the last thing quoted there: the app reads it so. */
  create(region: RegionName): string {
    const token = randomBytes(24).toString('base64url');
    this.regions.set(token, region);
    return `<!doctype html>
<html lang="en">
<title>Sign in</title>
<form method="post" action="/login">
<input type="hidden" name="authenticity_token" value="${token}">
<label>User name <input name="user[username]" autocomplete="username"></label>
<label>Password <input name="user[password]" type="password" autocomplete="current-password"></label>
<button>Sign in</button>
</form>
</html>
`;
  }

  /** Uses a token up. Gives the region whose page it was on. */
  redeem(token: string): RegionName | undefined {
    const region = this.regions.get(token);
    this.regions.delete(token);
    return region;
  }
}
