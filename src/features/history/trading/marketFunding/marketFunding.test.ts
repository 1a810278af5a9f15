/*
 * Checks the funding helpers and the chart data built on them, using made-up fundings at an even
 * distance. The cases go from the period and yearly rate of a single funding, through the scale of
 * the rate axis, to the window, labels, hover and dots of a whole chart. Rates that don't parse
 * are included, since the helpers answer them with a fallback and do not throw.
 */
import { DURATION_DAY, DURATION_HOUR } from '#/shared/time/duration';
import {
  historyFundingChartDataMake,
  historyFundingChartDotsAreShown,
  historyFundingChartHover,
  historyFundingChartTimeTicks,
} from './fundingChart';
import { historyFundingAnnualizedRate, historyFundingPeriod } from './marketFunding';

// Some cases below pass invalid fundings on purpose, which the helpers report through this module.
jest.mock('#/shared/capture/core/captureRuntime');

const START = new Date(2026, 2, 2).getTime();
/** One every `hours`, the newest first. */
const fundings = (rates: string[], hours = 8) =>
  rates.map((fundingRate, index) => ({
    fundingRate,
    fundingTime: START + (rates.length - 1 - index) * hours * DURATION_HOUR,
  }));

test('a rate held since the funding before, and a year has so many of its periods', () => {
  const [newer, older] = fundings(['0.0001', '0.0002']);
  expect(historyFundingPeriod(newer!, older, undefined)).toBe(8 * DURATION_HOUR);
  expect(historyFundingPeriod(older!, undefined, newer)).toBe(8 * DURATION_HOUR);
  // The same funding on both sides gives a period of zero, which is rejected; the next line has no
  // neighbour at all.
  expect(historyFundingPeriod(newer!, newer, undefined)).toBeUndefined();
  expect(historyFundingPeriod(newer!, undefined, undefined)).toBeUndefined();
  // Eight hours fit 1095 times into 365 days, and 1095 × 0.0001 is 0.1095.
  expect(historyFundingAnnualizedRate('0.0001', 8 * DURATION_HOUR)?.toFixed()).toBe('0.1095');
  expect(historyFundingAnnualizedRate('?', 8 * DURATION_HOUR)).toBeUndefined();
});

test.each([
  [['0.0001', '-0.00002'], 0.00015, 0.00005],
  [['0', '0'], 0.0001, 0.00005],
  [['-0.00375'], 0.006, 0.003],
  [['?'], 0.0001, 0.00005],
])('the axis for %j reaches %d in steps of %d', (rates, max, interval) => {
  expect(historyFundingChartDataMake(fundings(rates))).toMatchObject({
    rateAxisInterval: interval,
    rateAxisMax: max,
    rateAxisMin: -max,
  });
});

test('the chart covers seven days, is labelled at most five times and finds the nearest point', () => {
  // Sixty fundings at eight hours reach back 472 hours, of which the window keeps 168: 168 / 8 + 1
  // = 22 points, as both ends count.
  const data = historyFundingChartDataMake(fundings(Array(60).fill('0.0001')))!;
  expect(data.points).toHaveLength(22);
  expect(data.timeMax - data.timeMin).toBe(7 * DURATION_DAY);
  const ticks = historyFundingChartTimeTicks(data);
  expect(ticks.map((tick) => (tick - data.timeMin) / DURATION_HOUR)).toEqual([0, 42, 84, 126, 168]);
  // Four hours lies exactly midway between the first two points, so this settles the tie.
  expect(historyFundingChartHover(data, data.timeMin + 4 * DURATION_HOUR)).toBe(data.points[0]);
  expect(historyFundingChartHover(data, Number.NaN)).toBeUndefined();
  // Hourly fundings keep 43 points well inside the seven days, so the window drops none and only
  // the dot limit is tested.
  const dense = (count: number) =>
    historyFundingChartDataMake(fundings(Array(count).fill('0'), 1))!;
  expect([42, 43].map((count) => historyFundingChartDotsAreShown(dense(count)))).toEqual([
    true,
    false,
  ]);
});
