/*
 * Pins down the edges of the rules for closing early, for reward currencies and for the list of
 * accruals. Moments are passed in as milliseconds from an opening at 0, so no test depends on the
 * clock.
 */
import { formatNumberOrLessThan } from '../utils/earnFormat';
import { earnAccrualList } from './earnAccrualList';
import { earnFixedCanClose, earnFixedEarlyInterest } from './earnFixedDates';
import { earnRewardCurrencyForPlan, earnRewardCurrencyIsWithinLimits } from './earnRewardCurrency';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

// The period is in minutes: 60 less five leaves 55, which itself still counts, while one second
// later doesn't.
test('a plan can be closed until five minutes before its end', () => {
  const moments = [55 * MINUTE, 55 * MINUTE + 1000, 61 * MINUTE];
  expect(moments.map((now) => earnFixedCanClose({ openedAt: 0, period: 60 }, now))).toEqual([
    true,
    false,
    false,
  ]);
});

// A threshold is reached at its exact millisecond. Interest isn't added up: day 60 pays 9, not 2 +
// 9.
test('every checkpoint counts from the opening, and the last one reached pays', () => {
  const earlyClosureCheckpoints = [
    { number: 1, daysThreshold: 30, percent: '3', interestAmount: '2' },
    { number: 2, daysThreshold: 60, percent: '6', interestAmount: '9' },
  ];
  const at = (now: number) => earnFixedEarlyInterest({ earlyClosureCheckpoints, openedAt: 0 }, now);
  expect([30 * DAY - 1, 30 * DAY, 59 * DAY, 60 * DAY].map(at)).toEqual(['0', '2', '2', '9']);
});

// Both limits are inclusive: 100 × 0.5 is 50 and 3 × 0.1 is 0.3. A rate of 0 or an empty amount
// passes unchecked.
test.each([
  ['100', 0.5, true],
  ['100.00000001', 0.5, false],
  ['3', 0.1, true],
  ['2.99999999', 0.1, false],
  ['1000', 0, true],
  ['', 0.5, true],
])('interest of %p at the rate %p lies within the limits: %p', (amount, rate, isWithin) => {
  const limits = { ticker: 'USDT', minAmount: '0.3', maxAmount: '50' };
  expect(earnRewardCurrencyIsWithinLimits(amount, rate, limits)).toBe(isWithin);
});

test('a plan pays in the chosen currency, else its default, else its own', () => {
  const settings = [
    { planId: 'a', defaultCurrencyTicker: 'USDC', rewardCurrencyTicker: 'BTC', editable: false },
    { planId: 'b', defaultCurrencyTicker: 'USDC' },
  ];
  expect(['a', 'b', 'c'].map((id) => earnRewardCurrencyForPlan(settings, id, 'ETH'))).toEqual([
    { defaultTicker: 'USDC', isEditable: false, ticker: 'BTC' },
    { defaultTicker: 'USDC', isEditable: true, ticker: 'USDC' },
    { defaultTicker: 'ETH', isEditable: true, ticker: 'ETH' },
  ]);
});

test('each run of one day gets a separator, and a tiny accrual never reads as nothing', () => {
  const row = (day: number, hour: number, amount: string) => {
    // Local time, in seconds; month 2 is March.
    const date = new Date(2025, 2, day, hour).getTime() / 1000;
    return { amount, currency: 'ETH', date, rate: '0.05' };
  };
  // Two rows of 2 March and one of 1 March make two separators. A true zero reads as 0, while
  // 0.000000001 is shown as below the smallest step.
  const items = earnAccrualList([row(2, 1, '1.5'), row(2, 0, '0.000'), row(1, 23, '0.000000001')]);
  expect(
    items.map((item) => ('tag' in item ? item.tag : formatNumberOrLessThan(item.amount))),
  ).toEqual(['date', '1.5', '0', 'date', '<0.00000001']);
});
