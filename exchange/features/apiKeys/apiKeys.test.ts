/** @jest-environment node */
import type { ApiKey } from '#/features/account/core/api/apiKeys/apiKeys';
import { DAY, MINUTE } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';

async function start() {
  const started = await testExchangeStart('totp@korvex.test');
  /** Each code is good once. */
  const confirmed = async (body: object = {}) => {
    // Moving the clock by a minute leads to a fresh code, so several confirmations can follow each
    // other in one test.
    await started.control('clock', { advance: MINUTE });
    return { ...body, ...(await started.me.codes()) };
  };
  const list = async (): Promise<ApiKey[]> => (await started.me.get('/v2/api_key')).data;
  return { ...started, confirmed, list };
}

test('a secret comes once, keys are their owner’s, and idle ones expire', async () => {
  const { confirmed, control, list, me, signIn } = await start();
  // Without a code the request fails on the field `totp`, and no key is made.
  expect((await me.post('/v2/api_key', { type: 1 })).errors).toHaveProperty('totp');
  const { data: key } = await me.post('/v2/api_key', await confirmed({ type: 1 }));
  expect(key.apiSecret).toHaveLength(48);
  expect(JSON.stringify(await list())).not.toContain(key.apiSecret);

  const endpoints = `/v2/api_key/${key.id}/endpoints`;
  // The second sign-in is another user, for whom the key doesn't seem to exist.
  expect((await (await signIn()).get(endpoints)).status).toBe(404);
  const urls = [{ url: '/withdrawal/crypto', enable: true }];
  // A trading key has no withdrawal group, so this endpoint can't be switched on.
  expect((await me.post(endpoints, { urls })).status).toBe(422);

  await me.post('/v2/api_key', await confirmed({ type: 4 }));
  await me.post('/v2/web-hook?uri=https://example.com/hook', await confirmed());
  // Deletes the trading key alone. The webhook (3) and the key of type 4 stay, and the webhook
  // comes first because it is newer.
  await me.delete('/v2/api_key', await confirmed());
  expect((await list()).map(({ type }) => type)).toEqual([3, 4]);
  // The key of type 4 has now been idle for over 14 days, while a webhook doesn't expire.
  await control('clock', { advance: 14 * DAY });
  expect((await list()).map(({ type }) => type)).toEqual([3]);
});

test('a partner’s link yields one key, within what was asked for', async () => {
  const { confirmed, control, list, me, signIn } = await start();
  const partnerLink = (await control('partner-link')).path.split('=')[1];
  const address = `/v2/auth/partner-key?partnerLink=${partnerLink}`;
  const { requestId } = (await me.get(address)).data;
  const create = async (url: string, enable = true) => {
    const body = { partnerLink, requestId, termsAccepted: true, title: 'Key' };
    return me.post('/v2/auth/partner-key', await confirmed({ ...body, urls: [{ url, enable }] }));
  };

  // Refused attempts must leave the request open, or the third one couldn't succeed.
  expect((await create('/convert/confirm')).code).toMatch(/outside_requested_set/);
  expect((await create('/spot/orders', false)).code).toMatch(/no_permissions/);
  const { data: key } = await create('/spot/orders');
  expect((await create('/spot/orders')).code).toMatch(/already_created/);
  expect(await list()).toHaveLength(1);
  // Once the key is made, the link is closed to other accounts.
  expect((await (await signIn()).get(address)).status).toBe(404);

  // Withdrawal was among the permissions offered by the link, yet it can't be added to the
  // finished key.
  const urls = [{ url: '/withdrawal/crypto', enable: true }];
  expect((await me.post(`/v2/api_key/${key.id}/endpoints`, { urls })).status).toBe(403);
});
