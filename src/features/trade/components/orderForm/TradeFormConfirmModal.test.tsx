/*
 * Checks that the confirm button is locked just while a market order's figures are fetched again
 * after the page was hidden. The modal is rendered for real, over a fake HTTP handler, fake timers
 * and a mocked page visibility. The order of steps matters: first figures load, the page hides for
 * a minute, it returns while the reply is held back, and then the reply arrives.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiStore } from '#/shared/api/core/session/apiStore';
import { modalPresent } from '#/shared/designSystem';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { TradeOrderType } from '../../core/order/tradeOrderEnums';
import { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { Side } from '../../core/Side';
import { TradeFormConfirmModal, type TradeFormConfirmPayload } from './TradeFormConfirmModal';

test('a market order waits for new figures after the phone was laid aside, and only then', async () => {
  jest.useFakeTimers();
  // The handler given to apiInit calls through this variable, so a later assignment changes the
  // reply without another apiInit.
  let answer = async () => ({ data: { avgPrice: '10', money: '20', stock: '2' } });
  apiInit({ onHttpRequest: () => answer() } as unknown as ApiRuntime);
  apiStore.setState({ session: { externalId: '1' } as ApiSession });
  const market = {
    market: 'BTC_USDT',
    moneyPrecision: 2,
    moneyTicker: 'USDT',
    stockPrecision: 4,
    stockTicker: 'BTC',
  } as MarketMeta;
  render(
    <QueryClientProvider client={queryClient}>
      <ModalProvider>{null}</ModalProvider>
    </QueryClientProvider>,
  );
  const order = {
    data: [],
    market,
    mode: TradeMode.Spot,
    onSubmit: async () => undefined,
    preMatch: { amount: '20', isStock: false, market: market.market, side: Side.Buy },
    side: TradeSideExtended.Buy,
    type: TradeOrderType.Market,
  } as unknown as TradeFormConfirmPayload;
  act(() => void modalPresent(TradeFormConfirmModal, order).catch(noop));
  const seconds = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 1000));
  // The attribute is absent on a button that can be pressed, so null means unlocked and 'true'
  // means locked.
  const isLocked = () => screen.getByTestId('TradeFormConfirm').getAttribute('aria-disabled');
  await seconds(1);
  expect(isLocked()).toBeNull();

  const state = jest.spyOn(document, 'visibilityState', 'get');
  const show = (value: DocumentVisibilityState) =>
    act(() => {
      state.mockReturnValue(value);
      document.dispatchEvent(new Event('visibilitychange'));
    });
  // Settled by hand further down, which keeps the request in flight for as long as the locked
  // state is being checked.
  const late = promiseMake<Awaited<ReturnType<typeof answer>>>();
  show('hidden');
  await seconds(60);
  // Has to be swapped before the page is shown again, since showing it is what starts the request
  // that must hang.
  answer = () => late.value;
  show('visible');
  expect(isLocked()).toBe('true');
  late.resolve({ data: { avgPrice: '11', money: '20', stock: '1.8' } });
  await seconds(1);
  expect(isLocked()).toBeNull();
  apiDeinit();
});
