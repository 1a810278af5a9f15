import { createHash } from 'node:crypto';
import type { Call } from './routes';

/** Answers with an entity tag of the content, or 304 when the caller already has it. */
export function answerConditional({ request, reply }: Call<never>, content: unknown) {
  const text = JSON.stringify(content);
  const etag = `"${createHash('sha1').update(text).digest('base64url')}"`;
  reply.header('etag', etag).header('cache-control', 'no-cache');
  return request.headers['if-none-match'] === etag
    ? reply.status(304).send()
    : reply.type('application/json; charset=utf-8').send(text);
}
