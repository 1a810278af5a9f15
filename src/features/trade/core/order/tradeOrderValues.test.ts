/*
 * Pins the values derived from an order: its total, position side, mode and likely execution
 * price. They hinge on the numeric order type, which tells whether a fee, a position or a fallback
 * price applies.
 */
import { Side } from '../Side';
import { TradeOrderTypeTrade } from './tradeOrderEnums';
import {
  tradeOrderGuessExecutionPrice,
  tradeOrderIntoMode,
  tradeOrderLimitTotalGet,
  tradeOrderPositionSide,
} from './tradeOrderValues';

const { Limit, MarginLimit, MarginStopMarket, StopLimit } = TradeOrderTypeTrade;
const order = {
  activation_price: '90',
  deal_money: '50',
  left: '2',
  marketName: 'BTC_PERP',
  price: '100',
  side: Side.Buy as Side,
  type: Limit as TradeOrderTypeTrade,
};

test('the total of an order: what was dealt and what is left, with the fee on margin', () => {
  const total = (change: Partial<typeof order>) =>
    tradeOrderLimitTotalGet({ ...order, ...change }, { makerFee: '0.01' }).toString();
  // The left part is worth 2 * 100, plus 50 dealt. On margin the 1 % fee touches only the left
  // part: 200 * 1.01 + 50 = 252.
  expect(total({})).toBe('250');
  expect(total({ type: MarginLimit })).toBe('252');
  expect(total({ side: Side.Sell, type: MarginLimit })).toBe('248');
  // Without a price a stop limit falls back to its activation price, 2 * 90 + 50; a stop market
  // has no fallback, so only the dealt money counts.
  expect(total({ price: '0', type: StopLimit })).toBe('230');
  expect(total({ price: '0', type: MarginStopMarket })).toBe('50');
});

test('only margin orders have a position side and a collateral mode', () => {
  expect(tradeOrderPositionSide({ position_side: 'hedge_long', type: Limit })).toBeUndefined();
  expect(tradeOrderPositionSide({ type: MarginLimit })).toBe('one_way');
  expect(tradeOrderIntoMode(order)).toBe('spot');
  // No market is passed, so the mode is guessed from the market's name.
  expect(tradeOrderIntoMode({ ...order, type: MarginLimit })).toBe('futures');
  expect(tradeOrderIntoMode({ marketName: 'BTC_USDT', type: MarginLimit })).toBe('margin');
  expect(tradeOrderGuessExecutionPrice({ ...order, price: '0', type: MarginStopMarket })).toBe(
    undefined,
  );
});
