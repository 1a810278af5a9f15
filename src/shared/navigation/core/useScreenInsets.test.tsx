/*
 * Checks the side insets inside `ScreenInsetProvider` at three page widths, with and without
 * `FullWidth` around the content.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { FullWidth } from '#/shared/designSystem/components/insets/FullWidth';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import { ScreenInsetProvider } from './ScreenInsetProvider';

function Screen({ children }: { children: ReactNode }) {
  return <ScreenInsetProvider>{children}</ScreenInsetProvider>;
}

function ChartScreen({ children }: { children: ReactNode }) {
  return (
    <Screen>
      <FullWidth>{children}</FullWidth>
    </Screen>
  );
}

// At 1025 the margins of 152 leave a column of 721; at 740 the minimum of 16 holds.
test.each([
  ['a phone', 390, 16],
  ['a tablet on which the column just fits', 740, 16],
  ['a wide tablet', 1025, 152],
])('on %s the content stands between its margins, and a chart takes all', (_name, width, side) => {
  // The test DOM does no layout, so the width is faked, and the `resize` event makes listeners
  // read it.
  const page = jest.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(width);
  act(() => void window.dispatchEvent(new Event('resize')));
  const sidesIn = (wrapper: typeof Screen) => {
    const { left, right } = renderHook(useInsets, { wrapper }).result.current;
    return [left, right];
  };
  expect(sidesIn(Screen)).toEqual([side, side]);
  expect(sidesIn(ChartScreen)).toEqual([16, 16]);
  page.mockRestore();
});
