/*
 * Pins down the edges of the offer's rules: the time left on a quote, the age at which a guest's
 * wish lapses, and the amounts that may be frozen. The times are passed in as arguments, so no
 * clock has to be faked.
 */
import { t } from '#/shared/localization/t';
import { rfqFreezeFormSchema } from './rfqFormSchemas';
import { rfqIntentIsStale, rfqTimerBucket, rfqTimerRemaining } from './rfqTimer';

test.each([
  [600, 300, 300, 'green'],
  [600, 301, 299, 'red'],
  [120, 150, 0, 'red'],
])('%i s, received %i s ago, leave %i s, in %s', (secondsRemaining, ago, left, bucket) => {
  // The quote arrives at 1,000,000 ms, which is second 1,000. In the last row 120 - 150 would be
  // -30 and is held at 0.
  const remaining = rfqTimerRemaining({ secondsRemaining }, 1_000_000, 1_000 + ago);
  expect([remaining, rfqTimerBucket(remaining)]).toEqual([left, bucket]);
});

test('a wish is stale from its sixtieth minute on, and when its time can’t be read', () => {
  // At second 3600 a wish made at 1 is 3599 seconds old and still good; one made at 0 has reached
  // the limit.
  const verdicts = [1, 0, Number.NaN].map((createdAt) => rfqIntentIsStale(createdAt, 3600));
  expect(verdicts).toEqual([false, true, true]);
});

test.each([
  ['0.00', 'validation.required', ''],
  ['abc', 'validation.required', ''],
  ['9.99', 'validation.minAmount', '10'],
  ['10', undefined, ''],
  ['500', undefined, ''],
  ['500.01', 'validation.maxAmount', '500'],
])('freezing %j: %s', (amount, key, value) => {
  const values = { amount, cryptoTicker: 'BTC', fiatTicker: 'EUR' };
  const { error } = rfqFreezeFormSchema.safeParse({ ...values, minAmount: '10', maxAmount: '500' });
  // Rows without a key expect undefined, meaning that the amount passes.
  expect(error?.issues[0]?.message).toBe(key && t(key, { ticker: 'EUR', value }));
});
