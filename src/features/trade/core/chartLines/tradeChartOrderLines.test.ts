/*
 * Checks the lines of orders in three steps: a single order's price and text, the actions that
 * lead from drawn orders to wanted ones, and the distances shown for orders that guard a position.
 */
import { themeDark } from '#/shared/designSystem';
import type { TradeOrder } from '../order/TradeOrder';
import { TradeOrderTypeTrade } from '../order/tradeOrderEnums';
import { Side } from '../Side';
import {
  tradeChartLineFromOrder,
  tradeChartOrderLinesChange,
  tradeChartOrdersVisible,
  tradeChartTpslLines,
} from './tradeChartOrderLines';

const options = {
  canCancel: true,
  maybeHide: (text: string) => text,
  // Gives back the key itself, so the expected texts are translation keys.
  t: (key: string) => key,
  theme: themeDark,
};

/**
 * Every order gets the same ctime and mtime unless changed, so orders made here can't be told
 * apart by their times.
 */
function orderMake(id: number, change: Partial<TradeOrder> = {}): TradeOrder {
  return {
    ...{
      id: String(id),
      market: 'BTC_PERP',
      marketName: 'BTC_PERP',
      side: Side.Buy,
      ctime: 7,
      mtime: 7,
    },
    ...{ type: TradeOrderTypeTrade.MarginLimit, position_side: 'one_way', client_order_id: '' },
    ...{ price: '100', amount: '0.5', left: '0.5', deal_stock: '0', deal_money: '0' },
    ...{ activation_price: '0', activated: 0, post_only: false, ioc: false },
    ...change,
  };
}

// The activation price counts while the order is not activated, hence 90 and then 100. Texts
// without a hedge side start with a space, because the empty side is still joined.
test.each([
  [{}, 100, ' global.side.buy global.orderType.margin_limit'],
  [
    { activation_price: '90', position_side: 'hedge_long' },
    90,
    'trade.chart.positionSide.hedge_long',
  ],
  [{ activated: 1, activation_price: '90' }, 100, ' global.side.buy'],
  [{ tpsl: 'tp', tpslScope: 'position' }, 100, ' global.side.buy global.orderType.takeProfit'],
] as const)('an order with %j lies at %d', (change, price, text) => {
  const line = tradeChartLineFromOrder(orderMake(1, change), options);
  expect(line).toMatchObject({ price, quantity: '0.5' });
  expect(line.text.startsWith(text)).toBe(true);
});

test('the page hears of what changed, also of two orders of the same second', () => {
  const first = orderMake(1);
  const drawn = tradeChartOrdersVisible([first, orderMake(2)], {});
  // With nothing drawn before, every order is added and the page is told to clear.
  expect(tradeChartOrderLinesChange(undefined, drawn, options)).toMatchObject({
    actions: [{ tag: 'add' }, { tag: 'add' }],
    shouldClear: true,
  });
  const guard = orderMake(5, { tpsl: 'sl' });
  const stop = orderMake(6, { type: TradeOrderTypeTrade.MarginStopLimit });
  // The first order is the same object as before and causes no action, and order 2 is gone. Orders
  // 3 and 4 are new, order 5 guards a position, and order 6 is of a type that is switched off
  // below.
  const orders = [first, orderMake(3), orderMake(4), guard, stop];
  const next = tradeChartOrdersVisible(orders, { [TradeOrderTypeTrade.MarginStopLimit]: false });
  expect(tradeChartOrderLinesChange(drawn, next, options)).toEqual({
    actions: [
      { tag: 'remove', orderId: '2' },
      { tag: 'add', data: expect.objectContaining({ id: '3' }) },
      { tag: 'add', data: expect.objectContaining({ id: '4' }) },
    ],
    shouldClear: false,
  });
});

test('take-profit and stop-loss tell their distance from the entry, as a gain or a loss', () => {
  const position = {
    ...{ id: '1', market: 'BTC_PERP', base_price: '100', liq_price: '', margin: '1', pnl: '0' },
    position_side: 'hedge_short' as const,
    amount: '-2',
  };
  const guard = (id: number, tpsl: 'sl' | 'tp', activation_price: string) =>
    orderMake(id, { activation_price, position_side: 'hedge_short', tpsl });
  // The third order has the side 'one_way', which doesn't match the hedged short, so it gets no
  // line.
  const orders = [guard(1, 'tp', '95'), guard(2, 'sl', '102.5'), orderMake(3, { tpsl: 'tp' })];
  const read = (lines = {}) =>
    tradeChartTpslLines([position], orders, lines, options).actions.map(
      (action) => action.tag !== 'remove' && [action.data.id, action.data.quantity],
    );
  expect(read()).toEqual([
    ['1', '5%'],
    ['2', '-2.5%'],
  ]);
  expect(read({ takeProfit: false })).toEqual([['2', '-2.5%']]);
});
