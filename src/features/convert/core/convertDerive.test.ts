/*
 * Pins down the arithmetic of the convert form with one pair, SOL to AVAX, and one set of rates.
 * The cases follow a typed amount to the other side, to its worth in USDT, into a request and
 * against the limits, then through a change of the pair. The functions are pure, so the tests
 * share nothing but these constants and may run in any order.
 */
import { Decimal } from '#/shared/other/decimal';
import type { ConvertRates } from './api/convertRates';
import {
  type ConvertFormValues,
  convertAmountWith,
  convertDepositAmountGuess,
  convertLimitsFollow,
  convertMax,
  convertPairWith,
  convertRatesShouldShowEquivalent,
  deriveAmount,
  deriveErrors,
  deriveEstimateParams,
} from './convertDerive';

/**
 * The rates disagree slightly on purpose of telling them apart: 150 / 49 isn't quite 3, so a
 * result shows which one was used. `maxReceive` is `maxGive` times `price`.
 */
const rates: ConvertRates = {
  price: '3',
  usdtPrice: { from: '150', to: '49' },
  maxGive: '10',
  maxReceive: '30',
};
const pair = { from: 'SOL', to: 'AVAX' };

// The side typed in gets its text back untouched, comma and all; the others are computed. 2 AVAX
// are worth 2 × 49 = 98, not the 100 that a detour through SOL would give. Tiny results must come
// without an exponent. Words count as zero, but an empty amount gives nothing.
test.each<[ConvertFormValues, 'from' | 'to' | 'equivalent', string | undefined]>([
  [{ amount: '0,50' }, 'from', '0,50'],
  [{ amount: '0,1' }, 'to', '0.3'],
  [{ amount: '0.00000001' }, 'to', '0.00000003'],
  [{ amount: '3', editedSide: 'to' }, 'from', '1'],
  [{ amount: '49', isEquivalent: true }, 'to', '1'],
  [{ amount: '2', editedSide: 'to' }, 'equivalent', '98'],
  [{ amount: 'abc' }, 'to', '0'],
  [{ amount: '' }, 'to', undefined],
])('%j comes to exactly this at %s: %s', (values, target, amount) => {
  expect(deriveAmount(values, target, rates)).toBe(amount);
});

// Going from `to` back to `from` divides by the price, so a zero must be caught first.
test('a rate of zero gives nothing', () => {
  const values = { amount: '1', editedSide: 'to' } as const;
  expect(deriveAmount(values, 'from', { ...rates, price: '0' })).toBeUndefined();
});

// 100 USDT / 150 is 0.666…, cut and never rounded up. 1 USDT / 150 is 0.00666…, of which two
// places leave zero, so there is no request.
test.each<[ConvertFormValues, number | undefined, string | undefined]>([
  [{ amount: '1,5' }, undefined, '1.5'],
  [{ amount: '100', isEquivalent: true }, undefined, '0.66666666'],
  [{ amount: '100', isEquivalent: true }, 2, '0.66'],
  [{ amount: '1', isEquivalent: true }, 2, undefined],
  [{ amount: '0' }, undefined, undefined],
])('of %j, with %s places, a request gets %s', (values, precision, amount) => {
  expect(deriveEstimateParams({ ...pair, ...values }, rates, precision).data?.amount).toBe(amount);
});

test.each([
  ['2.129', '10', '2.12'],
  ['12', '10', '10'],
  ['12', undefined, '12'],
  ['0.001', '10', undefined],
])('of %s, where at most %s is taken at once, %s can be given', (balance, most, max) => {
  expect(convertMax(new Decimal(balance), most, 2)).toBe(max);
});

// The total held counts, not each balance: 700 against the former 600 adds 100, 300 takes 300
// away, and 0 with 600 changes nothing. Where either reading is unknown, the limit stays as told.
test.each([
  ['money that has come', ['500', '200'], '500'],
  ['money that was spent', ['100', '200'], '100'],
  ['money that has moved to the other balance', ['0', '600'], '400'],
  ['balances that aren’t known', undefined, '400'],
])('a limit of 400, for 400 and 200 held, with %s: %s make it %s', (_, held, most) => {
  const read = { ...rates, maxGive: '400', held: ['400', '200'] };
  expect(convertLimitsFollow(read, held).maxGive).toBe(most);
  expect(convertLimitsFollow({ ...read, held: undefined }, held).maxGive).toBe('400');
});

test('a comma is valid; zero and words aren’t', () => {
  const refused = ['0,5', '0', 'abc', ''].filter((amount) => deriveErrors({ amount }));
  expect(refused).toEqual(['0', 'abc', '']);
});

// The last case lacks 36 − 30 = 6 AVAX, which is 6 / 3 = 2 SOL.
test.each<[ConvertFormValues, string]>([
  [{ amount: '4' }, '0'],
  [{ amount: '12.5' }, '2.5'],
  [{ amount: '36', editedSide: 'to', side: 'to' }, '2'],
])('%j lacks %s of the currency given', (values, lack) => {
  expect(convertDepositAmountGuess(values, rates)).toBe(lack);
});

// The worth is compared as text, so '1.0' isn't taken for USDT.
test('only USDT itself, not a coin at par, hides the equivalents', () => {
  const isShown = (from: string) =>
    convertRatesShouldShowEquivalent({ ...rates, usdtPrice: { from, to: '49' } });
  expect([isShown('1'), isShown('1.0')]).toEqual([false, true]);
});

// An amount stays while its currency stays on its side, and follows it to the other side. It is
// cleared when its currency leaves the pair, unless it is a worth in USDT.
test.each<[ConvertFormValues, from: string, to: string, ConvertFormValues]>([
  [{}, 'SOL', 'BTC', {}],
  [{}, 'BTC', 'AVAX', { amount: '' }],
  [{ isEquivalent: true }, 'BTC', 'AVAX', {}],
  [{ editedSide: 'to' }, 'BTC', 'AVAX', {}],
  [{ editedSide: 'to' }, 'SOL', 'BTC', { amount: '' }],
  [{}, 'AVAX', 'SOL', { editedSide: 'to', side: 'to' }],
])('an amount typed with %j, then %s to %s', (typed, from, to, change) => {
  expect(convertAmountWith({ ...pair, ...typed }, { from, to })).toEqual(change);
});

test('choosing the other side’s currency swaps the sides', () => {
  const swapped = { from: 'AVAX', to: 'SOL' };
  expect(convertPairWith(pair, 'from', 'AVAX')).toEqual(swapped);
  expect(convertPairWith(pair, 'to', 'SOL')).toEqual(swapped);
});
