import { fits } from './faults';

const KEPT_REQUESTS = 2000;

export interface LoggedRequest {
  number: number;
  time: string;
  user: string | null;
  method: string;
  /** Decoded, with its query. */
  address: string;
  body?: unknown;
  /** Null while the request runs, and when its connection was dropped. */
  status: number | null;
  /** Number of the fault that acted on the request. */
  fault: number | null;
}

/** The last requests that the service received. */
export class RequestLog {
  private requests: LoggedRequest[] = [];
  private count = 0;

  add(request: Omit<LoggedRequest, 'number'>): LoggedRequest {
    const logged = { number: ++this.count, ...request };
    this.requests.push(logged);
    if (this.requests.length > KEPT_REQUESTS) this.requests.shift();
    return logged;
  }

  find(pattern: { method?: string; path?: string }): LoggedRequest[] {
    return this.requests.filter(({ method, address }) => fits(pattern, method, address));
  }

  clear(): number {
    const removed = this.requests.length;
    this.requests = [];
    return removed;
  }
}

/** A copy of a body as it came in, without its password and without the bytes of an uploaded file. */
export function loggableBody(body: unknown): unknown {
  if (Buffer.isBuffer(body)) return `${body.length} bytes`;
  const copy: unknown = structuredClone(body);
  if (typeof copy === 'object' && copy !== null && 'user[password]' in copy) delete copy['user[password]'];
  return copy;
}
