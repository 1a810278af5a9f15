/*
 * Checks which rows count as new when two lists of open orders are compared. Rows are matched by
 * the ids of their orders, not by their own.
 */
import { type TradeOrderListed, tradeOrdersListedSince } from './tradeOrdersListed';

/**
 * The numeric `type` marks a plain order; the string in `pair` marks a conditional one.
 */
const order = (id: string) => ({ id, type: 1 }) as TradeOrderListed;
/** Its orders are listed nowhere else. */
const pair = (id: string, ...[takeProfit, stopLoss]: string[]) =>
  ({
    ...{ id, type: 'oco' },
    take_profit: takeProfit && order(takeProfit),
    stop_loss: stopLoss && order(stopLoss),
  }) as TradeOrderListed;

// In the third case the shown ids are {1} and the pair's orders are 8 and 9, so pair 1 is new.
test.each([
  ['fewer orders', [order('1'), order('2')], [order('2')], []],
  ['another one in place of one', [order('1'), order('2')], [order('2'), order('3')], ['3']],
  [
    'a pair that has the number of an order',
    [order('1')],
    [order('1'), pair('1', '8', '9')],
    ['1'],
  ],
  ['a pair that has lost one order', [pair('1', '8', '9')], [pair('1', '8')], []],
  ['a pair that is now listed by its orders', [pair('1', '8', '9')], [order('8'), order('9')], []],
])('what is new among open orders: %s', (_, shown, now, ids) => {
  expect(tradeOrdersListedSince(shown, now).map(({ id }) => id)).toEqual(ids);
});
