/** @jest-environment node */
import { createPublicKey, createVerify } from 'node:crypto';
import { mkdtempSync, writeFileSync } from 'node:fs';
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import { strFromU8, unzipSync } from 'fflate';
import jsQR from 'jsqr';
import { PNG } from 'pngjs';
import { WebSocket } from 'ws';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import { updateKey } from './engine/updateKey';
import { exchangeStart, type RunningExchange } from './exchangeStart';

/**
 * Drives one running exchange over real HTTP and WebSocket connections and checks what a client
 * would see. The exchange starts in test mode before the first test and is shared by the tests,
 * which steer it through its control calls and ask for a reset after each one. Tests sign in for
 * themselves and pass the session along as a cookie header. Two tests start a second exchange,
 * because they need other start options, and close it themselves.
 */
let running: RunningExchange;
const dist = mkdtempSync(join(tmpdir(), 'dist-'));
// Written while the module loads, so the folder is filled before the exchange starts on it.
writeFileSync(join(dist, 'index.html'), '<title>App</title>');
// The script is 5 × 200 = 1000 characters of repeated text, which gives the compression test
// something to shrink.
writeFileSync(join(dist, 'app-0123456789abcdef.js'), 'go();'.repeat(200));

beforeAll(async () => {
  // Without `isTest` the control routes are not registered, and `control` would have nothing to
  // call. No port is given, so the system picks a free one and `running.url` is the only way to
  // learn it.
  running = await exchangeStart({ isTest: true, dist });
});
afterAll(() => running.close());
afterEach(() => control('reset'));

type Headers = Record<string, string>;

/**
 * With `body` undefined, `JSON.stringify` returns undefined and the request goes out empty, though
 * still marked as JSON. The server's own JSON parser takes an empty text as no body instead of
 * refusing it.
 */
function post(path: string, body?: unknown, headers: Headers = {}) {
  return fetch(running.url + path, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...headers },
    body: JSON.stringify(body),
  });
}

const get = (path: string, headers: Headers = {}) => fetch(running.url + path, { headers });
const control = (name: string, body: unknown = {}) => post(`/__control/${name}`, body);

/**
 * The default is worked out at the call, when `running` is already set.
 */
async function signIn(email = running.demo.email): Promise<Headers> {
  const answer = await control('sign-in', { email });
  // Only the name and value go back in a cookie header, so the attributes are cut off:
  // "kx_session=abc; Path=/" becomes "kx_session=abc".
  return { cookie: answer.headers.get('set-cookie')!.split(';')[0]! };
}

/** An answer, an update or an event. */
type Frame = {
  error?: { code: number } | null;
  params?: unknown[];
};

/** A socket whose frames are read one after the other. */
async function socketOpen(path: string, headers: Headers = {}) {
  const socket = new WebSocket(running.url.replace('http', 'ws') + path, { headers });
  const frames: Frame[] = [];
  const waiting: (() => void)[] = [];
  let compressed = 0;
  // Listening starts before the socket opens, so a frame sent right after the handshake is not
  // missed.
  socket.on('message', (data: Buffer, isBinary) => {
    // Binary frames are the compressed ones; text frames are plain JSON.
    compressed += Number(isBinary);
    frames.push(JSON.parse(String(isBinary ? inflateSync(data) : data)));
    // The reader wakes only after the frame is in the list, since it takes the frame from there.
    waiting.shift()?.();
  });
  // A refused handshake rejects here with the HTTP status in its message. The error listener stays
  // on after the opening and absorbs a first later error, which Node would otherwise throw as
  // unhandled.
  await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
  const next = async () => {
    if (frames.length === 0) await new Promise<void>((resolve) => waiting.push(resolve));
    return frames.shift()!;
  };
  let id = 0;
  // Answers with the next unread frame, without comparing its id. A push left unread would be
  // taken for the answer, so tests must read expected pushes before they ask again.
  const ask = (method: string, params: unknown[] = []) => {
    socket.send(JSON.stringify({ id, method, params }));
    id += 1;
    return next();
  };
  // A function, because a plain property would keep the count as it was at the opening, 0.
  return { socket, next, ask, compressedCount: () => compressed };
}

/**
 * The cookie is used only to fetch the token. The socket itself opens without it, so `server.auth`
 * alone ties the connection to the account.
 */
async function socketAuthorized(headers: Headers) {
  const { token } = await (await get('/v2/ws-token', headers)).json();
  const trade = await socketOpen('/socket/trade');
  await trade.ask('server.auth', [token, 'rn']);
  return { ...trade, token };
}

test('a session lasts from the sign-in to the sign-out', async () => {
  const me = await signIn();
  const settings = await (await get('/v2/settings', me)).json();
  expect(settings.data.user).toMatchObject({ type: 'main', mainAccountExternalId: null });

  await post('/logout', undefined, me);
  expect((await get('/v2/balances', me)).status).toBe(401);
  // Settings are answered without a session too; the user is then an empty list instead of an
  // object.
  expect((await (await get('/v2/settings', me)).json()).data.user).toEqual([]);
});

test('a session enters a sub-account of its own only, and comes back', async () => {
  const me = await signIn('family@korvex.test');
  const { data } = await (await get('/v2/sub-account?limit=1', me)).json();
  // The switch happens on the server, inside the session: the same cookie names another user
  // afterwards.
  const userOf = async (headers: Headers) =>
    (await (await get('/v2/settings', headers)).json()).data.user;

  // The demo account asks for a sub-account of the family account and is told that it does not
  // exist.
  expect((await post(`/v2/sub-account/${data[0].id}/switch`, {}, await signIn())).status).toBe(404);
  await post(`/v2/sub-account/${data[0].id}/switch`, {}, me);
  expect(await userOf(me)).toMatchObject({ type: 'sub', externalId: data[0].userId });
  await post('/v2/sub-account/switch-to-main', {}, me);
  expect(await userOf(me)).toMatchObject({ type: 'main', email: 'family@korvex.test' });
});

test('every balance answer and push tells of the same money', async () => {
  const me = await signIn();
  const events = await socketOpen('/socket/events', me);
  const trade = await socketAuthorized(me);
  await trade.ask('asset.subscribe');
  const totalOf = async () => (await (await get('/v2/balances', me)).json()).data.NEAR;

  await control('balance', { ticker: 'NEAR', amount: '0.10000001' });
  await control('balance', { ticker: 'NEAR', wallet: 'spot', amount: '0.2' });
  // The change to the main wallet reaches the events socket, and the one to the spot wallet
  // reaches the trade socket as an asset push.
  expect(await events.next()).toMatchObject({
    name: 'balanceUpdate',
    payload: { ticker: 'NEAR', balance: '0.10000001' },
  });
  expect((await trade.next()).params).toEqual([{ NEAR: { available: '0.2', freeze: '0' } }]);
  // 0.10000001 + 0.2 must give exactly 0.30000001, down to the eighth decimal.
  expect(await totalOf()).toMatchObject({ main: '0.10000001', spot: '0.2', total: '0.30000001' });

  // One hundred-millionth more than the main wallet holds is refused.
  expect((await control('balance', { ticker: 'NEAR', amount: '-0.10000002' })).status).toBe(422);
  // JavaScript would read "1e3" as 1000, but an amount must be written out in plain digits.
  expect((await control('balance', { ticker: 'NEAR', amount: '1e3' })).status).toBe(422);
  expect((await totalOf()).total).toBe('0.30000001');
  events.socket.close();
  trade.socket.close();
});

test('the trade socket opens private streams to an authorised session alone', async () => {
  const stranger = await socketOpen('/socket/trade');
  expect((await stranger.ask('margin_asset.subscribe')).error?.code).toBe(6);

  const me = await signIn();
  const trade = await socketAuthorized(me);
  // The token has already authorised one socket, and does not open a second.
  expect((await stranger.ask('server.auth', [trade.token, 'rn'])).error?.code).toBe(6);
  expect((await trade.ask('margin_asset.subscribe')).error).toBeNull();
  // The current state is pushed right after the subscription, without waiting for a balance to
  // change.
  const state = await trade.next();
  expect(state).toMatchObject({ method: 'margin_asset.update' });
  expect(state.params).toContainEqual(expect.objectContaining({ a: 'BTC', B: '0.01', b: '0' }));

  // The listener is set before the sign-out, so the close cannot slip by unnoticed.
  const closed = new Promise((resolve) => trade.socket.once('close', resolve));
  await post('/logout', undefined, me);
  await closed;
  stranger.socket.close();
});

test('too many requests on a socket are refused, and long frames are compressed', async () => {
  const trade = await socketOpen('/socket/trade');
  const answers = [];
  // The calls are not awaited, so all 101 requests leave at once. Their readers queue up in the
  // same order, which makes the last answer that of the 101st ping.
  for (let count = 0; count < 101; count += 1) answers.push(trade.ask('server.ping'));
  expect((await Promise.all(answers)).at(-1)?.error?.code).toBe(9);
  trade.socket.close();

  const markets = running.exchange.markets;
  // Twenty trades make the first list of deals long enough to be compressed.
  for (let count = 0; count < 20; count += 1) markets.floor(markets.find('BTC_USDT')!).trade();
  const second = await socketOpen('/socket/trade');
  await second.ask('deals.subscribe', ['BTC_USDT']);
  expect((await second.next()).params).toEqual(['BTC_USDT', expect.any(Array)]);
  // Two frames came in: the plain answer to the subscription and the compressed list of deals.
  expect(second.compressedCount()).toBe(1);
  second.socket.close();
});

/** Past the library, which sends no such frames: a malformed one, and one of 200 MB. */
const BAD_FRAMES = ['ff80000000', '82ff000000000bebc20000000000'];

test.each(['/socket/trade', '/socket/events', '/chat/socket'])(
  'a frame that nobody can read ends its own connection to %s alone',
  async (path) => {
    const me = await signIn();
    for (const frame of BAD_FRAMES) {
      // Each bad frame needs a socket of its own, since it ends the connection it is sent on.
      const { socket } = await socketOpen(path, me);
      const closed = new Promise((resolve) => socket.once('close', resolve));
      // Writes to the raw connection under the library, which would wrap the bytes in a proper
      // frame.
      Reflect.get(socket, '_socket').write(Buffer.from(frame, 'hex'));
      await closed;
    }
    const { socket } = await socketOpen(path, me);
    // This is valid JSON, but turning the token into a string throws, because its `toString` is a
    // number. The health check then shows that the server outlived it.
    socket.send('{"id":1,"connect":{"token":{"toString":1}}}');
    expect((await get('/v2/health-check')).status).toBe(200);
    socket.close();
  },
);

test('a page of another site opens no socket and changes nothing', async () => {
  const own = running.url;
  // The same host with port 1 in place of the real one: another port is enough to make another
  // origin.
  const neighbour = own.replace(/\d+$/, '1');
  // No session is needed here: the origin is checked when the request arrives, before any endpoint
  // runs.
  expect((await post('/v2/favorites', {}, { origin: neighbour })).status).toBe(403);
  expect((await post('/__control/clock', { advance: 0 }, { origin: neighbour })).status).toBe(403);
  expect((await post('/__control/clock', { advance: 0 }, { origin: own })).status).toBe(200);
  // The library's error for a refused handshake names the status.
  await expect(socketOpen('/socket/trade', { origin: neighbour })).rejects.toThrow('403');
  (await socketOpen('/socket/trade', { origin: own })).socket.close();
});

test('a price set by a test is the price everywhere', async () => {
  await control('price', { ticker: 'ETH', price: '1234.5' });
  expect((await (await get('/v2/currencies/rates')).json()).data.ETH).toBe('1234.50');
  const [figures] = await (await get('/v2/trade/markets/dynamic?match=ETH_USDT')).json();
  expect(figures.price).toBe('1234.50');
  await control('price', { ticker: 'ETH', price: null });
});

test('unchanged currencies and texts are not sent again', async () => {
  const list = await get('/v2/currencies/data');
  const etag = list.headers.get('etag')!;
  expect((await get('/v2/currencies/data', { 'if-none-match': etag })).status).toBe(304);

  const path = '/cdn/locales/mobile-global/uk.json';
  const modified = (await get(path)).headers.get('last-modified')!;
  const since = { 'if-modified-since': modified };
  expect((await get(path, since)).status).toBe(304);
  await control('texts', { locale: 'uk', texts: { 'global.paste': 'Інший текст' } });
  // The date sent is the one from before the change. HTTP dates count whole seconds, so the new
  // text must come through even when the change falls within the same second.
  expect((await (await get(path, since)).json()).global.paste).toBe('Інший текст');
  expect((await get('/cdn/locales/mobile-ge/uk.json')).status).toBe(404);
});

test('serves the app on its own paths, compressed, and nothing outside its folder', async () => {
  // No endpoint or file has this path, so the app's page answers and the app's own routing takes
  // over.
  const page = await get('/trade/BTC_USDT', { accept: 'text/html' });
  expect(await page.text()).toContain('App');
  const script = await get('/app-0123456789abcdef.js', { 'accept-encoding': 'br' });
  expect(script.headers.get('content-encoding')).toBe('br');
  expect(script.headers.get('cache-control')).toContain('immutable');
  expect((await get('/missing.js')).status).toBe(404);

  // `fetch` would tidy the path up before sending it.
  const { port } = new URL(running.url);
  // The paths climb out of the folder plainly, then with encoded slashes; the third is broken
  // percent-encoding, which cannot be decoded.
  for (const path of ['/../../etc/passwd', '/..%2f..%2f..%2fetc%2fpasswd', '/%E0%A4%A']) {
    const text = await new Promise<string>((resolve) =>
      request({ port, path }, (answer) => {
        let content = '';
        answer.on('data', (part) => {
          content += part;
        });
        answer.on('end', () => resolve(content));
      }).end(),
    );
    expect(text).not.toContain('root:');
  }
});

test('a development server that breaks off its answer takes nothing else with it', async () => {
  const server = createServer(({ socket }, answer) => {
    // Ten bytes are promised and four are sent before the connection is reset, so the proxied
    // answer can never be complete.
    answer.writeHead(200, { 'content-length': '10' });
    answer.write('half', () => socket.resetAndDestroy());
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  const { close, url } = await exchangeStart({ app: `http://127.0.0.1:${port}` });
  await expect(fetch(url).then((answer) => answer.text())).rejects.toThrow();
  expect((await fetch(`${url}/v2/health-check`)).status).toBe(200);
  await close();
  server.close();
});

test('a test can fail and delay answers, and reads what was asked without secrets', async () => {
  await control('fault', { path: '/v2/health-check', status: 503, body: { message: 'Down' } });
  expect((await get('/v2/health-check')).status).toBe(503);
  // The fault is used up by one request.
  expect((await get('/v2/health-check')).status).toBe(200);
  await post('/v2/password/reset', { email: 'a@b.test', password: 'Secret-1' });
  const log = await (await get('/__control/requests?path=/v2/password/reset')).json();
  expect(log[0].body).toEqual({ email: 'a@b.test', password: '[hidden]' });
});

test('a test can lose the answer of work that is done', async () => {
  const me = await signIn('family@korvex.test');
  const path = '/v2/trade/favorites';
  await control('fault', { path, method: 'POST', isAnswerLost: true });
  // The caller sees a broken connection, yet the next read finds the favourite stored. The fault
  // is set for POST alone, so that read gets through.
  await expect(post(path, { markets: [{ market: 'LTC_USDT' }] }, me)).rejects.toThrow();
  expect(await (await get(path, me)).json()).toEqual([{ market: 'LTC_USDT', priority: 0 }]);
});

test('QR codes can be read', async () => {
  const answer = await post('/images/v1/canvas/qr', { url: 'https://korvex.test/r/a?b=1' });
  const { data, width, height } = PNG.sync.read(Buffer.from(await answer.arrayBuffer()));
  expect(jsQR(new Uint8ClampedArray(data), width, height)?.data).toBe(
    'https://korvex.test/r/a?b=1',
  );
});

test('what every object has is no record', async () => {
  // A plain object inherits `constructor`, so looking the name up without care would find a
  // function where no picture was stored.
  expect((await get('/v1/canvas/constructor/share.png')).status).toBe(404);
});

test('a shared picture speaks the app’s language, not that of its owner’s letters', async () => {
  const me = await signIn();
  const pictureOf = async (language: Headers) => {
    const answer = await post('/images/v1/canvas/position', {}, { ...me, ...language });
    return Buffer.from(await answer.arrayBuffer());
  };
  const chinese = await pictureOf({ 'accept-language': 'zh' });
  // Whole files are compared, so the same language must draw the same bytes each time.
  expect(chinese.equals(await pictureOf({ 'x-app-locale': 'zh' }))).toBe(true);
  expect(chinese.equals(await pictureOf({}))).toBe(false);
});

test.each([
  ['good', undefined, true],
  ['forged', 'forged', false],
])('a %s script update carries a signature that says so', async (_name, flaw, isValid) => {
  // An undefined flaw drops out of the JSON, so the good update is published with none.
  await control('update', { update: { flaw, files: { 'index.html': `<title>${flaw}</title>` } } });
  const check = `/v0.1/public/codepush/update_check?deployment_key=k&app_version=${BUILD_VERSION}`;
  const { update_info: info } = await (await get(check)).json();
  expect(info.is_available).toBe(true);
  const files = unzipSync(new Uint8Array(await (await get(info.download_url)).arrayBuffer()));
  const [header, claims, signature] = strFromU8(files['.codepushrelease']!).split('.');
  // The signature covers the first two parts, joined by a dot exactly as they were sent.
  const verify = createVerify('RSA-SHA256').update(`${header}.${claims}`);
  // The public half is derived from the exchange's own signing key. A forged package is signed
  // with a freshly made key, so the check fails.
  expect(verify.verify(createPublicKey(updateKey()), signature!, 'base64url')).toBe(isValid);
  const { contentHash } = JSON.parse(Buffer.from(claims!, 'base64url').toString());
  // This holds for the forged package as well: its hash is right, and only the signer differs.
  expect(contentHash).toBe(info.package_hash);
});

test('an installed app of an earlier run is signed in again as the demo account', async () => {
  const { close, demo, url } = await exchangeStart({ isDemoSignedIn: true });
  const ask = (cookie: string) => fetch(`${url}/v2/settings`, { headers: { cookie } });
  // The new exchange never gave out this session id, so it counts as forgotten. The settings
  // request opens a demo session and is itself answered as part of it.
  const answer = await ask('kx_session=forgotten');
  expect((await answer.json()).data.user.email).toBe(demo.email);

  const session = answer.headers.get('set-cookie')!.split(';')[0]!;
  // The cookie handed out must work by itself on the next request.
  expect((await (await ask(session)).json()).data.user.email).toBe(demo.email);
  await close();
});

test('no other page may frame the app, at whatever address it is opened', async () => {
  const { headers } = await fetch(`${running.url}/trade/BTC_USDT`);
  expect(headers.get('content-security-policy')).toContain("frame-ancestors 'self'");
});
