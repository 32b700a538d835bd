import type { Account, Tenant, World } from './world';

export type Method = 'GET' | 'HEAD' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** A request within one tenant, after the session was checked. */
export interface TenantRequest {
  world: World;
  tenant: Tenant;
  user: Account;
  /** False for a read-only administrator and while the tenant is in maintenance. */
  mayWrite: boolean;
  method: Method;
  /** What follows "/t/{tenant id}", with slashes collapsed and each segment decoded. */
  path: string[];
  /** What follows "?", decoded; empty without a query. */
  query: string;
  body: unknown;
  /** Region root as the caller addressed it, such as "http://127.0.0.1:4300/na": replies build their addresses from it. */
  root: string;
}

export interface Reply {
  /** 200 when not given. */
  status?: number;
  /** "application/json" when not given. */
  type?: string;
  /** Texts and buffers are sent as they stand, anything else as JSON; without a body the reply is empty. */
  body?: unknown;
}

/** One part of the service. It answers what is its own and gives undefined for everything else. */
export type Answerer = (request: TenantRequest) => Reply | undefined;

/** Thrown by an answerer: the caller gets this status with an error document that holds the message. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** Read-only administrators are refused with 400: a 403 would end their session in the app. */
export function requireWriteAccess(request: TenantRequest): void {
  if (!request.mayWrite) throw new Refusal(400, 'access denied: read-only administrator');
}
