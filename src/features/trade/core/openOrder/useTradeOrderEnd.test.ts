/*
 * Drives the hook with faked order lists alone: an order is held by one list or by none, then both
 * lists are emptied, and `leave` must be called only if the order was listed before.
 */
import { renderHook } from '@testing-library/react';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { tradeOrderConditionalListQuery } from '../conditionalOrder/tradeOrderConditionalListQuery';
import { useTradeOrderEnd } from './useTradeOrderEnd';

jest.mock('#/shared/api/core/query/useQueryRealtime');
// Subscribing does nothing but return an empty unsubscribe function, so no pushed update can end
// the order here.
jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe', () => ({
  socketTradeSubscribe: () => () => {},
}));

type Lists = { orders: string[]; conditional: string[] };

test.each<[string, Lists, boolean]>([
  ['an open order', { orders: ['7'], conditional: [] }, true],
  ['one that only the conditional orders have', { orders: [], conditional: ['7'] }, true],
  ['one that no list has had', { orders: [], conditional: [] }, false],
])('%s counts as ended once it has left its list', (_, held, hasEnded) => {
  // The mock reads this variable on each render, so reassigning it changes what the next render
  // sees.
  let lists = held;
  const { queryKey } = tradeOrderConditionalListQuery();
  jest.mocked(useQueryRealtime).mockImplementation(((config, options) => {
    const orders = { tag: 'list', indices: new Set(lists.orders) };
    const conditional = lists.conditional.map((id) => ({ type: 'oto', trigger_order: { id } }));
    // The first element of the query key tells which of the two lists the hook asks for.
    const isConditional = config.queryKey[0] === queryKey[0];
    return {
      data: options!.select!((isConditional ? { conditional, tpsl: [] } : orders) as never),
    };
  }) as typeof useQueryRealtime);
  const leave = jest.fn();
  const order = { id: '7', market: 'BTC_PERP' };
  const { rerender } = renderHook(() => useTradeOrderEnd(order, { isBusy: false, leave }));
  expect(leave).not.toHaveBeenCalled();
  lists = { orders: [], conditional: [] };
  rerender({});
  expect(leave).toHaveBeenCalledTimes(hasEnded ? 1 : 0);
});
