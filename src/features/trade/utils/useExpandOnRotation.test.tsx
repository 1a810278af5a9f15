/*
 * Renders the hook once per row, with one condition moved away from a baseline in which the chart
 * does open. Each run feeds the mocked platform from that row, takes the listener that the hook
 * registered, plays one turn of the phone through it and counts the calls to expand.
 */
import { act, renderHook } from '@testing-library/react';
import {
  autoRotateIsEnabled,
  deviceScreenSizeGet,
  type Orientation,
  orientationSubscribe,
} from '#/platform/orientation';
import { PinActiveContext } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { expandChartStoreActions } from '../core/chart/display/expandChartStore';
import { useExpandOnRotation } from './useExpandOnRotation';

jest.mock('#/shared/navigation/core/useNavigation');
jest.mock('#/platform/orientation');

const usual = {
  disabled: false,
  enable: true,
  focused: true,
  pin: false,
  to: 'landscapeLeft',
  width: 390,
};

// A row names just what differs from the usual values, so each false row shows that its one
// condition is enough to keep the chart shut.
test.each([
  ['sideways', {}, true],
  ['upright', { to: 'portrait' }, false],
  ['while the button is disabled', { disabled: true }, false],
  ['with the setting off', { enable: false }, false],
  ['behind the PIN lock', { pin: true }, false],
  ['on another screen', { focused: false }, false],
  ['that is a tablet', { width: 800 }, false],
])('a phone turned %s: the chart opens %j', async (_, change, opens) => {
  const given = { ...usual, ...change };
  jest.mocked(useNavigation).mockReturnValue({ isFocused: () => given.focused } as never);
  jest.mocked(deviceScreenSizeGet).mockReturnValue({ width: given.width, height: 1000 });
  jest.mocked(autoRotateIsEnabled).mockResolvedValue(true);
  expandChartStoreActions().setEnableScreenRotation(given.enable);
  const expand = jest.fn();
  renderHook(() => useExpandOnRotation(given.disabled, expand), {
    wrapper: ({ children }) => <PinActiveContext value={given.pin}>{children}</PinActiveContext>,
  });
  // The hook subscribes in an effect, so the listener exists only after rendering. The last call
  // belongs to this row's hook, whatever earlier rows left in the mock.
  const [turn] = jest.mocked(orientationSubscribe).mock.lastCall!;
  // The listener returns nothing to wait for; the async act lets the awaited auto-rotate answer
  // settle before the calls are counted.
  await act(async () => turn(given.to as Orientation));
  expect(expand).toHaveBeenCalledTimes(opens ? 1 : 0);
});
