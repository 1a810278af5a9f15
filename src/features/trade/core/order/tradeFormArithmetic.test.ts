/*
 * Pins the conversions between an order's amount and its total, and the guess for market orders.
 * Decimal strings go in, and the fee factor depends on mode, side and post-only. Results are
 * compared as exact strings, so a change in rounding shows up at once.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { TradeFormSide } from './TradeFormSide';
import {
  tradeFormAmountGet,
  tradeFormMarketAmountGuess,
  tradeFormTotalGet,
} from './tradeFormArithmetic';

const fee = { makerFee: '0.0002', takerFee: '0.0005' };

test.each<[TradeMode, TradeFormSide, postOnly: boolean, amount: string, total: string]>([
  ['spot', 'buy', false, '0.2', '99.95'],
  ['futures', 'buy', false, '0.1999', '100'],
  ['futures', 'sell', false, '0.2001', '99.91'],
  ['futures', 'open', false, '0.2', '99.95'],
  ['margin', 'buy', true, '0.1999', '99.97'],
  ['spot', 'sell', true, '0.2', '99.95'],
])(
  '%s %s, post-only %s: 100 buys %s, and 0.1999 costs %s',
  (mode, side, postOnly, amount, total) => {
    const terms = { fee, mode, postOnly, price: '500', side };
    expect(tradeFormAmountGet({ ...terms, prec: 4, total: '100' })).toBe(amount);
    expect(tradeFormTotalGet({ ...terms, amount: '0.1999', prec: 2 })).toBe(total);
  },
);

test('without a price or an entry there is nothing to work out', () => {
  const terms = { mode: TradeMode.Futures, prec: 2, side: 'buy' as const };
  // The price is compared as a number, so "0.00" counts as zero and is never divided by.
  expect(tradeFormAmountGet({ ...terms, price: '0.00', total: '100' })).toBeUndefined();
  expect(tradeFormAmountGet({ ...terms, price: '500', total: '' })).toBeUndefined();
  expect(tradeFormTotalGet({ ...terms, amount: '', price: '500' })).toBeUndefined();
  expect(tradeFormTotalGet({ ...terms, amount: '2', price: '500' })).toBe('1000');
});

// A buy by total gives 100 / 500 * 1.001 = 0.2002; closing takes no fee.
test.each<[TradeFormSide, amount: string, isByTotal: boolean, result: string]>([
  ['buy', '100', true, '0.2002'],
  ['sell', '2', false, '999'],
  ['close', '2', false, '1000'],
  ['buy', '', true, '0'],
])('a market %s of "%s" (by total: %s) brings about %s', (side, amount, isByTotal, result) => {
  const guess = { amount, avgPrice: '500', fee: '0.001', isByTotal, side };
  expect(tradeFormMarketAmountGuess(guess).toString()).toBe(result);
  expect(tradeFormMarketAmountGuess({ ...guess, avgPrice: '0' }).toString()).toBe('0');
});
