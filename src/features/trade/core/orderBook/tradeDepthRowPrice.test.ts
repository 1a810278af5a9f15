/*
 * Checks that buy prices round down and sell prices up to the step: 3844.26 at step 50 gives 3800
 * or 3850.
 */
import { Side } from '../Side';
import { tradeDepthRowPrice } from './tradeDepthRowPrice';

test.each([
  ['3844.26', Side.Buy, '0.01', 3844.26],
  ['3844.26', Side.Buy, '50', 3800],
  ['3844.26', Side.Sell, '50', 3850],
  ['0.000055564', Side.Sell, '0.00000001', 0.00005557],
])('an order at %s of side %s stands in a book of step %s at %s', (price, side, step, row) => {
  expect(tradeDepthRowPrice(price, side, step)).toBe(row);
});
