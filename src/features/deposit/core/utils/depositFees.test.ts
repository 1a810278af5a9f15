/*
 * Works the fee arithmetic both ways, from the wanted amount to the charge and from the charge to
 * the credit, then the fee's wording and the limits. Amounts stay decimal strings throughout, so
 * results are compared as exact text.
 */
import type { DepositProvider } from '../depositSettings';
import {
  depositAmountCredited,
  depositAmountExpected,
  depositAmountToSend,
  depositLimitBroken,
  getFee,
} from './depositFees';

type Terms = Omit<DepositProvider, 'priority'>;

/**
 * The second terms become a further schedule, nested as a provider of its own under `additional`.
 */
const provider = (terms: Terms, schedule?: Terms): DepositProvider => ({
  priority: 0,
  ...terms,
  options: schedule && { additional: { other: provider(schedule) } },
});
const DEAR = {
  fixedFee: '1',
  flexPercent: '2',
  flexMinFee: '0.5',
  flexMaxFee: '5',
  minAmount: '20',
};

// By DEAR, 101 / 0.98 is 103.061…, charged as 103.07; a further schedule wins only if it costs
// more, as with its minimum of 110. On a tie the first stays, hence "20" and not "20.00".
it.each([
  ['100', provider(DEAR, { flexPercent: '1.5', minAmount: '110' }), '110'],
  ['100', provider(DEAR, { flexPercent: '1.5' }), '103.07'],
  ['200', provider({ fixedFee: '0.3', flexPercent: '3', flexMaxFee: '4' }), '204.3'],
  ['', provider(DEAR, { minAmount: '20.00' }), '20'],
])('charges enough for "%s" to arrive by the dearest schedule', (amount, terms, charged) => {
  expect(depositAmountToSend(amount, terms, 2)).toBe(charged);
});

// For 20, 2% is 0.4, raised to the minimum of 1; with the fixed 0.5 that leaves 18.5.
it('credits what is left after the fee, and never less than nothing', () => {
  const terms = provider({ flexPercent: '2', flexMinFee: '1', fixedFee: '0.5' });
  const credited = ['100', '20', '1'].map((amount) => depositAmountCredited(amount, terms).amount);
  expect(credited).toEqual(['97.5', '18.5', '0']);
});

// A single further schedule replaces the provider's own 1%, so 3% leaves 97; with two of them
// nothing is expected.
it('expects an amount only where one schedule alone can apply', () => {
  const schedule = provider({ flexPercent: '3' });
  const additional = { business: provider({ flexPercent: '4' }), personal: schedule };
  const both = { ...provider({ flexPercent: '1' }), options: { additional } };
  const expected = [
    schedule,
    provider({ flexPercent: '1' }, { flexPercent: '3' }),
    both,
    undefined,
  ];
  expect(expected.map((each) => depositAmountExpected('100', each).amount)).toEqual([
    '97',
    '97',
    undefined,
    undefined,
  ]);
});

// "0" is a non-empty string and so counts as a told fixed fee, unlike "" or null.
it('names the fee', () => {
  expect([
    getFee('1', '2', 'EUR'),
    getFee('0', null, 'EUR'),
    getFee('', '1.5', 'EUR'),
    getFee(null, null, 'EUR'),
  ]).toEqual(['1 EUR + 2%', '0 EUR', '1.5%', '0%']);
});

// Both limits are themselves allowed. As a plain number the last amount would round to 1000 and
// pass.
it.each([
  ['9.99', 'validation.minAmount'],
  ['10', undefined],
  ['1000', undefined],
  ['1000.00000000000000001', 'validation.maxAmount'],
])('holds %s against the limits to the last digit', (amount, key) => {
  expect(depositLimitBroken(amount, { minAmount: '10', maxAmount: '1000.00' })?.key).toBe(key);
});
