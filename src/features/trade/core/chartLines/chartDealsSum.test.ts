/*
 * Checks how deals are picked for a candle and summed: deal times are in seconds, the candle's
 * bounds in milliseconds.
 */
import { Side } from '../Side';
import { chartDealsSum } from './chartDealsSum';

test('what a candle holds is summed by side, at its average price', () => {
  const deal = (createdAt: number, side: Side, amount: string, total: string) => ({
    ...{ amount, createdAt, side, total },
    price: '0',
  });
  // The deals at 1199 and 1500 fall outside. The two buys inside give 0.1 + 0.3 = 0.4 for 44, so
  // 110 each.
  const deals = [
    deal(1199, Side.Buy, '5', '5'),
    deal(1200, Side.Buy, '0.1', '10'),
    deal(1499, Side.Buy, '0.3', '34'),
    deal(1300, Side.Sell, '1', '99'),
    deal(1500, Side.Sell, '5', '5'),
  ];
  const sums = chartDealsSum(deals, { time: 1_200_000, end: 1_500_000 });
  expect(sums.map(({ amount, price, side }) => [side, String(amount), String(price)])).toEqual([
    [Side.Buy, '0.4', '110'],
    [Side.Sell, '1', '99'],
  ]);
});
