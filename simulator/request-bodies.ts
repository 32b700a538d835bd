import formbody from '@fastify/formbody';
import type { FastifyInstance } from 'fastify';

/**
 * Reads the bodies of requests. The datastores have media types of their own, all of them JSON;
 * what is neither JSON nor a form nor text, such as an uploaded file, stays as it is.
 */
export function readBodies(server: FastifyInstance): void {
  void server.register(formbody);
  server.removeContentTypeParser('application/json');
  const parse = server.getDefaultJsonParser('remove', 'remove');
  server.addContentTypeParser(/^application\/(.+\+)?json/, { parseAs: 'string' }, (request, body, done) => {
    if (body === '') done(null, undefined);
    else void parse(request, String(body), done);
  });
  server.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => done(null, body));
}
