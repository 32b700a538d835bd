import type { FastifyRequest } from 'fastify';

import { Refusal } from './request';
import type { Session, Sessions } from './sessions';
import type { RegionName } from './world';

export const SESSION_COOKIE = 'vantel-session';

/** The server as this caller reaches it: addresses in replies are built from it, or cookies would stay behind. */
export function originOf(request: FastifyRequest): string {
  return `${request.protocol}://${request.host}`;
}

export function regionRoot(request: FastifyRequest, region: RegionName): string {
  return `${originOf(request)}/${region.toLowerCase()}`;
}

export function requireSession(request: FastifyRequest, sessions: Sessions): Session {
  const session = sessions.use(request.cookies[SESSION_COOKIE]);
  if (!session) throw new Refusal(401, 'not signed in');
  return session;
}
