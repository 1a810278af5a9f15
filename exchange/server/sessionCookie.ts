import type { IncomingMessage } from 'node:http';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Session } from '../engine/sessions';

const NAME = 'kx_session';
const OPTIONS = 'Path=/; HttpOnly; SameSite=Lax';

export function cookieRead(request: FastifyRequest | IncomingMessage, name: string) {
  const pairs = (request.headers.cookie ?? '').split(/;\s*/);
  return pairs.find((pair) => pair.startsWith(`${name}=`))?.slice(name.length + 1);
}

export function sessionCookieRead(request: FastifyRequest | IncomingMessage) {
  return cookieRead(request, NAME);
}

export function sessionCookieWrite(reply: FastifyReply, session: Session): void {
  reply.header('set-cookie', `${NAME}=${session.id}; ${OPTIONS}; Max-Age=2592000`);
}

export function sessionCookieClear(reply: FastifyReply): void {
  reply.header('set-cookie', `${NAME}=; ${OPTIONS}; Max-Age=0`);
}
