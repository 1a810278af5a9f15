/*
 * Checks the amount rules for opening a plan, the interest and band shares that are worked out
 * locally, and where the end of the fee falls among the payout steps. Both schema tables share one
 * plan of 0.2 to 0.3 BTC. A row names the message it expects, so it also fails when another rule
 * answers first.
 */
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { earnFixedSchedulePeriodicSteps } from '../utils/earnFixedSchedule';
import {
  earnBandProfitBreakdown,
  earnFixedInterest,
  fixedSchema,
  flexSchema,
} from './earnOpenRules';

const plan = { maxInvestment: '0.3', minInvestment: '0.2', ticker: 'BTC' };
/**
 * Called only inside a test, so the text is looked up then and not while the tables are built.
 */
const tooLittle = () => t('validation.minAmount', { ticker: 'BTC', value: '0.2' });
const tooMuch = () => t('validation.maxAmount', { ticker: 'BTC', value: '0.3' });
const short = () => t('validation.notEnoughBalance');
const fine = () => undefined;

// As plain numbers 0.30000000000000001 and 0.3 are equal, so these rows fail if the comparison
// ever leaves Decimal.
test.each([
  ['0.2', '0.2', fine],
  ['0.3', undefined, fine],
  ['0.1', '0', tooLittle],
  ['0.30000000000000001', '1', tooMuch],
  ['0.25', '0.24999999999999999', short],
])('a fixed plan is given %s of a balance of %s', (amount, available, problem) => {
  expect(fixedSchema({ amount, available, plan })).toBe(problem());
});

// The bounds apply to 0.1 plus the amount: 0.1 reaches the minimum and 0.2 the maximum, which
// plain numbers would overshoot.
test.each([
  ['0.1', '0.1', fine],
  ['0.2', '0.2', fine],
  ['0.09', '1', tooLittle],
  ['0.21', '1', tooMuch],
  ['0.2', '0.19', short],
])('a flexible position of 0.1 is given %s of a balance of %s', (amount, available, problem) => {
  expect(flexSchema({ amount, available, plan: { ...plan, amount: '0.1' } })).toBe(problem());
});

// 1000 × 0.73 × 5 / 365 is 10. The blend of 0.365 wins over the plan's rate and halves that.
test.each([
  ['the plan’s rate', '0.73', null, '10'],
  ['the blend of its bands', '0.73', '0.365', '5'],
  ['an unknown rate', undefined, null, undefined],
])('where no interest is named, it is worked out from %s', (_, rate, blendedApr, interest) => {
  const plan = { period: 5 * 24 * 60, rate: rate as string };
  expect(earnFixedInterest('1000', plan, { blendedApr, rateBands: [] })).toBe(interest);
});

test('the shares of the bands add up exactly, and an empty band has none', () => {
  const bands = [
    { allocatedAmount: '1000', percent: '5' },
    { allocatedAmount: '1000', percent: '10' },
    { allocatedAmount: '', percent: '7' },
  ];
  const shares = (decimals?: number) =>
    earnBandProfitBreakdown(bands, '10', decimals).map(({ profit }) => profit);
  // The weights are 5000 and 10000, so the exact shares never end; the last band takes the
  // remainder.
  expect(Decimal.sum(...shares()).toFixed()).toBe('10');
  expect(shares(8)).toEqual(['3.33333333', '6.66666667']);
  expect(earnBandProfitBreakdown(bands.slice(2), '10')).toEqual([]);
});

test.each([
  [null, -1],
  [99, 1],
  [100, 2],
  [201, 3],
])('a fee that ends at %s is step %s of payouts at 100 and 200', (feeEndsAt, place) => {
  // The payouts fall at 100 and 200. A fee that ends at 100 comes after the payout of that moment.
  const payouts = [1, 2].map((number) => ({ amount: '1', number, scheduledAt: number * 100 }));
  const steps = earnFixedSchedulePeriodicSteps(t, { feeEndsAt, payouts, payoutsCount: 2 });
  expect(steps.findIndex(({ title }) => title === t('earn.periodic.schedule.feeEnds'))).toBe(place);
});
