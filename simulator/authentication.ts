/*
 * Turns a posted sign-in form into a session. The form's token yields the region, the lower-cased
 * user name finds the account, and all accounts share one password. Only an account with a home in
 * that region gets the cookie.
 */
import type { FastifyInstance } from 'fastify';

import { regionRoot, SESSION_COOKIE } from './caller';
import type { Simulation } from './simulation';

interface SignInForm {
  authenticity_token?: unknown;
  'user[username]'?: unknown;
  'user[password]'?: unknown;
}

/** Takes the form of the sign-in page. The page comes back when it is refused. */
export function serveAuthentication(server: FastifyInstance, simulation: Simulation): void {
  server.post<{ Body: SignInForm | undefined }>('/login', (request, reply) => {
    const { world, sessions, signInPages, password } = simulation;
    const form = request.body ?? {};
    const region = signInPages.redeem(String(form.authenticity_token));
    const username = String(form['user[username]']).toLowerCase();
    const account = world.accounts.find((candidate) => candidate.username === username);

    if (!region || !account || form['user[password]'] !== password) {
      // Without a region from the token the new page is one for NA.
      return reply.type('text/html').send(signInPages.create(region ?? 'NA'));
    }
    // Has to come before the next check, which would send an account without any home to its
    // sign-in region.
    if (Object.keys(account.homes).length === 0) return reply.send('Scheduled MAINTENANCE');
    if (!account.homes[region]) return reply.send({ region_pod_url: regionRoot(request, account.signInRegion) });

    return reply
      .setCookie(SESSION_COOKIE, sessions.start(account, region), { path: '/', httpOnly: true })
      .send('Signed in');
  });
}
