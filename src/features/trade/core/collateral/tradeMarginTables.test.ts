/*
 * Checks the tables behind the margin chart, the bracket cards and the collateral weights with one
 * small set of brackets. Brackets pass through the tier maker into chart data, and the tests then
 * read axes, points and margins off the result. Expected margins add up from tier to tier, so a
 * change to one bracket of the fixture shifts the figures of those above it.
 */
import type { TradeBrackets } from './tradeBrackets';
import {
  tradeCollateralWeightIsUnlimited,
  tradeCollateralWeightSort,
} from './tradeCollateralWeights';
import { tradeMarginChartDataMake, tradeMarginChartHover } from './tradeMarginChart';
import {
  tradeBracketsEntries,
  tradeCollateralBracketsMmrFormat,
  tradeCollateralBracketsTiersMake,
  tradeMarginChartMmr,
  tradeMarginChartTiersMake,
} from './tradeMarginTiers';

/**
 * One bracket is given as strings, so numbers and decimal strings both go through the same sums.
 */
const BRACKETS: TradeBrackets = {
  brackets: { 5: [50_000, 200_000], 10: ['10000', '50000'], 20: [0, 10_000] },
  mmrs: { 5: [2, 5], 10: ['1', '2'], 20: [0.5, 1] },
};
const chartOf = (brackets: TradeBrackets, leverage: number) =>
  tradeMarginChartDataMake(tradeMarginChartTiersMake(brackets, leverage))!;

test('the chart spans the brackets on logarithmic axes', () => {
  const chart = chartOf(BRACKETS, 20);
  expect(chart).toMatchObject({
    window: { min: 100, max: 200_000, axisMax: expect.closeTo(292_470, -1) },
    leverageTicks: [5, 10, 20],
    leverageAxisMax: expect.closeTo(23.62),
    mmrAxisMin: 0.01,
    notionalTicks: [100, 1000, 10_000, 100_000],
  });
  // Leverage is drawn as steps: 10,000 and 50,000 appear twice, once with the leverage below and
  // once with the one above.
  expect(chart.leveragePoints.join(' ')).toBe('100,20 10000,20 10000,10 50000,10 50000,5 200000,5');
  expect(chart.mmrPoints).toContainEqual([50_000, 0.02]);
  expect([chart.mmrPoints[0], chart.mmrPoints.at(-1)]).toEqual([
    [1000, 0.01],
    [200_000, 0.05],
  ]);
  expect(chartOf(BRACKETS, 5).leverageAxisMax).toBeCloseTo(5.6);
  // No bracket allows 3x or less, so there are no tiers and no chart; the assertion in chartOf
  // only quiets the type.
  expect(chartOf(BRACKETS, 3)).toBeUndefined();
});

// For 30,000 the initial margin is 10,000 / 20 + 20,000 / 10 = 2,500. Maintenance is 100 at 10,000
// and 1,000 at 50,000, so halfway it is 550.
test.each([
  [30_400, 30_000, 10, '2500', '550'],
  [10_000, 10_000, 20, '500', '100'],
  [150, 1000, 20, '50', '10'],
  [9e9, 200_000, 5, '34500', '10000'],
])('pointing at %d tells of a position of %d', (pointed, ...terms) => {
  const info = tradeMarginChartHover(chartOf(BRACKETS, 20), pointed)!;
  const margins = [info.initialMargin, info.maintenanceMargin].map(String);
  expect([info.notional, info.leverage, ...margins]).toEqual(terms);
});

test('a rate that would fall stays flat, and brackets that can’t be read are left out', () => {
  // 0.4% at 50,000 would be below the 1% reached at 10,000 (100 / 10,000), so 1% is carried on.
  const falling: TradeBrackets = { ...BRACKETS, mmrs: { ...BRACKETS.mmrs, 10: [1, 0.4] } };
  expect(tradeMarginChartMmr(tradeMarginChartTiersMake(falling, 20), 50_000)).toBe(0.01);
  // Only 10x survives: its unreadable rate is the one at the minimum, which isn't required. Among
  // the others, 1x has no rates, 2x has no width and 50x is over the limit.
  const broken: TradeBrackets = {
    brackets: { 0: [0, 1], 1: [0, 1], 2: [5, 5], 3: ['', 9], 5: [0, 9], 10: [0, 9], 50: [0, 9] },
    mmrs: { 0: [1, 1], 2: [1, 1], 3: [1, 1], 5: [1, 'x'], 10: ['x', 1], 50: [1, 1] },
  };
  expect(tradeBracketsEntries(broken, 20)).toMatchObject([{ leverage: 10 }]);
});

test.each([
  [20, ['1%', '1-2%', '2-5%']],
  [10, ['2%', '2-5%']],
])('at %dx the cards show the rates %j', (leverage, rates) => {
  // The bracket at exactly the chosen leverage loses its lower rate, which is why 10x reads 1-2%
  // in the first case and 2% in the second.
  const tiers = tradeCollateralBracketsTiersMake(BRACKETS, leverage);
  expect(tiers.map(tradeCollateralBracketsMmrFormat)).toEqual(rates);
});

test('weights are ordered by value, then by name; only a limit of zero is none', () => {
  const assets = [
    { name: 'XRP', weight: '', maxCollateralBalance: '' },
    { name: 'ETH', weight: '0.90', maxCollateralBalance: '0.00000001' },
    { name: 'BTC', weight: '0.9', maxCollateralBalance: '0e-8' },
    { name: 'USDT', weight: '1', maxCollateralBalance: '0.0' },
  ];
  // 0.90 and 0.9 are equal as numbers, so the name puts BTC before ETH. 0.0 and 0e-8 both count as
  // zero, while 0.00000001 is a real limit.
  const sorted = tradeCollateralWeightSort(assets);
  expect(sorted.map(({ name }) => name)).toEqual(['USDT', 'BTC', 'ETH', 'XRP']);
  expect(sorted.map(tradeCollateralWeightIsUnlimited)).toEqual([true, true, false, false]);
});
