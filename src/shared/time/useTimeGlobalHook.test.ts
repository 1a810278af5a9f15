import { focusManager } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import { useTimeGlobalHook } from './useTimeGlobalHook';

jest.mock('#/shared/api/core/socketTrade/socketTradeExecute', () => ({
  socketTradeExecute: async () => Date.now() / 1000,
}));

const redrawn = jest.fn();
const visibility = jest.spyOn(document, 'visibilityState', 'get');
const show = (state: DocumentVisibilityState) => {
  visibility.mockReturnValue(state);
  document.dispatchEvent(new Event('visibilitychange'));
};
const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));

test('a new day has everything drawn again, at midnight or when somebody is next there', async () => {
  jest.useFakeTimers({ now: new Date(2025, 2, 7, 23, 50) });
  eventBusSubscribe('localizationReload', redrawn);
  renderHook(useTimeGlobalHook);
  await pass(9);
  expect(redrawn).toHaveBeenCalledTimes(0);
  await pass(2);
  expect(redrawn).toHaveBeenCalledTimes(1);

  focusManager.setFocused(false);
  await pass(24 * 60);
  expect(redrawn).toHaveBeenCalledTimes(1);
  focusManager.setFocused(true);
  expect(redrawn).toHaveBeenCalledTimes(2);

  show('hidden');
  await pass(2 * 24 * 60);
  expect(redrawn).toHaveBeenCalledTimes(2);
  show('visible');
  expect(redrawn).toHaveBeenCalledTimes(3);

  // A computer that slept in sight, or a clock that is set back.
  for (const [times, days] of [2, -1].entries()) {
    jest.setSystemTime(Date.now() + days * 24 * 60 * 60_000);
    await pass(1);
    expect(redrawn).toHaveBeenCalledTimes(4 + times);
  }
});
