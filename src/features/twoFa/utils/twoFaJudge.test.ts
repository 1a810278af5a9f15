/*
 * Checks which errors of the first, proofless sending let `twoFaJudge` go on to ask for a code,
 * and how often the operation is sent in each case.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import type { TwoFaPayload } from '../core/TwoFaPayload';
import { twoFaJudge } from './twoFaJudge';

const refusal = (...fields: string[]) =>
  new HttpError({
    tag: 'api',
    status: 422,
    errors: Object.fromEntries(fields.map((field) => [field, ['No']])),
  });

// A refusal of `totp` alone leads to a second sending. With `address` and `passkey` refused
// together, one field is no proof, so asking for a code would not help and the error is passed on.
test.each([
  {
    exchange: 'wants a code',
    first: refusal('totp'),
    outcome: 'done',
    sent: [undefined, '123456'],
  },
  {
    exchange: 'refuses the address',
    first: refusal('address', 'passkey'),
    outcome: 'failed',
    sent: [undefined],
  },
  {
    exchange: 'has perhaps done it',
    first: new HttpError({ tag: 'fetch', error: null }),
    outcome: 'failed',
    sent: [undefined],
  },
  { exchange: 'wants none', outcome: 'done', sent: [undefined] },
])('an exchange that $exchange gets the operation $sent.length times', async (each) => {
  const sent: unknown[] = [];
  const operation = async ({ totp }: TwoFaPayload) => {
    sent.push(totp);
    // Fails only without a code, so a second sending succeeds.
    if (!totp && each.first) throw each.first;
    return 'done';
  };
  const judged = twoFaJudge(operation, (perform) =>
    perform({ kind: 'totp', totp: '123456' } as never),
  );
  expect(await judged.catch(() => 'failed')).toBe(each.outcome);
  expect(sent).toEqual(each.sent);
});
