/*
 * Checks which fields an edit sends for each order type. Every row gets the same values, so the
 * differences in the result come from the open order alone.
 */
import { tradeOrderEditSubmit } from './tradeOrderEditSubmit';

const values = { activationPrice: '9', amount: '2', price: '10', total: '20' };

test.each([
  ['limit', { type: 1 }, { amount: '2', price: '10' }],
  ['best price', { price: '0', type: 7 }, { amount: '2' }],
  ['stop-limit', { type: 3 }, { activationPrice: '9', amount: '2', price: '10' }],
  ['stop-limit, triggered', { activated: 1, type: 9 }, { amount: '2', price: '10' }],
  ['spot stop-market buy', { type: 4 }, { activationPrice: '9', total: '2' }],
  ['spot stop-market sell', { side: 1, type: 4 }, { activationPrice: '9', amount: '2' }],
  ['margin stop-market buy', { type: 10 }, { activationPrice: '9', amount: '2' }],
] as const)('%s', (_, order, change) => {
  // The row is spread last, so its fields win: the best price row turns the price '8' into '0' and
  // thereby loses its price.
  const open = { activated: 0, id: '7', marketName: 'A_B', price: '8', side: 2, ...order } as const;
  // JSON drops keys that hold undefined, so the comparison sees what a serialized body would
  // carry.
  const body = JSON.parse(JSON.stringify(tradeOrderEditSubmit(open, values)));
  expect(body).toEqual({ market: 'A_B', orderId: '7', ...change });
});
