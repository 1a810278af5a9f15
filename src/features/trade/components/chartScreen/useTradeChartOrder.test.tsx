/*
 * Tests how prices picked on a chart, dragged on its line or taken from the buttons end up in the
 * chart order store. The hook is rendered with a fake ref whose postMessage is a mock, so messages
 * to the page can be read back, while messages from the page are played by calling onEvent. The
 * store, the query cache and the event bus are the real ones and outlive a single test, so they
 * are reset or unsubscribed by hand.
 */
import { act, renderHook } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { isUserActing } from '#/platform/touchPause';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import {
  tradeChartOrderChartClear,
  tradeChartOrderGet,
} from '../../core/chartOrder/tradeChartOrderStore';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { tradeOrderRestrictionConfigQuery } from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradePositionModeQuery } from '../../core/position/tradePositionModeQuery';
import { tradeChartOrderButtonPress } from './tradeChartOrderButtonPress';
import { useTradeChartOrder } from './useTradeChartOrder';

// Only captureEvent is replaced; the rest of the module stays real for the code that imports it.
jest.mock('#/shared/capture/core/captureRuntime', () => ({
  ...jest.requireActual('#/shared/capture/core/captureRuntime'),
  captureEvent: jest.fn(),
}));

const { Chart } = TradeChartOrderSurface;
/**
 * A tick of 0.01 gives prices two decimals, on which the rounding in the expectations below rests.
 */
const market = { ...marketMetaGuess('BTC_PERP'), tickSize: '0.01' };
const postMessage = jest.fn();

function orderGet() {
  return tradeChartOrderGet(Chart, market.market);
}

/**
 * The two options that matter here are passed as props, so a test can change turn with rerender
 * and play a page that becomes ready later.
 */
function chartShow(initial: { isEnabled: boolean; turn: number }) {
  const tvRef = { current: { postMessage } };
  return renderHook(
    (options) =>
      useTradeChartOrder({
        ...{ market, mode: 'futures', surface: Chart, tvRef, viewMode: 'vertical' },
        ...options,
      }),
    { initialProps: initial },
  );
}

beforeEach(() => {
  jest.clearAllMocks();
  queryClient.clear();
  act(tradeChartOrderChartClear);
  // The price has one digit more than the tick allows. This tells the two roundings apart: 1.239
  // cut is 1.23, to the nearest 1.24.
  const deal = { amount: '1', id: 1, price: '1.239', time: 1, type: 'buy' as const };
  queryClient.setQueryData(tradeDealHistoryQuery(market.tradeMarketName).queryKey, [deal]);
});

test('a tapped price begins an order, the dragged line moves it, and the page is told once it is ready', () => {
  const heard: string[] = [];
  // The check runs inside the listener because the hook has to mark the user as acting before it
  // emits. Done the other way round, the list would miss prices.
  const stop = eventBusSubscribe('tradeChartPrice', ({ price }) => {
    // Otherwise a button that is pressed next would still send the price before it.
    if (isUserActing()) heard.push(price);
  });
  const { rerender, result } = chartShow({ isEnabled: true, turn: 0 });
  const send = (message: TradeChartMessage) => act(() => result.current.onEvent(message));

  // A float just under 1.3, as a page may send it; rounded to the nearest step it is 1.3.
  send({ method: 'chart.tap', price: 1.2999999 });
  expect(orderGet()).toMatchObject({ direction: null, price: '1.3', priceSource: 'chart' });
  // From 1.239 to 1.2999999 is about 4.92 percent, thus 492 basis points. The price lies above the
  // last one, so the side is sell.
  expect(captureEvent).toHaveBeenLastCalledWith(
    'mobile_trade_chart_price_select',
    expect.objectContaining({ deltaFromLastBps: 492, side: 'sell', source: 'chart' }),
  );
  // An order exists by now, so the second pick moves it. The press captures the level click first
  // and the price after it, which is why the click isn't expected to be the last call.
  send({ method: 'crossHair.plusClick', price: 1.2 });
  expect(captureEvent).toHaveBeenCalledWith('mobile_trade_chart_level_click', {
    market: 'BTC_PERP',
    source: 'chart',
    tradeType: 'futures',
    viewMode: 'vertical',
  });
  // The order has been in the store since the first tap, but with turn 0 the effect returns before
  // it posts.
  expect(postMessage).not.toHaveBeenCalled();

  // The new turn alone makes the effect run again, and the waiting order can be drawn.
  rerender({ isEnabled: true, turn: 1 });
  send({ method: 'price_line.move', price: 1.1 });
  expect(postMessage).toHaveBeenLastCalledWith({
    method: 'set_price_line',
    payload: expect.objectContaining({ isPriceFromLine: true, price: '1.1' }),
  });
  // Without an order in the store the hook posts null, which removes the line.
  act(tradeChartOrderChartClear);
  expect(postMessage).toHaveBeenLastCalledWith({ method: 'set_price_line', payload: null });
  // Clearing the order emits no price, so only the two picks and the drag are heard.
  expect(heard).toEqual(['1.3', '1.2', '1.1']);
  stop();
});

// The turn is 1 here, so it is isEnabled alone that holds the tap back.
test('where prices begin no orders, taps are left to others', () => {
  const { result } = chartShow({ isEnabled: false, turn: 1 });
  expect(result.current.onEvent({ method: 'chart.tap', price: 1 })).toBe(false);
  expect(orderGet()).toBeNull();
});

test('the buttons begin an order at the last price, once the rules of the market are known', () => {
  const press = () =>
    tradeChartOrderButtonPress({
      ...{ direction: 'buy', market, mode: 'futures' },
      onPick: (begin) => begin(),
    });
  // The last price is known from the set-up, so the refusal comes from the missing rules.
  expect(press()).toBe(false);

  const rules = tradeOrderRestrictionConfigQuery({ market: market.market, tradeType: 'futures' });
  queryClient.setQueryData(rules.queryKey, { orderTypes: [{ name: 'limit' }] });
  // Hedge mode explains the null side in the captured event below, although the order itself keeps
  // its buy direction.
  queryClient.setQueryData(tradePositionModeQuery().queryKey, 'hedge');
  expect(press()).toBe(true);
  expect(orderGet()).toMatchObject({ direction: 'buy', price: '1.23', priceSource: 'default' });
  expect(captureEvent).toHaveBeenLastCalledWith(
    'mobile_trade_chart_price_select',
    expect.objectContaining({ side: null, source: 'buttons' }),
  );
});
