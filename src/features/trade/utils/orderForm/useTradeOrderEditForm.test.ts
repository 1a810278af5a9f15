/*
 * Drives the edit form through its hook, with the socket, the toasts and the capture mocked and
 * HTTP replaced by a stub for each test that submits. The socket answers what the order is now,
 * the stub takes the change, so a test can let the two disagree. Covered are a retry after a lost
 * answer, the question before a price that trades at once, and changes that arrive while the user
 * types.
 */
import { act, renderHook } from '@testing-library/react';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheMake } from '#/features/markets/core/market/marketCache';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { useTradeOrderEditForm } from './useTradeOrderEditForm';

jest.mock('#/shared/api/core/socketTrade/socketTradeExecute');
jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

/**
 * A purchase of 1 at 100 with nothing filled yet; the tests change single fields of it.
 */
const order = {
  ...{ amount: '1', deal_stock: '0', id: '7', price: '100', side: 2, type: 1 },
  ...{ market: 'BTC_USDT', marketName: 'BTC_USDT' },
};

/** What the exchange answers when it is asked for the open orders. */
const open = (now: Partial<TradeOrder>) =>
  jest
    .mocked(socketTradeExecute)
    .mockResolvedValue({ records: [{ ...order, ...now }], total: 1, limit: 100 });

// The default answer is set again each time, so that an amount changed by one test doesn't reach
// the next.
beforeEach(() => {
  queryUpdate(marketListQuery(), marketCacheMake([marketMetaGuess('BTC_USDT')]));
  open({});
});

test('a change without an answer keeps the form as it was filled in, and goes out again with an amount that was cut meanwhile', async () => {
  const onHttpRequest = jest.fn();
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  const onDone = jest.fn();
  const { result } = renderHook(() =>
    useTradeOrderEditForm({
      market: marketMetaGuess('BTC_USDT'),
      onDone,
      order: order as TradeOrder,
    }),
  );
  // A failed submit throws again after its toast, so the rejection is caught here and the test can
  // look at the form.
  const submit = () => act(() => result.current.handleSubmit().catch(noop));
  act(() => result.current.setFieldValue('price', '90'));

  onHttpRequest.mockRejectedValue(new HttpError({ error: new TypeError(), tag: 'fetch' }));
  await submit();
  expect(toastErrorShow).toHaveBeenCalled();
  expect(onDone).not.toHaveBeenCalled();
  expect(result.current.state.values.price).toBe('90');

  onHttpRequest.mockResolvedValue({});
  // The amount wasn't typed, so the retry takes 0.1 from the fresh order, while the typed price of
  // 90 stays.
  open({ amount: '0.1' });
  await submit();
  const sent = { amount: '0.1', orderId: '7', price: '90' };
  expect(onHttpRequest.mock.lastCall![0].body).toMatchObject(sent);
  expect(onDone).toHaveBeenCalled();
});

// Both prices are above the old 100, but only 101 reaches the offer: 100.5 takes nothing and goes
// out, 101 waits for an answer in the modal.
test.each([
  ['100.5', 1],
  ['101', 0],
])(
  'beside an offer at 101, a purchase that moves to %s is sent %i times without asking',
  async (price, times) => {
    const onHttpRequest = jest.fn().mockResolvedValue({});
    apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
    const { result } = renderHook(() =>
      useTradeOrderEditForm({
        market: marketMetaGuess('BTC_USDT'),
        offers: [['101', '3']],
        onDone: noop,
        order: order as TradeOrder,
      }),
    );
    act(() => result.current.setFieldValue('price', price));
    // Not awaited, since at 101 the submit stays pending behind the modal; the pause gives a
    // request the time to show up.
    await act(async () => {
      void result.current.handleSubmit().catch(noop);
      await sleep(50);
    });
    expect(onHttpRequest).toHaveBeenCalledTimes(times);
  },
);

test('what another phone changes of the order is kept, unless the user has typed something else', () => {
  const values = { ...order, activation_price: '0' } as TradeOrder;
  const { rerender, result } = renderHook(
    (live: TradeOrder) => {
      const market = marketMetaGuess('BTC_USDT');
      return useTradeOrderEditForm({ live, market, onDone: noop, order: values });
    },
    { initialProps: values },
  );
  // The price is touched before the live order changes: it keeps 90 against the new 110, and the
  // untouched amount follows to 2.
  act(() => result.current.setFieldValue('price', '90'));
  rerender({ ...values, amount: '2', price: '110' });
  expect(result.current.state.values).toMatchObject({ amount: '2', price: '90' });
});
