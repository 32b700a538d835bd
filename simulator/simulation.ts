import { Faults } from './control/faults';
import { RequestLog } from './control/request-log';
import { createWorld } from './demo/demo-world';
import { Sessions } from './sessions';
import { SignInPages } from './sign-in-pages';
import type { World } from './world';

/** All that the server remembers. A reset makes it anew. */
export class Simulation {
  world!: World;
  sessions!: Sessions;
  signInPages!: SignInPages;
  faults!: Faults;
  requests!: RequestLog;

  /** Without a time the world begins now. */
  constructor(
    /** That of every account. */
    readonly password: string,
    now?: Date,
  ) {
    this.reset(now);
  }

  reset(now?: Date): void {
    this.world = createWorld(now);
    this.sessions = new Sessions(this.world.clock);
    this.signInPages = new SignInPages();
    this.faults = new Faults();
    this.requests = new RequestLog();
  }
}
