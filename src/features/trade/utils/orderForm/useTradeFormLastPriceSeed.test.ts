/*
 * Runs the seeding hook on a real form while deals are written into the query cache, to see which
 * of them reach the price field.
 */
import { act, renderHook } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useForm } from '#/shared/designSystem';
import type { TradeDeal } from '../../core/deals/TradeDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { useTradeFormLastPriceSeed } from './useTradeFormLastPriceSeed';

// No socket delivers deals here, so prices come from dealAt alone.
jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe', () => ({
  socketTradeSubscribe: () => () => {},
}));

const market = { ...marketMetaGuess('BTC_USDT'), tickSize: '0.1' };

test('a proposed price is that of now for whoever comes back, and one that was typed stays', async () => {
  const dealAt = (price: string) =>
    act(async () => {
      queryUpdate(tradeDealHistoryQuery(market.tradeMarketName), [{ price } as TradeDeal]);
      // The pause sets the deal's time apart from a return that follows; in the same millisecond,
      // the old deal would pass for a fresh one and end the wait.
      await new Promise((resolve) => setTimeout(resolve, 5));
    });
  const comeBack = () => act(() => document.dispatchEvent(new Event('visibilitychange')));
  await dealAt('100');
  const { result } = renderHook(() => {
    const form = useForm<{ price?: string }>({ defaultValues: {} });
    useTradeFormLastPriceSeed({ fieldNames: ['price'], form, market });
    return form;
  });
  const price = () => result.current.state.values.price;
  await dealAt('101');
  expect(price()).toBe('100');

  // Submitting touches the field, but its value still equals the seeded one, so the return may
  // replace it: first by 101, then by 102, which ends the wait before 103.
  await act(() => result.current.handleSubmit());
  comeBack();
  await dealAt('102');
  await dealAt('103');
  expect(price()).toBe('102');

  act(() => result.current.setFieldValue('price', '90'));
  comeBack();
  await dealAt('104');
  expect(price()).toBe('90');
});
