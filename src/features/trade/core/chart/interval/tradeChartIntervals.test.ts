/*
 * Checks the interval lists, the turning of quick intervals, and the two conversions that the
 * chart's candles and price steps rest on.
 */
import { tradeChartIntervals, tradeQuickIntervalsTurn } from './tradeChartIntervals';
import { tradeChartPriceMinMove, tradeChartResolutionToSeconds } from './tradeChartResolution';

test.each([
  ['BTC_PERP', ['1S', '10S', '30S', '1']],
  ['ETH_USDT', ['10S', '30S', '1', '5']],
  ['SOL_PERP', ['1', '5', '15', '30']],
])('the intervals of %s begin with %j', (market, first) => {
  expect(tradeChartIntervals(market).slice(0, 4)).toEqual(first);
});

// The refusals in turn: a fifth interval, removing the last one, and seconds, which can't be quick
// intervals and so change nothing.
test.each([
  [['15', '1h', '1D'], '5', ['5', '15', '1h', '1D']],
  [['15', '1h', '1D'], '1h', ['15', '1D']],
  [['15', '1h', '4h', '1D'], '5', undefined],
  [['15'], '15', undefined],
  [['15'], '30S', undefined],
])('of the quick intervals %j, "%s" makes %j', (quick, interval, turned) => {
  expect(tradeQuickIntervalsTurn(quick, interval)).toEqual(turned);
});

// Units are capital letters, so '1h' is read as minutes and gives NaN, which `toBe` does match
// with NaN.
test.each([
  ['30S', 30],
  ['15', 900],
  ['240', 14_400],
  ['3D', 259_200],
  ['1W', 604_800],
  ['1h', Number.NaN],
])('a candle of "%s" lasts %s seconds', (resolution, seconds) => {
  expect(tradeChartResolutionToSeconds(resolution)).toBe(seconds);
});

// A tick size of zero or none falls back to a step of one.
test.each([
  ['0.05', 5],
  ['0.01', 1],
  ['0', 1],
  [undefined, 1],
])('with ticks of %s prices move by %s hundredths', (tickSize, move) => {
  expect(tradeChartPriceMinMove({ tickSize: tickSize as string }, 100)).toBe(move);
});
