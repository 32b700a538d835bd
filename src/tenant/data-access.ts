import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, NEVER, type Observable, takeUntil, timeout } from 'rxjs';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import { Logger } from './logger';
import { MessageCenter } from './message-center';
import { HAS_TIME_LIMIT } from './request-context';
import { isRecord } from './tree/names';

/** Media types of the tenant's configuration and live data. */
export const NcsREST = {
  data: 'application/vnd.yang.data+json',
  collection: 'application/vnd.yang.collection+json',
  operation: 'application/vnd.yang.operation+json',
} as const;

export interface HeaderConf {
  Accept?: string;
  ContentType?: string;
}

const CLIENT_LIST_MS = 90_000;

/**
 * The one way to the tenant's server. A request gives the body of its reply, or it is rejected with `SessionEnded` or
 * `RequestFailed`.
 */
@Injectable({ providedIn: 'root' })
export class DataAccess {
  private readonly http = inject(HttpClient);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  private baseUrlPath = 'default/api';

  /** Stands directly before every path. */
  setBaseUrlPath(value: string): void {
    this.baseUrlPath = value;
  }

  /** Ends as if the connection was lost, once it is given up. */
  get(uri: string, headerConf?: HeaderConf, givenUp?: Observable<unknown>): Promise<unknown> {
    return this.makeRequest('get', uri, undefined, headerConf, givenUp);
  }

  post(uri: string, data: unknown, headerConf?: HeaderConf): Promise<unknown> {
    return this.makeRequest('post', uri, data, headerConf);
  }

  put(uri: string, data: unknown, headerConf?: HeaderConf): Promise<unknown> {
    return this.makeRequest('put', uri, data, headerConf);
  }

  patch(uri: string, data: unknown, headerConf?: HeaderConf): Promise<unknown> {
    return this.makeRequest('patch', uri, data, headerConf);
  }

  delete(uri: string, headerConf?: HeaderConf): Promise<unknown> {
    return this.makeRequest('delete', uri, undefined, headerConf);
  }

  async makeRequest(
    verb: string,
    uri: string,
    data?: unknown,
    headerConf: HeaderConf = {},
    givenUp: Observable<unknown> = NEVER,
  ): Promise<unknown> {
    const url = this.baseUrlPath + uri;
    const headers: Record<string, string> = {};
    if (uri.startsWith('api/')) {
      if (headerConf.Accept) headers['Accept'] = headerConf.Accept;
      if (headerConf.ContentType && data !== undefined) headers['Content-Type'] = headerConf.ContentType;
    } else if (data !== undefined) {
      headers['Content-Type'] = 'application/json';
    }
    const isClientList = uri.includes('/client-data');
    const request = this.http.request(verb.toUpperCase(), url, {
      body: data === undefined ? undefined : JSON.stringify(data),
      headers,
      // Read as text: the client takes a page of HTML for an error, and the tenant's load must see it.
      responseType: 'text',
      observe: 'response',
      withCredentials: true,
      context: new HttpContext().set(HAS_TIME_LIMIT, isClientList),
    });
    const { ok, status, body } = await firstValueFrom(
      (isClientList ? request.pipe(timeout(CLIENT_LIST_MS)) : request).pipe(takeUntil(givenUp)),
    ).catch(failedReply);
    const answer = parsed(body);
    if (!ok || errorsIn(answer)) throw this.failure(verb, url, status, answer);
    return answer;
  }

  private failure(verb: string, url: string, status: number, body: unknown): Error {
    if (status === 401 || status === 403) {
      this.messageCenter.infoDialog('Session needs to be refreshed');
      return new SessionEnded();
    }
    const message = status === 503 ? '' : messageIn(body);
    this.logger.error('Request failed: ', verb, url, status, message);
    return new RequestFailed(status, url, message);
  }
}

/** A time-out and a lost connection have neither status nor body. */
function failedReply(error: unknown): { ok: boolean; status: number; body: unknown } {
  const { status, error: body } = error instanceof HttpErrorResponse ? error : { status: 0, error: undefined };
  return { ok: false, status, body: body as unknown };
}

/** What stands in place of an answer, whatever the status of the reply. */
export function errorsIn(body: unknown): unknown {
  return isRecord(body) ? (body['errors'] ?? body['vantel-tnb:errors']) : undefined;
}

/** That of the first error, or of the body itself. */
function messageIn(body: unknown): string {
  const errors = errorsIn(body);
  const [entry = undefined] = isRecord(errors) ? ((errors['error'] as unknown[] | undefined) ?? []) : [body];
  return isRecord(entry) ? String(entry['error-message'] ?? entry['message'] ?? '') : '';
}

/** What a reply's text says; a text that is no JSON, such as a page of HTML, stays as it is. */
export function parsed(text: unknown): unknown {
  if (typeof text !== 'string' || text === '') return text === '' ? null : text;
  try {
    return JSON.parse(text) as unknown;
  } catch {
    return text;
  }
}
