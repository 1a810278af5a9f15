/*
 * Checks how grid orders are paired into rows and how the buying share is weighed.
 */
import { botGridBidPercent, botGridRows } from './botOpenOrders';

const buy = { type: 'grid', price: '50', amount: '2' } as const;
const sell = { type: 'grid', price: '150', amount: '2' } as const;
const stopLoss = { type: 'sl', price: '40', amount: '100' } as const;

test('the longer side of a grid is listed whole', () => {
  expect(botGridRows({ bid: [buy, stopLoss] })).toEqual([{ bid: buy }, { bid: stopLoss }]);
});

// The bid is worth 50 × 2 = 100 and the ask 150 × 2 = 300, so 100 of 400 gives 25. Counted in, the
// stop loss would add 4000 to the bids.
test('the ratio weighs grid orders by their worth, and no stop loss', () => {
  expect(botGridBidPercent({ ask: [sell], bid: [buy, stopLoss] })).toBe(25);
  expect(botGridBidPercent({ bid: [stopLoss] })).toBeUndefined();
});
