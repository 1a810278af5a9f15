import type { FastifyReply } from 'fastify';
import { htmlPage } from './htmlPage';

/** Sends a page for developers. `body` is HTML: escape what comes from outside. */
export function devPageSend(reply: FastifyReply, title: string, body: string): FastifyReply {
  return reply
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(htmlPage(title, body));
}
