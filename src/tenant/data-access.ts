import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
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

/** What an ordinary failed request is rejected with. `data.message` is the service's own text. */
export interface FailedRequest {
  status: number;
  data: Record<string, unknown> & { message: string };
  config: { url: string };
}

/** What a request is rejected with when the service gave no reason, or an answer that makes no sense. */
export const NO_REASON = 'An unknown error occurred.';

const CLIENT_LIST_MS = 90_000;

/**
 * The one way to the tenant's server. A request gives the body of its reply, or the value true when the session has ended
 * (the user is told centrally). It is rejected with a `FailedRequest`, or with a text when the service gave no reason.
 */
@Injectable({ providedIn: 'root' })
export class DataAccess {
  /** How many replies have come. What was worked out from the tree may be out of date when there are more. */
  replies = 0;
  private readonly http = inject(HttpClient);
  private readonly logger = inject(Logger);
  private readonly messageCenter = inject(MessageCenter);
  private baseUrlPath = 'default/api';

  /** Stands directly before every path. */
  setBaseUrlPath(value: string): void {
    this.baseUrlPath = value;
  }

  get(uri: string, headerConf?: HeaderConf): Promise<unknown> {
    return this.makeRequest('get', uri, undefined, headerConf);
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

  async makeRequest(verb: string, uri: string, data?: unknown, headerConf: HeaderConf = {}): Promise<unknown> {
    const url = this.baseUrlPath + uri;
    const headers: Record<string, string> = {};
    if (uri.startsWith('api/')) {
      if (headerConf.Accept) headers['Accept'] = headerConf.Accept;
      if (headerConf.ContentType && data !== undefined) headers['Content-Type'] = headerConf.ContentType;
    } else if (data !== undefined) {
      headers['Content-Type'] = 'application/json';
    }
    const isClientList = uri.includes('/client-data');
    const reply = this.http.request(verb.toUpperCase(), url, {
      body: data === undefined ? undefined : JSON.stringify(data),
      headers,
      // Read as text: the client takes a page of HTML for an error, and the tenant's load must see it.
      responseType: 'text',
      withCredentials: true,
      context: new HttpContext().set(HAS_TIME_LIMIT, isClientList),
    });
    try {
      const text = await firstValueFrom(isClientList ? reply.pipe(timeout(CLIENT_LIST_MS)) : reply);
      this.replies++;
      return parsed(text);
    } catch (error) {
      return this.handleError(verb, url, error);
    }
  }

  private handleError(verb: string, url: string, error: unknown): true {
    const response = error instanceof HttpErrorResponse ? error : undefined;
    const status = response?.status ?? 0;
    const data = withMessage(status, parsed(response?.error));
    if (status === 401) {
      this.messageCenter.infoDialog('Session needs to be refreshed');
      return true;
    }
    if (status === 503) throw '503 Service Unavailable';
    if (!data) {
      this.logger.error(NO_REASON, verb, url, status);
      throw NO_REASON;
    }
    this.logger.error('Error message : ', verb, url, status, data.message);
    throw { status, data, config: { url } } satisfies FailedRequest;
  }
}

/** The first entry of either form of error document, or the body itself when it has a message. */
function withMessage(status: number, body: unknown): FailedRequest['data'] | undefined {
  if (!isRecord(body)) return undefined;
  const errors = body['errors'] ?? (status === 400 ? body['vantel-tnb:errors'] : undefined);
  const entry = isRecord(errors) ? (errors['error'] as Record<string, unknown>[] | undefined)?.[0] : body;
  const message = entry?.['error-message'] ?? entry?.['message'];
  return message ? { ...entry, message: String(message) } : undefined;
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
