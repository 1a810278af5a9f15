/** @jest-environment node */
import { DAY } from '../engine/clock';
import { TestBrowser } from '../TestBrowser';
import { testExchangeStart } from '../testExchange';

const PATH = '/v2/balances/transfer';
const TRANSFER = { ticker: 'USDT', amount: '100', from: 'main', to: 'spot' };
/**
 * All tests send this same key, so only the session, the path or the body makes a difference.
 */
const KEY = { 'idempotency-key': '4f7c1c1e-55a8-4a6b-9d0c-2f3b6f1f7a10' };

async function start() {
  const running = await testExchangeStart();
  const me = await running.signIn('ann@korvex.test', { main: { USDT: '500' } });
  const send = (body: object = TRANSFER, path = PATH) => me.ask('POST', path, body, KEY);
  return { ...running, me, send };
}

test('what comes again with its key within a day gets the first answer, and moves nothing', async () => {
  const { control, me, send } = await start();
  // Slows the endpoint so that the three requests overlap and don't simply follow one another.
  await control('fault', { path: PATH, delay: 200 });
  const [first, ...others] = await Promise.all([send(), send(), send()]);
  expect(first).toMatchObject({ status: 200, data: { id: expect.any(String) } });
  expect([...others, await send()]).toEqual([first, first, first]);
  // Four requests, one transfer: 500 less 100.
  expect(me.balance('USDT')).toBe('400');

  // Exactly one day is enough, since an answer is kept only while it is younger than that. The
  // same request then moves another 100.
  await control('clock', { advance: DAY });
  await send();
  expect(me.balance('USDT')).toBe('300');
});

test('a key is good for one session, endpoint and content', async () => {
  const { me, send, signIn } = await start();
  await send();
  // The key is known but the content differs, so it is refused and the balance stays at 400.
  expect(await send({ ...TRANSFER, amount: '200' })).toHaveProperty('status', 422);
  expect(me.balance('USDT')).toBe('400');
  expect(await send(TRANSFER, '/v2/nowhere')).toHaveProperty('status', 404);
  // Bob's session is part of what a key is filed under, so his transfer is carried out and not
  // answered with Ann's.
  const other = await signIn('bob@korvex.test', { main: { USDT: '500' } });
  await other.ask('POST', PATH, TRANSFER, KEY);
  expect(other.balance('USDT')).toBe('400');
});

test('what was refused stays refused; what a busy exchange left undone may come again', async () => {
  const { control, me, send } = await start();
  // A 503 counts as not done and frees the key. The next attempt reaches the endpoint, which
  // refuses 1000 out of 500.
  await control('fault', { path: PATH, status: 503 });
  const tooMuch = { ...TRANSFER, amount: '1000' };
  expect(await send(tooMuch)).toHaveProperty('status', 503);
  const refusal = await send(tooMuch);
  expect(refusal).toHaveProperty('status', 422);
  // Now 1500 would cover the transfer, yet the kept refusal comes back and nothing moves.
  await control('balance', { email: 'ann@korvex.test', ticker: 'USDT', amount: '1000' });
  expect(await send(tooMuch)).toEqual(refusal);
  expect(me.balance('USDT')).toBe('1500');
});

test('a guest whose sign-in comes again is signed in', async () => {
  const { demo, url } = await start();
  // The browsers share no cookies, so the second can be signed in only by the headers of the
  // repeated answer.
  const browsers = [new TestBrowser(url), new TestBrowser(url)];
  for (const browser of browsers) {
    await browser.ask('POST', '/__control/sign-in', { email: demo.email }, KEY);
  }
  const [first, again] = await Promise.all(
    browsers.map(async (browser) => {
      const { data } = await browser.get('/v2/settings/session');
      return data.sessions.find(({ isCurrent }: { isCurrent: boolean }) => isCurrent).id;
    }),
  );
  // The same session id shows that the sign-in took place once.
  expect(again).toBe(first);
});
