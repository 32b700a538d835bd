/*
 * Sends requests to a running simulator over HTTP and returns the replies with their bodies
 * already read. Requests go through send, which adds the stored cookie and takes over a new one
 * from the reply; signIn fetches a page, takes the token out of it and posts the form with it. The
 * cookie is shared state, so requests that build on each other must be awaited in order.
 */
import type { Simulator } from '../server';

export interface TestReply {
  status: number;
  headers: Headers;
  text: string;
  /** The body as JSON; undefined when it is something else. */
  json: any; // eslint-disable-line @typescript-eslint/no-explicit-any
}

/** Talks to a simulator as the app does, and keeps the session's cookie. */
export class TestApp {
  private cookie = '';

  constructor(private readonly simulator: Simulator) {}

  async send(method: string, path: string, body?: unknown, headers?: Record<string, string>): Promise<TestReply> {
    // For a form, fetch sets the content type itself. A text body goes out unchanged but marked as
    // JSON, so a test can send malformed JSON.
    const isForm = body instanceof URLSearchParams;
    const response = await fetch(this.simulator.address + path, {
      method,
      redirect: 'manual',
      headers: {
        ...(body !== undefined && !isForm && { 'content-type': 'application/json' }),
        ...(this.cookie && { cookie: this.cookie }),
        ...headers,
      },
      body: body === undefined || isForm || typeof body === 'string' ? body : JSON.stringify(body),
    });
    const [cookie] = response.headers.getSetCookie();
    // Keeps the first cookie without its attributes: "a=1; Path=/" is sent back as "a=1". A reply
    // that sets none leaves the stored one.
    if (cookie) this.cookie = cookie.split(';')[0]!;
    const text = await response.text();
    return { status: response.status, headers: response.headers, text, json: parse(text) };
  }

  get(path: string): Promise<TestReply> {
    return this.send('GET', path);
  }

  /** Fetches a sign-in page and posts its form. */
  async signIn(username: string, region = 'na', password = 'demo'): Promise<TestReply> {
    const page = await this.get(`/${region}/zpx-server//logout_rest`);
    const token = /input.*name="authenticity_token".*value="(.*)"/.exec(page.text)?.[1] ?? '';
    const form = { authenticity_token: token, 'user[password]': password, 'user[username]': username };
    return this.send('POST', '/login', new URLSearchParams(form), { mobile: 'true' });
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
