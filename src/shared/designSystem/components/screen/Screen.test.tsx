import { render, screen } from '@testing-library/react';
import { type ReactNode, useContext } from 'react';
import { Text } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Screen } from './Screen';
import { ScreenContext } from './ScreenContext';

function Shell({ children }: { children: ReactNode }) {
  const keyboardOffset = useSharedValue(0);
  return (
    <ScreenContext value={{ isHeaderOverlay: true, keyboardOffset }}>{children}</ScreenContext>
  );
}

function Overlay() {
  const isHeaderOverlay = useContext(ScreenContext)?.isHeaderOverlay;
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
  expect(screen.getByTestId('overlay').textContent).toBe('true');
  rerender(
    <Screen>
      <Screen.Header />
      <Screen.Content>
        <Overlay />
      </Screen.Content>
    </Screen>,
  );
  expect(screen.getByTestId('overlay').textContent).toBe('false');
});

test('parts that follow the keyboard fail outside a stack screen', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() =>
    render(
      <Screen>
        <Screen.Content />
      </Screen>,
    ),
  ).toThrow('Screen.Content can only be used inside Screen');
});
