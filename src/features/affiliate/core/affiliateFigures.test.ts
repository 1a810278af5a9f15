/*
 * Checks the figures behind the affiliate screens: the split of shares, the profit estimate, the
 * terms an edit sends, the default period, and the range and labels of the value axis. Expected
 * values are written out as exact strings or local dates, so a rounding error or a shift of a day
 * fails the test.
 */
import { themeLight } from '#/shared/designSystem';
import { statisticsChartData } from './affiliateChartData';
import { getDefaultYAxis } from './affiliateChartOptions';
import { getDefaultAffiliateMonthPeriodParams } from './affiliatePeriod';
import { affiliateProfitEstimate, campaignSplit, campaignTermsChosen } from './affiliateShares';

// Puts the real clock back, so the fixed date of the period test can't reach another test.
afterEach(() => jest.useRealTimers());

test('shares and the estimate are exact', () => {
  expect(campaignSplit({ bonus: '0.4' }, 10)).toEqual({ bonus: '0.3', discount: '0.1' });
  expect(campaignSplit({ bonus: '0.55' }, 14.5)).toEqual({ bonus: '0.405', discount: '0.145' });
  expect(campaignSplit({ bonus: '0.4' }, 0)).toEqual({ bonus: '0.4', discount: '0' });
  // 7 × 1111 = 7777, of which the fee of 0.001 is 7.777 and 60% of that 4.6662. The empty field
  // counts as 0.
  expect([affiliateProfitEstimate('7', '1111'), affiliateProfitEstimate('', '5')]).toEqual([
    '4.6662',
    '0',
  ]);
});

test('an edit leaves terms alone that nobody told and the user hasn’t chosen', () => {
  const shown = { ...campaignSplit({ bonus: '0.4' }, 10), isAnonymous: false, name: 'Mail' };
  const terms = { ...shown, duration: '1Y', name: 'Letters' } as const;
  const chosen = (told: object) => campaignTermsChosen(terms, told, { ...shown, duration: '3M' });
  // The name is in because it was told, the duration because 1Y differs from the 3M shown. The
  // shares and isAnonymous are neither told nor changed, so they stay out.
  expect(chosen({ name: 'Mail' })).toEqual({ duration: '1Y', name: 'Letters' });
  expect(chosen({ ...shown, duration: '3M' })).toEqual(terms);
});

test('the default period is whole local days, with today', () => {
  // Months count from 0, so this is 31 March at 15:00. Thirty days back is 1 March, and day 32
  // rolls over into 1 April.
  jest.useFakeTimers({ now: new Date(2026, 2, 31, 15) });
  expect(getDefaultAffiliateMonthPeriodParams()).toEqual({
    from: new Date(2026, 2, 1),
    to: new Date(2026, 3, 1),
  });
});

// The peak of 0 matters too: an interval of 0 would make the quotient NaN, which fails both
// bounds.
test.each([0, 1, 7, 83, 412_000])('the value axis has room for a peak of %d', (peak) => {
  const point = { earn: String(peak), timestamp: 0, tradingUsers: 0, tradingVolume: '0' };
  const { yInterval, yMax } = statisticsChartData([point], 'earn', { width: 300, height: 200 });
  expect(yMax).toBeGreaterThanOrEqual(peak);
  expect(yMax / yInterval).toBeGreaterThanOrEqual(4);
  expect(yMax / yInterval).toBeLessThanOrEqual(8);
});

test('every second tick is labelled; a count has no fractions, and hidden balances no digits', () => {
  // `map` hands the formatter value and index, just as the axis does, so 2 and 2.5 stand on the
  // odd ticks.
  const labelsOf = (options: { isBalanceHidden: boolean; isIntegers?: boolean }) =>
    [1, 2, 2.2, 2.5].map(
      getDefaultYAxis({ ...options, theme: themeLight })[0]!.axisLabel.formatter,
    );
  expect(labelsOf({ isBalanceHidden: false })).toEqual(['', '2', '', '2.5']);
  expect(labelsOf({ isBalanceHidden: false, isIntegers: true })).toEqual(['', '2', '', '']);
  expect(labelsOf({ isBalanceHidden: true }).join('')).toMatch(/^\D+$/);
});
