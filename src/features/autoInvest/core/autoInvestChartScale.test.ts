/*
 * Checks with worked numbers that prices keep clear of the plot's edges and that two close labels
 * are moved apart.
 */
import { chartLabelPlaces, chartScaleMake } from './autoInvestChartScale';

test.each([[[97_250]], [[0.0000177, 0.0000177]], [[90_000, 91_000, 120_000]]])(
  'the prices %j lie inside the plot',
  (prices) => {
    const { placeOf } = chartScaleMake(prices, 200);
    for (const price of prices) {
      // The bounds 8 and 192 leave half a label's height at both ends of a plot 200 high, so a
      // label centred on its line fits inside.
      expect(placeOf(price)).toBeGreaterThan(8);
      expect(placeOf(price)).toBeLessThan(192);
    }
  },
);

test('labels that would overlap step apart, in the order of their lines', () => {
  // The middle is 102 and the labels need 16 between them, so they go to 102 + 8 and 102 - 8, and
  // the lower line keeps the lower label.
  expect(chartLabelPlaces([104, 100])).toEqual([110, 94]);
  expect(chartLabelPlaces([100, 100])).toEqual([92, 108]);
  expect(chartLabelPlaces([100, 130])).toEqual([100, 130]);
});
