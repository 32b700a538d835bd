import { randomBytes } from 'node:crypto';

import type { Clock } from './clock';
import type { Account, RegionName } from './world';

const IDLE_MINUTES = 30;

export class Session {
  /** Tenants within reach: the account's own, and customers that the session was moved into. */
  private readonly tenants: Set<string>;

  constructor(
    readonly account: Account,
    /** The region whose management server knows the session. */
    public region: RegionName,
    public lastUse: Date,
  ) {
    this.tenants = new Set(Object.values(account.homes));
  }

  reaches(tenantId: string): boolean {
    return this.tenants.has(tenantId);
  }

  mayEnter(tenantId: string): boolean {
    return this.reaches(tenantId) || tenantId in this.account.roles;
  }

  enter(tenantId: string): void {
    this.tenants.add(tenantId);
  }
}

/** Who is signed in, by the key that the caller's cookie carries. */
export class Sessions {
  private readonly sessions = new Map<string, Session>();

  constructor(private readonly clock: Clock) {}

  /** Gives the key of the new session. */
  start(account: Account, region: RegionName): string {
    const key = randomBytes(24).toString('base64url');
    this.sessions.set(key, new Session(account, region, this.clock.now()));
    return key;
  }

  /** Looks a session up without counting as its use. */
  find(key: string | undefined): Session | undefined {
    const session = this.sessions.get(key ?? '');
    const idle = session && this.clock.now().getTime() - session.lastUse.getTime();
    return idle !== undefined && idle < IDLE_MINUTES * 60_000 ? session : undefined;
  }

  use(key: string | undefined): Session | undefined {
    const session = this.find(key);
    if (session) session.lastUse = this.clock.now();
    return session;
  }

  end(key: string | undefined): void {
    this.sessions.delete(key ?? '');
  }

  /** Ends the sessions of one user, or all, and tells how many were still alive. */
  endAll(username?: string): number {
    const keys = [...this.sessions.keys()].filter(
      (key) => username === undefined || this.sessions.get(key)?.account.username === username,
    );
    const alive = keys.filter((key) => this.find(key)).length;
    for (const key of keys) this.end(key);
    return alive;
  }
}
