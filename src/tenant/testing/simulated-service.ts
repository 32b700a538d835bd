import { HttpClient } from '@angular/common/http';
import { firstValueFrom } from 'rxjs';
import { expect, inject } from 'vitest';
import { waitFor } from '../../testing/wait-for';

declare module 'vitest' {
  interface ProvidedContext {
    /** Each request to this address starts a simulator and gives its address. */
    simulators: string;
  }
}

/** A cloud service of the test's own, over real HTTP. */
export class SimulatedService {
  private constructor(
    readonly address: string,
    private readonly http: HttpClient,
  ) {}

  static async start(http: HttpClient): Promise<SimulatedService> {
    const reply = await fetch(inject('simulators'));
    return new SimulatedService(await reply.text(), http);
  }

  /** Leaves the session's cookie with the page, as the sign-in does. */
  async signIn(username: string): Promise<void> {
    const page = await firstValueFrom(
      this.http.get(`${this.address}/na/zpx-server/logout_rest`, { responseType: 'text', withCredentials: true }),
    );
    const form = new URLSearchParams({
      authenticity_token: /name="authenticity_token".*value="(.*)"/.exec(page)![1]!,
      'user[password]': 'demo',
      'user[username]': username,
    });
    await firstValueFrom(
      this.http.post(`${this.address}/login`, form.toString(), {
        headers: { 'Content-Type': 'application/x-www-form-urlencoded', mobile: 'true' },
        responseType: 'text',
        withCredentials: true,
      }),
    );
  }

  /** Waits for a GET of this address, which may still be unanswered. */
  async isAskedFor(path: string): Promise<void> {
    const log = `requests?method=GET&path=${encodeURIComponent(path)}`;
    await waitFor(async () => expect(await this.control('GET', log)).not.toEqual({ requests: [] }));
  }

  /** Asks the control interface, such as `control('POST', 'faults', { method: 'GET', path: '/user$', status: 500 })`. */
  async control<Reply>(method: string, name: string, body?: unknown): Promise<Reply> {
    const reply = await fetch(`${this.address}/_sim/${name}`, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    return (await reply.json()) as Reply;
  }
}
