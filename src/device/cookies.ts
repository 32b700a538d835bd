/** The cookies in which the servers keep their sessions. */
export abstract class Cookies {
  abstract clear(): Promise<void>;
}

/** A page may not touch the servers' cookies: the next sign-in replaces them. */
export class BrowserCookies extends Cookies {
  async clear(): Promise<void> {}
}
