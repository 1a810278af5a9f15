import { act, renderHook } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { noop } from '#/shared/other/core/noop';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { useTradeOrderEditForm } from './useTradeOrderEditForm';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

const order = { amount: '1', id: 7, marketName: 'BTC_USDT', price: '100', side: 2, type: 1 };

test('a change without an answer keeps the form open as it was filled in, and may be sent again', async () => {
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
  const submit = () => act(() => result.current.handleSubmit().catch(noop));
  act(() => result.current.setFieldValue('price', '90'));

  onHttpRequest.mockRejectedValue(new HttpError({ error: new TypeError(), tag: 'fetch' }));
  await submit();
  expect(toastErrorShow).toHaveBeenCalled();
  expect(onDone).not.toHaveBeenCalled();
  expect(result.current.state.values.price).toBe('90');

  onHttpRequest.mockResolvedValue({});
  await submit();
  expect(onHttpRequest.mock.lastCall![0].body).toMatchObject({ orderId: 7, price: '90' });
  expect(onDone).toHaveBeenCalled();
});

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
        order: { ...order, deal_stock: '0' } as TradeOrder,
      }),
    );
    act(() => result.current.setFieldValue('price', price));
    await act(async () => void result.current.handleSubmit().catch(noop));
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
  act(() => result.current.setFieldValue('price', '90'));
  rerender({ ...values, amount: '2', price: '110' });
  expect(result.current.state.values).toMatchObject({ amount: '2', price: '90' });
});
