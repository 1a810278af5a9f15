/*
 * Answers the requests of Firebase's web client and carries push messages to browsers. An
 * installation gets tokens derived from its id; remote configuration and registration then ask for
 * such a token. Registration hands the last part of the browser's endpoint to pushes, and the
 * stream opened under that same token delivers what pushes sends. Nearly all input passes through
 * fieldsCheck, and what it refuses gets an error in Google's shape.
 */
import { join } from 'node:path';
import type { Exchange } from '../../engine/Exchange';
import { ExchangeError } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { scriptSend } from '../../server/scriptSend';

const HEARTBEAT = 25_000;
const WEEK = '604800s';
const BASE = '/provider/firebase';
const PROJECT = 'v1/projects/:project';

type Fields = Record<string, unknown>;

/** Google's answer to whoever sends something else than its clients. */
function refuse(status: number, what: string): never {
  throw new ExchangeError(status, { error: { code: status, message: `Invalid ${what}` } });
}

/** Each field as its form wants it, and none besides. */
function fieldsCheck(given: unknown, forms: Record<string, RegExp>): void {
  // Object turns null or undefined into an empty object, so a missing body is refused at its first
  // required field instead of throwing a TypeError.
  const fields = Object(given) as Fields;
  const unknown = Object.keys(fields).find((name) => !(name in forms));
  if (unknown) refuse(400, `JSON payload received. Unknown name "${unknown}"`);
  for (const [name, form] of Object.entries(forms)) {
    // An absent field is tested as empty text, so a field is required whenever its form doesn't
    // match that.
    if (!form.test(String(fields[name] ?? ''))) refuse(400, name);
  }
}

const KEY = /^development$/;
const FID = /^[cdef][\w-]{21}$/;
const APP = { appId: /^1:\d+:web:\w+$/, sdkVersion: /^w:\d/ };
const PHONE = /^[\w-]{16,64}$/;

// A restart of the exchange forgets nothing that a browser keeps: each secret is made from its name.
const refreshOf = (fid: unknown) => `refresh-${fid}`;
const tokenOf = (fid: unknown) => `token-${fid}`;

/** Firebase's servers: installations, remote configuration and messages. */
export function firebaseRoutes(routes: Routes, { pushes, remoteConfig, sessions }: Exchange) {
  // The delete method is called on routes, because delete is a reserved word and can't name a
  // variable.
  const { get, patch, post } = routes;

  post(`${BASE}/installations/${PROJECT}/installations`, ({ body, request }) => {
    fieldsCheck({ key: request.headers['x-goog-api-key'] }, { key: KEY });
    fieldsCheck(body, { fid: FID, authVersion: /^FIS_v2$/, ...APP });
    const { fid } = body;
    const authToken = { token: tokenOf(fid), expiresIn: WEEK };
    return { fid, refreshToken: refreshOf(fid), authToken };
  });

  // The double colon is an escaped one: the address ends in a literal ':generate', not in a
  // parameter.
  post(
    `${BASE}/installations/${PROJECT}/installations/:fid/authTokens::generate`,
    ({ body, params: { fid }, request: { headers } }) => {
      fieldsCheck({ key: headers['x-goog-api-key'] }, { key: KEY });
      // The expected refresh token is worked out from the id in the path, so no issued token has
      // to be stored.
      if (headers.authorization !== `FIS_v2 ${refreshOf(fid)}`) refuse(401, 'refresh token');
      fieldsCheck(body.installation, APP);
      return { token: tokenOf(fid), expiresIn: WEEK };
    },
  );

  post(`${BASE}/config/${PROJECT}/namespaces/firebase::fetch`, ({ body, query }) => {
    fieldsCheck(query, { key: KEY });
    fieldsCheck(body, {
      sdk_version: /^\d/,
      app_instance_id: FID,
      app_instance_id_token: new RegExp(`^${tokenOf(body.app_instance_id)}$`),
      app_id: APP.appId,
      language_code: /^\w\w/,
    });
    return { entries: Object.fromEntries(remoteConfig), state: 'UPDATE' };
  });

  /** The phone that a browser is, by the address that its maker has given it. */
  const phoneRead = ({
    body,
    request: { headers },
  }: {
    body: Fields;
    request: { headers: Fields };
  }) => {
    fieldsCheck(
      { key: headers['x-goog-api-key'], auth: headers['x-goog-firebase-installations-auth'] },
      { key: KEY, auth: /^FIS token-/ },
    );
    const web = Object(body.web) as Fields;
    const text = /./;
    fieldsCheck(web, {
      applicationPubKey: text,
      auth: text,
      endpoint: text,
      origin: text,
      p256dh: text,
    });
    // In push.js the endpoint ends in the token, a UUID of 36 characters, which fits the 16 to 64
    // that PHONE allows.
    const token = String(web.endpoint).split('/').at(-1)!;
    if (!PHONE.test(token)) refuse(400, 'endpoint');
    pushes.register(token);
    return { token };
  };
  post(`${BASE}/messaging/${PROJECT}/registrations`, phoneRead);
  patch(`${BASE}/messaging/${PROJECT}/registrations/:token`, phoneRead);
  routes.delete(`${BASE}/messaging/${PROJECT}/registrations/:token`, ({ params }) => {
    pushes.forget(params.token);
    return {};
  });

  // The servers of the browser's maker.
  get(`${BASE}/push.js`, ({ reply }) => scriptSend(reply, join(__dirname, 'push.js')));
  get(`${BASE}/stream/:token`, ({ params: { token }, reply }) => {
    if (!PHONE.test(token)) refuse(404, 'token');
    // From here on the handler owns the raw response, and the framework sends no answer that would
    // end the stream.
    reply.hijack();
    reply.raw.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    // A line starting with a colon is a comment that EventSource ignores. Repeated every 25
    // seconds, it keeps a quiet connection from looking idle.
    reply.raw.write(':\n\n');
    const heartbeat = setInterval(() => reply.raw.write(':\n\n'), HEARTBEAT);
    const disconnect = pushes.connect(token, (message) =>
      reply.raw.write(`data: ${JSON.stringify(message)}\n\n`),
    );
    // Without this, the timer and the subscription would outlive a closed window and go on writing
    // to its dead response.
    reply.raw.on('close', () => {
      clearInterval(heartbeat);
      disconnect();
    });
  });

  // The exchange's own part: browsers follow no topics by themselves.
  post('/v2/notifications/topics', ({ body }) => {
    fieldsCheck(body, { token: PHONE, topic: /^[\w-]+$/, isSubscribed: /^(true|false)$/ });
    pushes.topicSet(String(body.token), String(body.topic), body.isSubscribed === true);
  });
  sessions.terminated.listen((session) =>
    pushes.send({ data: { event: 'session_terminated' } }, { session }),
  );
}
