/*
 * Checks which leverages are offered and how a wanted one is fitted to them, then how the form's
 * state treats seeds and choices.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  deriveLeverage,
  getLeverageMeta,
  leverageClampToAvailable,
  leverageMarginValues,
} from './leverage';
import { initLeverageState, LEVERAGE_SEED, processLeverageAction } from './leverageState';

test('margin trading takes the largest leverage that it offers, futures any', () => {
  // A maximum of 100 still ends the list at 10, as 20 and above are for futures only.
  const available = leverageMarginValues(100);
  expect(available).toEqual(['1', '2', '3', '5', '10']);
  expect(leverageMarginValues(3)).toEqual(['1', '2', '3']);
  expect(leverageClampToAvailable('7', available)).toBe('5');
  // No offered value is at or below 0.5, so the minimum steps in.
  expect(leverageClampToAvailable('0.5', available)).toBe('1');
  expect(deriveLeverage('50', TradeMode.Margin, available)).toBe('10');
  expect(deriveLeverage('50', TradeMode.Futures, available)).toBe('50');
  expect(deriveLeverage(undefined, TradeMode.Spot, available)).toBeUndefined();
  expect(getLeverageMeta(50)).toEqual({ isFuturesOnly: true, risk: 'extreme' });
});

test('the account fills in a leverage that was not chosen; unknown ones change nothing', () => {
  // 15 is not in the list, so the state starts without a leverage and the first seed can fill it.
  // The calls below change this one object, so their order matters.
  const state = initLeverageState('15');
  const act = (action: string, value: string | number) =>
    processLeverageAction(state, { action, value }).leverage;
  expect(act(LEVERAGE_SEED, 10)).toBe('10');
  expect(act(LEVERAGE_SEED, 5)).toBe('10');
  expect(act('leverage/choose', '7')).toBe('10');
  expect(act('leverage/choose', '20')).toBe('20');
});
