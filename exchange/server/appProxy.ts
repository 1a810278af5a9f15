import { request as httpRequest } from 'node:http';
import { pipeline } from 'node:stream';
import type { FastifyReply, FastifyRequest } from 'fastify';

function bodyText(body: unknown): string | Buffer {
  return typeof body === 'string' || Buffer.isBuffer(body) ? body : JSON.stringify(body ?? '');
}

/** Passes a request on to the development server that serves the app. */
export function appProxy(app: string, request: FastifyRequest, reply: FastifyReply): void {
  reply.hijack();
  const { hostname, port } = new URL(app);
  const { 'content-length': _length, ...headers } = request.headers;
  const upstream = httpRequest(
    // Kept connections may end under a new request: the server answers nothing while it joins a bundle.
    { hostname, port, path: request.url, method: request.method, headers, agent: false },
    (answer) => {
      const own = reply.getHeaders() as Record<string, string | string[]>;
      reply.raw.writeHead(answer.statusCode ?? 502, { ...own, ...answer.headers });
      // Whichever side breaks off takes the other with it.
      pipeline(answer, reply.raw, () => {});
    },
  );
  upstream.on('error', () => {
    if (reply.raw.headersSent) return;
    reply.raw.writeHead(502, { 'content-type': 'text/plain' });
    reply.raw.end(`The app's development server at ${app} doesn't answer.`);
  });
  upstream.end(request.body === undefined ? undefined : bodyText(request.body));
}
