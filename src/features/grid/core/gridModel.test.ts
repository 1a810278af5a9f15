/*
 * Checks the pure functions behind the grids with small hand-made values: the mean price, the form
 * rules, the ids of orders, and how cached lists follow updates. The fixtures hold only the fields
 * that the functions read, and are cast to the full types.
 */
import { extractGridID } from '#/features/trade/core/order/extractGridID';
import type { TradeOrderUpdate } from '#/features/trade/core/order/TradeOrder';
import type { TradeOrderApi } from '#/features/trade/core/order/TradeOrderApi';
import {
  checkGridOrderSocket,
  updateGridListCancel,
  updateGridOrders,
  updateGridPlace,
} from './gridCache';
import { type GridListEntry, getGridAvgPrice, validateGridForm } from './gridModel';

// The geometric buy prices are 100 and 200, as the ratio of 4 makes two steps of 2 and the far
// bound is left out. A sell starts at 400 and goes to 200; a single order stays at its first
// bound. The arithmetic mean is the middle of the bounds.
test.each([
  ['geometric', 'buy', 2, '150'],
  ['geometric', 'sell', 2, '300'],
  ['geometric', 'sell', 1, '400'],
  ['arithmetic', 'buy', 2, '250'],
] as const)('the mean of a %s %s grid of %d from 100 to 400', (gridMode, side, gridSize, mean) => {
  const grid = { gridMode, gridSize, lowerPrice: '100', side, upperPrice: '400' };
  expect(getGridAvgPrice(grid).toFixed()).toBe(mean);
});

// Equal bounds already break the rule, 99.9 just passes, and empty text parses to NaN, for which
// both comparisons are false.
test.each([
  ['100', '1', ['lowerPrice.moreThanUpper', 'gridSize.min']],
  ['99.9', '2', []],
  ['', '', []],
])('a grid from "%s" to 100 with "%s" orders', (lowerPrice, gridSize, messages) => {
  const issues = validateGridForm({ gridSize, lowerPrice, upperPrice: '100' });
  expect(issues.map(({ message }) => message)).toEqual(messages);
});

test('only the orders of a grid have its id', () => {
  const ids = ['gr_7f.3', 'gr_7f', 'x_7f.3'].map(extractGridID);
  expect(ids).toEqual(['gr_7f', undefined, undefined]);
});

/**
 * The market is the socket's name on purpose, unlike the BTC_USDT passed to `updateGridOrders`.
 */
const update = (type: number, id: string) =>
  [type, { client_order_id: 'gr_1.1', id, left: '2', market: 'XBT_USDT' }] as TradeOrderUpdate;

test('the orders of a grid follow their updates, down to null', () => {
  const orders = [{ left: '5', orderId: '1' }] as TradeOrderApi[];
  // `toBe` compares identity: an update for an unlisted order must return the very same list, not
  // an equal copy.
  expect(updateGridOrders(orders, update(2, '9'), 'BTC_USDT')).toBe(orders);
  expect(updateGridOrders(orders, update(2, '1'), 'BTC_USDT')).toMatchObject([{ left: '2' }]);
  expect(updateGridOrders(orders, update(3, '1'), 'BTC_USDT')).toBeNull();
  // The types are put, update and finish, in that order: a put concerns only the list, an update
  // only the grid, a finish both.
  expect([1, 2, 3].map((type) => checkGridOrderSocket(update(type, '1')))).toEqual([
    { grid: undefined, list: 'XBT_USDT' },
    { grid: 'gr_1', list: undefined },
    { grid: 'gr_1', list: 'XBT_USDT' },
  ]);
});

test('a placed grid is listed once, and cancelled ones leave', () => {
  const [a, b] = [
    { externalId: 'gr_1', market: 'BTC_USDT' },
    { externalId: 'gr_2', market: 'ETH_USDT' },
  ] as [GridListEntry, GridListEntry];
  expect(updateGridPlace([a, b], b)).toEqual([b, a]);
  expect(updateGridListCancel([a, b], { extGridId: 'gr_2' })).toEqual([a]);
  expect(updateGridListCancel([a, b], { market: 'BTC_USDT' })).toEqual([b]);
  expect(updateGridListCancel([a, b], {})).toEqual([]);
});
