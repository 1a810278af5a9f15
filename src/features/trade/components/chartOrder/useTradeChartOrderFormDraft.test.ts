/*
 * Checks which amount and unit a form begins with when a draft was stored before it is rendered,
 * depending on the direction and on whether the amount counts in coins.
 */
import { renderHook } from '@testing-library/react';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { useTradeChartOrderFormDraft } from './useTradeChartOrderFormDraft';

const kind = 'TradeChartOrderMarketSpot';

// Only the second row loses its amount: 100 that was meant as money is no quantity to sell.
test.each<[string, boolean, TradeFormSide, string]>([
  ['money to spend', false, 'buy', '100'],
  ['money to spend', false, 'sell', ''],
  ['coins', true, 'buy', '100'],
  ['coins', true, 'sell', '100'],
])(
  'what was typed as %s (in coins: %s) begins the form to %s with "%s"',
  (_, isStock, side, amount) => {
    // Must come before the render, as the hook takes the draft once, on its first render.
    tradeChartOrderStoreActions().setForm('chart', kind, { values: { amount: '100', isStock } });
    const { result } = renderHook(() => useTradeChartOrderFormDraft(kind, side));
    expect(result.current.saved?.values?.amount).toBe(amount);
  },
);

test('coins that were chosen before an amount was typed stay chosen', () => {
  tradeChartOrderStoreActions().setForm('chart', kind, { values: { amount: '', isStock: true } });
  const { result } = renderHook(() => useTradeChartOrderFormDraft(kind, 'buy'));
  expect(result.current.saved?.values?.isStock).toBe(true);
});
