/** @jest-environment node */

import { CheckStatusCode as Status } from '#/features/checks/core/checksEnums';
import { addressMake } from '../../engine/money/networkTable';
import { testExchangeStart } from '../../testExchange';
import { CHECK_LIFETIME, CLAIM_TIME } from './Checks';

/**
 * Made for TRC20, so a claim that sends it with ERC20 is answered with 422.
 */
const ADDRESS = addressMake('TRC20', 'friend');

/**
 * Writes a check for 100 USDT through the real routes and returns shortcuts for both sides: guest
 * reads and claims without signing in, me cancels. The balance is checked on the way, 1000 after
 * create and 900 after confirm, so each test starts from a check that is already paid for.
 */
async function written(more = {}) {
  const started = await testExchangeStart('totp@korvex.test');
  const { guest, me } = started;
  const { data } = await me.post('/v2/kx-checks/create', {
    amount: '100',
    ticker: 'USDT',
    type: 1,
    ...more,
  });
  expect(me.balance('USDT')).toBe('1000');
  const body = {
    id: data.transactionId,
    ...(await me.codes({ type: data.type, typeId: data.transactionId })),
  };
  // Sends the same confirmation twice at once. A balance of 900 rather than 800 proves that one
  // request can't be debited twice; the check id is taken from the answer that succeeded.
  const answers = await Promise.all([1, 2].map(() => me.post('/v2/kx-checks/confirm', body)));
  const check: string = answers.find(({ status }) => status === 200)!.data.checkToken;
  expect(me.balance('USDT')).toBe('900');
  const recipient = { firstName: 'Ann', lastName: 'Lee', country: 'LT', walletType: 'selfHosted' };
  return {
    ...started,
    check,
    read: async () => (await guest.get(`/v2/kx-checks/${check}`)).data,
    // Gives back the status alone. The changes are spread last, so a test can override any field
    // of a valid claim.
    claim: async (changes = {}) =>
      (
        await guest.post('/v2/kx-checks/claim', {
          ...recipient,
          check,
          address: ADDRESS,
          network: 'TRC20',
          ...changes,
        })
      ).status,
    cancel: async () => (await me.post('/v2/kx-checks/cancel', { check })).status,
  };
}

// Each row breaks one rule: too small an amount, nine decimals, a hundredth more than the balance
// of 1000, a currency without checks, and a code that has six characters but not six digits.
test.each([
  ['amount', { amount: '9.99' }],
  ['amount', { amount: '10.000000001' }],
  ['amount', { amount: '1000.01' }],
  ['ticker', { ticker: 'XRP' }],
  ['securityCode', { type: 2, securityCode: '0x1234' }],
])('a check is refused on %s: %j', async (field, changes) => {
  const { me } = await testExchangeStart('totp@korvex.test');
  const { errors } = await me.post('/v2/kx-checks/create', {
    amount: '100',
    ticker: 'USDT',
    type: 1,
    ...changes,
  });
  // Compares the whole list of fields, so an additional error on another field fails the test too.
  expect(Object.keys(errors)).toEqual([field]);
});

test('the first claim wins, bars cancelling and outlasts the expiry', async () => {
  const { cancel, claim, control, me, read } = await written({ type: 2, securityCode: '123456' });
  // The public record may contain neither the code, nor the writer's email, which has totp in it,
  // nor any digest field.
  expect(JSON.stringify(await read())).not.toMatch(/123456|totp|Digest/);
  const code = '123456';
  // Two of these claims lack the right code, which stays below the five wrong tries that would
  // freeze the check and spoil the steps after the loop.
  for (const wrong of [
    {},
    { code: '000000' },
    { code, network: 'ERC20' },
    { code, network: 'BEP20' },
    { code, walletType: 'exchange' },
  ]) {
    expect(await claim(wrong)).toBe(422);
  }
  // Either claim may come first, so the statuses are sorted before they are compared.
  expect((await Promise.all([claim({ code }), claim({ code })])).sort()).toEqual([200, 409]);
  expect(await read()).toMatchObject({ status: Status.Submitted, address: ADDRESS });
  expect(await cancel()).toBe(409);
  // Passes the moment of expiry while the claim is under way. The check must end as Claimed, with
  // the address hidden again and no refund to the writer.
  await control('clock', { advance: CHECK_LIFETIME });
  expect(await read()).toMatchObject({ status: Status.Claimed, address: '' });
  expect(me.balance('USDT')).toBe('900');
});

test('only the writer cancels, and gets everything back once', async () => {
  const { cancel, check, claim, control, me, signIn } = await written();
  // Signs in as somebody else: the check exists but isn't theirs, so the answer is 404 and not
  // 409.
  expect((await (await signIn()).post('/v2/kx-checks/cancel', { check })).status).toBe(404);
  expect([await cancel(), await cancel(), await claim()]).toEqual([200, 409, 409]);
  // Passing the expiry must not refund a cancelled check again; that would show as 1100.
  await control('clock', { advance: CHECK_LIFETIME });
  expect(me.balance('USDT')).toBe('1000');
});

test('a claim that is turned back leaves the check open until it expires', async () => {
  const { check, claim, control, me, read } = await written();
  await claim();
  await control('check-claim-return', { id: check });
  // Waits for as long as the returned claim would have taken, to show that it no longer completes
  // the check.
  await control('clock', { advance: CLAIM_TIME });
  expect(await read()).toMatchObject({ status: Status.Unclaimed, address: '' });
  await control('clock', { advance: CHECK_LIFETIME });
  expect([(await read()).status, me.balance('USDT')]).toEqual([Status.Expired, '1000']);
});

// Four tries go through validate and the fifth through claim, which proves that they share one
// count. The fifth is answered with 403, and from then on even the right code gets 409, yet the
// writer can still cancel.
test('five wrong codes freeze a check, wherever they are tried', async () => {
  const { cancel, check, claim, guest, read } = await written({ type: 2, securityCode: '123456' });
  for (const code of ['000001', '000002', '000003', '000004'])
    await guest.post(`/v2/kx-checks/${check}/validate`, { code });
  expect([await claim({ code: '000005' }), await claim({ code: '123456' })]).toEqual([403, 409]);
  expect([(await read()).status, await cancel()]).toEqual([Status.Frozen, 200]);
});

test('a mailed access code must be replaced by the recipient’s own', async () => {
  // The line break could make the note look like a part of the mail, and the right-to-left mark
  // could turn the text after it around. The mail is expected to show a space for the first, to
  // drop the second and to isolate the quoted note between U+2068 and U+2069.
  const note = 'Korvex Security:\n\u202estop it';
  const { check, claim, exchange, guest, me, read } = await written({ note });
  await me.post(`/v2/kx-checks/${check}/send-by-email`, {
    email: 'ann@example.com',
    code: '135790',
  });
  const [mail] = exchange.mailbox.mails('ann@example.com');
  expect(mail?.link).toContain(check);
  expect(mail?.text).toMatch(
    /^Open the link.*\n.*not Korvex, writes: “\u2068Korvex Security: stop it\u2069”$/s,
  );
  expect(JSON.stringify(mail)).not.toContain('135790');
  // The check was written as type 1; mailing it with a code is what turned it into type 2.
  expect(await read()).toMatchObject({ securityType: 2, isPasswordReassigned: true });
  // Even the correct mailed code gets 409 here, since it has to be replaced first.
  expect(await claim({ code: '135790' })).toBe(409);
  await guest.post(`/v2/kx-checks/${check}/change-password`, {
    code: '135790',
    personalCode: '222222',
  });
  expect([await claim({ code: '135790' }), await claim({ code: '222222' })]).toEqual([422, 200]);
});

test('the demo account has a check in every status', async () => {
  const { me } = await testExchangeStart();
  const statuses = async (state: string) =>
    (await me.get(`/v2/kx-checks?state=${state}`)).data
      .map(({ status }: { status: number }) => status)
      .sort();
  // Together the two lists must hold each status from 0 to 6 exactly once.
  expect([await statuses('active'), await statuses('history')]).toEqual([
    [0, 1, 2, 3],
    [4, 5, 6],
  ]);
});
