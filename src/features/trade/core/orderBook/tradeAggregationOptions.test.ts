/*
 * Pins the price steps offered for grouping an order book and the step of the depth chart, both
 * derived from the tick size.
 */
import { tradeAggregationOptions } from './tradeAggregationOptions';
import { tradeDepthChartAggregation } from './tradeDepthChartAggregation';

// A futures price is halved first: 150 becomes 75, whose magnitude of 1 ends the list at 10.
test.each([
  ['0.01', '60000', false, '0.01 0.1 1 10 50 100'],
  ['0.1', '60000', true, '0.1 1 10 50 100'],
  ['0.0001', '0.5', false, '0.0001 0.001 0.01'],
  ['0.001', '5', false, '0.001 0.01 0.1 1'],
  ['0.01', '150', true, '0.01 0.1 1 10'],
  ['1', '3000', false, '1 10 50 100'],
  ['0.01', '0', false, '0.01 0.1 1'],
])('a tick of %s at the price %s (futures: %s) gives %s', (tickSize, price, isFutures, labels) => {
  const options = tradeAggregationOptions({ isFutures, moneyPrecision: 8, tickSize }, price);
  expect(options.map(({ label }) => label).join(' ')).toBe(labels);
  expect(options.map(({ key }) => key)).toEqual(['0', ...labels.split(' ').slice(1)]);
});

// The step is the next power of ten above the tick, even if the tick is one itself: 10 gives 100.
test.each([
  ['0.01', '0.1'],
  ['0.25', '1'],
  ['5', '10'],
  ['10', '100'],
  ['0.00001', '0.0001'],
])('the depth chart of a market with the tick %s has the step %s', (tickSize, step) => {
  expect(tradeDepthChartAggregation({ tickSize })).toBe(step);
});
