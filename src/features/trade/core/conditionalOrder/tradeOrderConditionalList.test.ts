/*
 * Runs the pure functions of the conditional order list on small made-up records, without a
 * socket. The helpers build single orders and pairs in the form the exchange sends, and the tests
 * put them through building, updating, filtering and matching against the open orders. Expected
 * results lean on how the helpers number the orders.
 */
import { marketCacheMake } from '#/features/markets/core/market/marketCache';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradeConditionalOrderSocket } from '../order/TradeConditionalOrder';
import type { TradeOrderSocket } from '../order/TradeOrder';
import { TradeOrderTypeTrade, TradeOrderUpdateType } from '../order/tradeOrderEnums';
import {
  tradeOrderConditionalCacheUpdate,
  tradeOrderConditionalCacheUpdateOco,
  tradeOrderConditionalCacheUpdateOto,
  tradeOrderConditionalIsGuard,
  tradeOrderConditionalListFilter,
  tradeOrderConditionalListMake,
  tradeOrderConditionalUnlisted,
} from './tradeOrderConditionalList';

const { Finish, Put, Update } = TradeOrderUpdateType;
/**
 * The market has one name in the app and another on the trade socket, so a mix-up of the two makes
 * a test fail.
 */
const markets = marketCacheMake([
  { ...marketMetaGuess('ATOM_PERP'), tradeMarketName: 'COSMOS_PERP' },
]);
const leg = (id: number, change: Partial<TradeOrderSocket> = {}) =>
  ({
    ...{ id: String(id), left: '1', market: 'COSMOS_PERP', type: TradeOrderTypeTrade.MarginLimit },
    ...change,
  }) as TradeOrderSocket;
const oto = (id: number): TradeConditionalOrderSocket => ({
  id: String(id),
  type: 'oto',
  trigger_order: leg(id),
});
/**
 * The orders of pair 2 are 20 and 21. Marking the take profit with tpsl is enough to make the pair
 * one of a position.
 */
const oco = (id: number, tpsl?: 'tp'): TradeConditionalOrderSocket => ({
  id: String(id),
  type: 'oco',
  take_profit: leg(10 * id, { tpsl }),
  stop_loss: leg(10 * id + 1),
});

test('records come, change and go by their ids, pairs of positions on their own', () => {
  // The pair sent on both pages counts once, while the single order and the pair, both with id 1,
  // are two records: the total is 2.
  let list = tradeOrderConditionalListMake([[oto(1), oco(1)], [oco(1)]], markets);
  expect(list.total).toBe(2);

  // A Put for a record that is already held replaces it, so only the next two updates raise the
  // total, from 2 to 4.
  list = tradeOrderConditionalCacheUpdateOto(list, [Put, oto(1)], markets);
  list = tradeOrderConditionalCacheUpdateOto(list, [Put, oto(2)], markets);
  list = tradeOrderConditionalCacheUpdateOco(list, [Put, oco(3, 'tp')], markets);
  expect(list).toMatchObject({
    conditional: [{ id: '2' }, { id: '1', type: 'oto' }, { id: '1', type: 'oco' }],
    tpsl: [{ id: '3' }],
    total: 4,
  });

  // Ending an unknown record must give back the very same list, hence toBe instead of a comparison
  // by content.
  expect(tradeOrderConditionalCacheUpdateOto(list, [Finish, oto(9)], markets)).toBe(list);
  list = tradeOrderConditionalCacheUpdateOco(list, [Finish, oco(1)], markets);
  expect(list.total).toBe(3);
});

test('a pair of which one order is missing is listed', () => {
  const alone = { ...oco(2, 'tp'), stop_loss: null };
  const list = tradeOrderConditionalListMake([[oco(1), alone as never]], markets);
  expect(list.tpsl).toMatchObject([{ id: '2', take_profit: { id: '20' }, stop_loss: null }]);
  expect(list.tpsl.map(tradeOrderConditionalIsGuard)).toEqual([true]);
});

test('a fill shows in the record that the order belongs to', () => {
  const list = tradeOrderConditionalListMake([[oto(1), oco(2)]], markets);
  // Each call starts from the untouched list, so the two fills don't build on each other.
  const filled = (id: number) =>
    tradeOrderConditionalCacheUpdate(list, [Update, leg(id, { left: '0.4' })], markets).conditional;
  // The app's market name shows that the order from the socket was converted before it was put
  // into the record.
  expect(filled(1)[0]).toMatchObject({ trigger_order: { left: '0.4', marketName: 'ATOM_PERP' } });
  expect(filled(21)[1]).toMatchObject({ take_profit: { left: '1' }, stop_loss: { left: '0.4' } });
});

test('a filter takes the names that the app uses', () => {
  const list = tradeOrderConditionalListMake([[oto(1), oco(2, 'tp')]], markets);
  expect(tradeOrderConditionalListFilter(list, { market: 'ATOM_PERP' }).total).toBe(2);
  expect(tradeOrderConditionalListFilter(list, { positionSide: 'hedge_long' }).total).toBe(0);
});

test('a pair is told apart once neither of its orders is among the open ones', () => {
  const list = tradeOrderConditionalListMake([[oto(1), oco(2), oco(3), oco(4, 'tp')]], markets);
  // Order 1 is the trigger of the first record and 21 the stop loss of pair 2. One open order is
  // enough to leave out the whole pair, so 3 and 4 remain.
  const unlisted = tradeOrderConditionalUnlisted(list, [{ id: '1' }, { id: '21' }]);
  expect(unlisted).toMatchObject([{ id: '3' }, { id: '4' }]);
});
