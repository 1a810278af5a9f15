/*
 * Lets a phone register for pushes, choose topics, ask what started the app and hold a stream open
 * on which frames arrive. The token from registration identifies the phone in the other requests,
 * and its form is checked before the push service sees it. Ended sessions are announced through
 * the same service.
 */
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Routes } from '../server/routes';

const HEARTBEAT = 25_000;

function tokenRead(value: unknown): string {
  return typeof value === 'string' && /^[\w-]{16,64}$/.test(value)
    ? value
    : failField('token', 'Not a push token');
}

/** The phone's side of the push service. */
export function pushRoutes(routes: Routes, { pushes, sessions }: Exchange) {
  const { get, post } = routes;

  sessions.terminated.listen((session) => {
    const message = { data: { event: 'session_terminated' } };
    pushes.send({ kind: 'message', message }, { session });
  });

  post('/push/token', () => ({ token: pushes.register() }));

  routes.delete('/push/token', ({ body }) => pushes.forget(tokenRead(body.token)));

  post('/push/topics', ({ body }) =>
    pushes.topicSet(tokenRead(body.token), String(body.topic), body.isSubscribed === true),
  );

  get('/push/initial', ({ query }) => {
    // A start has one kind, so at most one of the two fields below is filled; without a start both
    // are null.
    const start = pushes.startTake(tokenRead(query.token));
    return {
      message: start?.kind === 'tap' ? start.message : null,
      launch: start?.kind === 'launch' ? { params: start.params } : null,
    };
  });

  get('/push/stream', ({ query, reply }) => {
    // The token is read before the response is taken over, while a refusal can still be sent as an
    // ordinary error.
    const token = tokenRead(query.token);
    reply.hijack();
    reply.raw.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    reply.raw.write(':\n\n');
    const heartbeat = setInterval(() => reply.raw.write(':\n\n'), HEARTBEAT);
    const disconnect = pushes.connect(token, (frame) =>
      reply.raw.write(`data: ${JSON.stringify(frame)}\n\n`),
    );
    // Without this, the timer and the connection would outlive the phone's stream.
    reply.raw.on('close', () => {
      clearInterval(heartbeat);
      disconnect();
    });
  });
}
