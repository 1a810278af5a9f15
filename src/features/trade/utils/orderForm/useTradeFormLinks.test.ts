/*
 * Emits order book prices on the event bus and checks that useTradeFormPickedPrice passes them on
 * only while its screen has focus.
 */
import { renderHook } from '@testing-library/react';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useTradeFormPickedPrice } from './useTradeFormLinks';

jest.mock('#/shared/navigation/core/useNavigation');

test('a price of the order book is taken over, but not from a screen above', () => {
  const isFocused = jest.fn(() => true);
  jest.mocked(useNavigation).mockReturnValue({ isFocused } as never);
  const onPick = jest.fn();
  renderHook(() => useTradeFormPickedPrice({ isEnabled: true, onPick, surface: 'preview' }));
  eventBusEmit('depth', '100');
  // The hook asks for focus at each event, so the change counts without a new render.
  isFocused.mockReturnValue(false);
  eventBusEmit('depth', '7');
  expect(onPick.mock.calls).toEqual([['100']]);
});
