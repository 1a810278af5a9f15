/*
 * Checks that several start times become repeated, percent-encoded `from[]` pairs.
 */
import { getAnalyticsTotalPnl } from './analyticsContracts';

test('each time that a profit is asked for stands in the query', () => {
  expect(getAnalyticsTotalPnl({ from: [1, 2], type: 'total' }).path).toBe(
    '/total-pnl?from%5B%5D=1&from%5B%5D=2&type=total',
  );
});
