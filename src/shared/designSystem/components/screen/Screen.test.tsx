/*
 * Checks what a screen tells its content about the navigation header, and that content refuses to
 * render without a shell. `Shell` plays the part of the stack screen by providing the context, and
 * `Overlay` prints what reaches the content through `Screen`.
 */
import { render, screen } from '@testing-library/react';
import { type ReactNode, use } from 'react';
import { Text } from 'react-native';
import { liveMake } from '#/shared/other/core/live';
import { Screen } from './Screen';
import { ScreenContext } from './ScreenContext';

const shell = { isHeaderOverlay: true, keyboardOffset: liveMake(0) };

function Shell({ children }: { children: ReactNode }) {
  return <ScreenContext value={shell}>{children}</ScreenContext>;
}

function Overlay() {
  const isHeaderOverlay = use(ScreenContext)?.isHeaderOverlay;
  return <Text testID="overlay">{String(isHeaderOverlay)}</Text>;
}

test('the navigation header lies over the content unless the screen has a header area', () => {
  const { rerender } = render(
    <Screen>
      <Screen.Content>
        <Overlay />
      </Screen.Content>
    </Screen>,
    { wrapper: Shell },
  );
  // The shell's own value comes through unchanged, as no header part has registered.
  expect(screen.getByTestId('overlay').textContent).toBe('true');
  rerender(
    <Screen>
      <Screen.Header />
      <Screen.Content>
        <Overlay />
      </Screen.Content>
    </Screen>,
  );
  // The added header has raised the screen's count to 1, which turns the flag off although the
  // shell still says `true`.
  expect(screen.getByTestId('overlay').textContent).toBe('false');
});

test('parts that follow the keyboard fail outside a stack screen', () => {
  // React logs errors thrown while rendering, which would clutter the output of a passing test.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() =>
    render(
      <Screen>
        <Screen.Content />
      </Screen>,
    ),
  ).toThrow('Screen.Content can only be used inside Screen');
});
