/*
 * Tests the conversation between the chart component and its page without loading a page. A mock
 * takes the frame's place: it records what the component sends, and `message` plays the page's
 * part by calling the frame's latest `onMessage`.
 */
import { act, render } from '@testing-library/react';
import { type ComponentProps, useImperativeHandle } from 'react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { PageFrame } from '#/platform/PageFrame';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import type { TradeChartPage } from '../../core/chart/bridge/TradeChartPage';
import { TVWebView } from './TVWebView';

jest.mock('#/platform/PageFrame');

const market = { ...marketMetaGuess('BTC_USDT'), tickSize: '0.05' };
const onChartReady = jest.fn();
/**
 * Parsed messages to the page, in the order of sending.
 */
let sent: { id?: number; method?: string; payload: object }[];

/**
 * Offers the same handle as the real frame, so the component can send through its ref, but never
 * answers by itself.
 */
function SilentPage({ ref }: ComponentProps<typeof PageFrame>) {
  useImperativeHandle(ref, () => ({
    send: (text) => void sent.push(JSON.parse(text)),
    innerStyle: () => {},
  }));
  return <i />;
}

/** What the page sends. */
async function message(content: TradeChartMessage) {
  await act(async () => {
    jest.mocked(PageFrame).mock.lastCall![0].onMessage(JSON.stringify(content));
  });
}

beforeEach(() => {
  sent = [];
  jest.mocked(PageFrame).mockImplementation(SilentPage);
  render(
    <TVWebView
      chartStyle={1}
      colorConfig={{ background: 'black', grid: 'grey' }}
      interval="4h"
      market={market}
      onChartReady={onChartReady}
      onEvent={({ method }) => method === 'chart.tap'}
      tvRef={{ current: null as TradeChartPage | null }}
    />,
  );
  // Mounting already sends a `set_config`. Dropping it here lets the tests compare only the
  // replies to their own messages.
  sent = [];
});

// A tick of 0.05 has to arrive as the fraction 5 / 100, that is `minmov` over `pricescale`.
test('the page learns what to show and how finely prices move', async () => {
  await message({ method: 'subscribe', event: 'init' });
  await message({ method: 'get_symbol', id: 7, market: 'BTC_USDT' });
  expect(sent).toMatchObject([
    { method: 'init', payload: { interval: '4h', market: 'BTC_USDT' } },
    { id: 7, payload: { minmov: 5, pricescale: 100, ticker: 'BTC_USDT' } },
  ]);
});

// The count rises on `chart_ready` and not on `load`, so a reload first reports false with the old
// page's number, 1, and then true with 2.
test('a page that loads again counts as another one', async () => {
  for (const method of ['load', 'chart_ready', 'load', 'chart_ready'] as const) {
    await message({ method });
  }
  expect(onChartReady.mock.calls).toEqual([
    [false, 0],
    [true, 1],
    [false, 1],
    [true, 2],
  ]);
});
