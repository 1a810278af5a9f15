import { readFile } from 'node:fs/promises';
import type { FastifyReply } from 'fastify';

/** Sends a script that stands in for an outside service's, from the file with this full name. */
export async function scriptSend(reply: FastifyReply, file: string): Promise<FastifyReply> {
  return reply
    .type('text/javascript; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(await readFile(file, 'utf8'));
}
