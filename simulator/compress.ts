import { pipeline, Readable } from 'node:stream';
import { createGzip } from 'node:zlib';

import type { FastifyInstance } from 'fastify';

const TEXTS = /^text\/|json|javascript|svg/;

/** Sends texts compressed to those who take them so, as the real service does. */
export function compressReplies(server: FastifyInstance): void {
  server.addHook('onSend', async (request, reply, payload: unknown) => {
    const isTaken = request.headers['accept-encoding']?.includes('gzip');
    // Refusals are short, and the browser in which the unit tests run takes them only plain.
    const isAnswer = request.method !== 'HEAD' && reply.statusCode < 400 && reply.statusCode !== 206;
    if (!payload || !isTaken || !isAnswer || !TEXTS.test(String(reply.getHeader('content-type')))) return payload;
    reply.header('content-encoding', 'gzip').removeHeader('content-length');
    const body = payload instanceof Readable ? payload : Readable.from([payload]);
    return pipeline(body, createGzip(), () => undefined);
  });
}
