import type { FastifyReply } from 'fastify';
import { htmlPage } from './htmlPage';

const STYLE = `  h2 { margin: 0; font-size: 1rem; }
  article { padding: 16px 0; border-top: 1px solid color-mix(in srgb, currentColor 20%, transparent); }
  p { margin: 4px 0; }
  .quiet { opacity: 0.7; font-size: 0.875rem; }
  .code { font: 600 1.5rem ui-monospace, monospace; letter-spacing: 0.1em; }
  button { display: block; width: 100%; margin: 8px 0; padding: 12px 16px; font: inherit; text-align: start; }
  input { box-sizing: border-box; width: 100%; padding: 12px; font: inherit; }`;

/** Sends a page for developers. `body` is HTML: escape what comes from outside. */
export function devPageSend(reply: FastifyReply, title: string, body: string): FastifyReply {
  return reply
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(htmlPage(title, body, STYLE));
}
