import type { FastifyReply } from 'fastify';

import type { Reply } from './request';

/** Sends what a part of the service answered. Without an answer the request is unknown. */
export function sendReply(reply: FastifyReply, answer: Reply | undefined): FastifyReply {
  if (!answer) {
    reply.callNotFound();
    return reply;
  }
  const { status = 200, type = 'application/json', body } = answer;
  return reply.code(status).type(type).send(payloadOf(body));
}

/** Texts and buffers travel as they stand, anything else as JSON. */
export function payloadOf(body: unknown): string | Buffer | undefined {
  return body === undefined || typeof body === 'string' || Buffer.isBuffer(body) ? body : JSON.stringify(body);
}

export function errorDocument(message: string): unknown {
  return { errors: { error: [{ 'error-message': message }] } };
}
