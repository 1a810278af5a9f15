/*
 * Checks offers and what an order takes from them, with 5 offered at 10 and 5 at 20. An amount of
 * 7.5 takes 5 for 50 and 2.5 for another 50, so it meets the sum of 100 exactly.
 */
import type { TradeOrder } from '../order/TradeOrder';
import { Side } from '../Side';
import type { TradeDepthLevel } from './TradeDepthBook';
import { tradeOffersMake, tradeOffersTake } from './tradeOffers';

const rows: TradeDepthLevel[] = [
  ['10.0', '5'],
  ['20.0', '5'],
];
const own = (price: string, left: string) => ({ left, price }) as TradeOrder;

test.each([
  ['an amount', { amount: '7.5' }, '7.5 for 100'],
  ['more than there is', { amount: '99' }, '10 for 150'],
  ['a sum', { total: '100' }, '7.5 for 100'],
  ['up to a price', { amount: '7.5', price: '19.99' }, '5 for 50'],
  ['at the price of an offer', { amount: '7.5', price: '20' }, '7.5 for 100'],
  ['below all offers', { amount: '7.5', price: '9' }, '0 for 0'],
])('a purchase of %s is met by the offers of now', (_name, size, met) => {
  const offers = tradeOffersMake(rows, { limit: 50, own: [] });
  const { amount, total } = tradeOffersTake(offers, { side: Side.Buy, ...size });
  expect(`${amount} for ${total}`).toBe(met);
});

test('a sale goes down the bids to its price', () => {
  // Bids come best first: 5 are sold at 20, then 10 is below the limit of 15.
  const bids = tradeOffersMake([...rows].reverse(), { limit: 50, own: [] });
  const { amount } = tradeOffersTake(bids, { amount: 9, price: 15, side: Side.Sell });
  expect(amount.toString()).toBe('5');
});

test('own orders are no offers, and a list that was cut goes on', () => {
  // Own orders empty the row at 10 and leave 4 at 20. Two rows reach the limit, so 20 goes on
  // endlessly: 9 × 20 = 180.
  const offers = tradeOffersMake(rows, { limit: 2, own: [own('10', '5'), own('20', '1')] });
  expect(offers[0]).toEqual(['20.0', '4']);
  expect(tradeOffersTake(offers, { amount: 9, side: Side.Buy }).total.toString()).toBe('180');
});
