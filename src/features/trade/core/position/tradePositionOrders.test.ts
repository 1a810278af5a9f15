/*
 * Checks that the guard prices of a position are filled in from its orders when these appear only
 * as legs of conditional pairs.
 */
import type { TradeOrder } from '../order/TradeOrder';
import { TradeOrderTypeTrade } from '../order/tradeOrderEnums';
import type { TradePosition } from './TradePosition';
import { tradePositionGuardsFill } from './tradePositionOrders';

test('guards that only a conditional pair tells have their prices, and another position’s are left out', () => {
  const leg = (id: string, price: string, market = 'BTC_PERP') =>
    ({
      activation_price: price,
      id,
      market,
      position_side: 'one_way',
      type: TradeOrderTypeTrade.MarginStopMarket,
    }) as TradeOrder;
  const pair = (id: string, take_profit: TradeOrder, stop_loss: TradeOrder) =>
    ({ id, type: 'oco', stop_loss, take_profit }) as const;
  // The pair of the other market stands first, so taking simply the first pair would fail.
  const conditional = [
    pair('1', leg('10', '9', 'LTC_PERP'), leg('11', '5', 'LTC_PERP')),
    pair('2', leg('20', '70000'), leg('21', '50000')),
  ];
  const position = {
    amount: '1',
    market: 'BTC_PERP',
    position_side: 'one_way',
    tpsl: { sl_id: '21', tp_id: '20' },
  } as TradePosition;
  // Only the stop loss is unknown; the take profit differs from its order's 70000 on purpose.
  const unknown = { sl: '', tp: '71000', hidden: ['sl'] as const };
  const list = { conditional, tpsl: [], total: 2 };
  // The stop loss comes from order '21' and leaves the hidden list, while the known 71000 isn't
  // overwritten.
  expect(tradePositionGuardsFill(unknown, list, position)).toEqual({
    sl: '50000',
    tp: '71000',
    hidden: [],
  });
});
