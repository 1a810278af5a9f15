/*
 * Runs the balance queries against a local server over real HTTP and sockets, and logs what they
 * hold for one currency at the start, after changed balances and after a requested drop. `call`
 * keeps the session cookie that later requests and the sockets send, so the login has to come
 * before a socket opens. The outcome is read from the log; the test itself fails only on an error
 * or when its time runs out.
 */
import http from 'node:http';
const WS = require('/work/main/node_modules/ws/index.js') as any;
const base = 'http://127.0.0.1:4790';
let cookie = '';
function call(method: string, path: string, body?: unknown): Promise<any> {
  return new Promise((resolve, reject) => {
    const req = http.request(base + path, { method, headers: { cookie, 'content-type': 'application/json' } }, (res) => {
      let text = '';
      const set = res.headers['set-cookie']?.[0];
      // Keeps the name and value and drops the attributes: 'a=1; Path=/' becomes 'a=1'. A newer
      // cookie replaces the older one.
      if (set) cookie = set.split(';')[0]!;
      res.on('data', (c) => (text += c));
      // An empty body resolves with undefined if the status is below 300. Parsing comes before the
      // status check, so a body that isn't JSON rejects with the parse error.
      res.on('end', () => { try { const j = text ? JSON.parse(text) : undefined; res.statusCode! < 300 ? resolve(j) : reject(new Error(res.statusCode + text)); } catch (e) { reject(e); } });
    });
    req.on('error', reject);
    req.end(body ? JSON.stringify(body) : undefined);
  });
}
const wait = (ms: number) => new Promise((r) => setTimeout(r, ms));
// Jest lifts these mocks above the imports, so the modules required in the test get the local
// addresses and a session that counts as logged in.
jest.mock('#/shared/env/utils/envServer', () => ({ envServer: () => ({ socketTrade: 'ws://127.0.0.1:4790/socket/trade', socketEvent: 'ws://127.0.0.1:4790/socket/events' }) }));
jest.mock('#/shared/api/core/session/apiSession', () => ({ isLoggedIn: () => true }));
jest.mock('#/shared/other/store/generalStore', () => ({ generalStore: { getState: () => ({}) } }));

test('live', async () => {
  // The standard constructor takes no headers, so the cookie is added here. It is read when a
  // socket is made, which lets a reconnection send the current one.
  globalThis.WebSocket = class extends WS { constructor(url: string) { super(url, { headers: { cookie } }); } } as any;
  (globalThis as any).window ??= globalThis;
  // Required here and not imported at the top, so that the globals set above are there when the
  // modules load.
  const { captureInit } = require('#/shared/capture/core/captureRuntime');
  captureInit({ onEvent() {}, onException: (e: any) => { console.log('EXC', e); return ''; }, onLog() {} });
  const login = await call('POST', process.env.LOGIN!, { email: 'demo@korvex.test', password: 'Demo-2468' });
  console.log(login, cookie);
  const { apiInit } = require('#/shared/api/core/http/apiInit');
  apiInit({
    onHttpRequest: (r: any) => call(r.method, r.url.path, r.body),
    onHttpConditionalRequest: async (r: any) => ({ data: await call(r.method, r.url.path), condition: undefined }),
  });
  const { BackSocket } = require('#/shared/api/core/socketEvent/BackSocket');
  const { BackSocketWebSocket } = require('#/shared/api/core/socketEvent/BackSocketWebSocket');
  const back = require('#/shared/api/core/socketEvent/socketBack');
  const auth = require('#/shared/api/core/socketTrade/socketTradeAuthorize');
  const { socketTradeExecute } = require('#/shared/api/core/socketTrade/socketTradeExecute');
  const { querySubscribe } = require('#/shared/api/core/query/querySubscribe');
  const { queryGet } = require('#/shared/api/core/query/queryGet');
  const q = { ...require('./balanceMainQuery'), ...require('./balanceSpotQuery'), ...require('./balanceTotalQuery'), ...require('./balanceCollateralQuery') };
  // The socket is set up before connecting is allowed, and both come before the queries subscribe.
  back.socketBackInit(() => new BackSocket(new BackSocketWebSocket('ws://127.0.0.1:4790/socket/events')));
  await back.socketBackConnectionAllow();
  auth.socketTradeAuthorizeAllow();
  const stops = [q.balanceMainQuery, q.balanceSpotQuery, q.balanceTotalQuery, q.balanceCollateralQuery].map((f) => querySubscribe(f()));
  console.log('time', await socketTradeExecute({ method: 'server.time', params: [] }));
  // Time for the snapshots and the first pushes to arrive.
  await wait(1500);
  const show = (label: string) => console.log(label, JSON.stringify({ main: queryGet(q.balanceMainQuery())?.USDT, spot: queryGet(q.balanceSpotQuery())?.USDT, total: queryGet(q.balanceTotalQuery())?.USDT, coll: queryGet(q.balanceCollateralQuery()) }, null, 1));
  show('start');
  for (const wallet of ['main', 'spot', 'margin']) console.log(await call('POST', '/__control/balance', { wallet, ticker: 'USDT', amount: '1.5' }).catch((e) => e.message));
  await wait(400);
  show('after');
  console.log(await call('POST', '/__control/drop', {}).catch((e) => e.message));
  // Leaves time to reconnect, so the next changes test the streams after the drop.
  await wait(6000);
  for (const wallet of ['main', 'spot', 'margin']) await call('POST', '/__control/balance', { wallet, ticker: 'USDT', amount: '1' }).catch((e) => e.message);
  await wait(400);
  show('after drop');
  // The queries let go of their streams before the connections are forbidden.
  for (const s of stops) s();
  auth.socketTradeAuthorizeForbid(); back.socketBackConnectionForbid();
}, 30000);
