/*
 * Follows indicator settings from the chart store to the list of studies, and a list of studies on
 * to the messages that a chart page receives. The test in between calls one factory directly, to
 * see how it treats incomplete settings.
 */
import { act, renderHook } from '@testing-library/react';
import { chartStoreActions } from '../../store/chartStore';
import type { TradeChartStudy } from '../bridge/TradeChartStudy';
import { defaultIndicatorSettings } from '../defaultIndicatorSettings';
import { stochRsiFactory } from './tradeIndicatorFactories';
import { useChartIndicators } from './useChartIndicators';
import { useStateIndicators } from './useStateIndicators';

/**
 * Differs from the shown line in visibility alone, so a study that is missing from the result was
 * left out for that reason.
 */
const hidden = { color: '#112233', value: '5', visible: false };
const shown = { ...hidden, visible: true };

test('each visible line is a study, those of the main slot first', () => {
  const { result } = renderHook(useStateIndicators);
  act(() => {
    const { setMainIndicator, setSettings, setSubIndicator } = chartStoreActions();
    setSettings('ema', { line1: shown, line2: hidden, line3: shown, line4: hidden });
    setSettings('rsi', { line1: hidden, line2: shown, line3: hidden, line4: hidden });
    setMainIndicator('ema');
    setSubIndicator('rsi');
  });
  expect(result.current.map(({ name, pane, inputs }) => [name, pane, inputs])).toEqual([
    ['Moving Average Exponential', 0, [{ id: 'length', value: 5 }]],
    ['Moving Average Exponential', 0, [{ id: 'length', value: 5 }]],
    ['Relative Strength Index', 1, [{ id: 'length', value: 5 }]],
  ]);
});

// An empty text is not nullish, so it stays and Number('') makes it 0. The part that is left out
// falls back to its stored value, but its undefined colour is dropped from the overrides.
test('an emptied number is 0, a missing part keeps its stored number and has no colour', () => {
  const { smoothK, ...rest } = defaultIndicatorSettings.stochRsi;
  const [study] = stochRsiFactory({ ...rest, lengthRSI: { value: '' } });
  expect(study!.inputs!.map(({ value }) => value)).toEqual([0, 14, Number(smoothK.value), 3]);
  expect(study!.overrides).not.toHaveProperty('%K.color');
});

test('a page that asks late or again gets the latest studies', () => {
  const posted: unknown[] = [];
  const tvRef = { current: { postMessage: (message: unknown) => void posted.push(message) } };
  const studies: TradeChartStudy[] = [];
  const ask = { method: 'subscribe', event: 'set_studies' } as const;
  const { result, rerender } = renderHook(
    (list: TradeChartStudy[] | undefined) => useChartIndicators(tvRef, list),
    { initialProps: undefined as TradeChartStudy[] | undefined },
  );
  // No list has been handed over yet, so the page gets no answer, not even an empty list.
  result.current.onEvent(ask);
  expect(posted).toEqual([]);
  rerender(studies);
  result.current.onEvent(ask);
  // One message comes from the effect after the rerender, the other answers the second request.
  expect(posted).toEqual(Array(2).fill({ method: 'set_studies', payload: studies }));
});
