/*
 * Checks that an order's partner is the nearest id among the orders that fit, since time and
 * market are equal throughout.
 */
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderPartner } from './useTradeOrderPartner';

const guard = (id: number, tpsl: 'sl' | 'tp') => ({ id: String(id), tpsl, isOco: false });
const leg = (id: number) => ({ id: String(id), isOco: true });
// All were made in the same moment, the pairs one after the other.
const orders = [
  ...[guard(1, 'tp'), guard(2, 'sl'), guard(4, 'tp'), guard(5, 'sl')],
  ...[leg(7), leg(8), leg(10), leg(11), { id: '13', isOco: false }],
].map((order) => ({ ...order, ctime: 100, market: 'BTC_PERP' }) as TradeOrder);

test.each([
  ['1', '2'],
  ['5', '4'],
  ['8', '7'],
  ['10', '11'],
  ['13', undefined],
])('with order %s goes %s', (id, partner) => {
  // For 5 both 1 and 4 are of the opposite kind; 4 wins with distance 1 against 4.
  const order = orders.find((each) => each.id === id)!;
  expect(tradeOrderPartner(order, orders)?.id).toBe(partner);
});
