/*
 * Draws a real navigator with screens made by `stackScreen` and checks what they show as they are
 * covered, uncovered, loaded, retried or deferred. Tests open a stack with `open`, act through
 * `go`, which also moves the fake clock, and then read the texts. The first registration of a name
 * stays, so each test needs route names of its own: a reused one would bring the earlier test's
 * component.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ReactNode, use, useEffect, useState } from 'react';
import { Text } from 'react-native';
import { ChunkMissingError } from '#/platform/ChunkMissingError';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import { useScreenOwnHeader } from '#/shared/designSystem/components/screen/useScreenOwnHeader';
import { madeUpRoute } from '../../../../tests/madeUpRoute';
import { NavigationDelay } from '../components/NavigationDelay';
import { Stack } from '../components/stack/Stack';
import { RootElementContext } from './RootElementContext';
import type { StackNavigation } from './StackScreenOptions';
import { stackScreen } from './stackScreen';
import { useIsLazy } from './useIsLazy';
import { useNavigation } from './useNavigation';

/**
 * Belongs to the Probe focused last. Nothing clears it between tests, so use it only after a Probe
 * has been drawn.
 */
let navigation: StackNavigation;

function Probe({ name, children }: { name: string; children?: ReactNode }) {
  const own = useNavigation();
  const isFocused = use(RootElementContext)?.isFocused;
  // Runs again when focus returns, so after going back this is Home's navigation once more.
  useEffect(() => {
    if (isFocused) navigation = own;
  }, [isFocused, own]);
  return (
    <>
      <Text>{`${name} ${useIsLazy() ? 'rests' : 'works'} top ${useInsets().top}`}</Text>
      {children}
    </>
  );
}

function Home() {
  // Local state on purpose: the count would fall back to 0 if the covered screen were unmounted.
  const [count, setCount] = useState(0);
  return (
    <Probe name={`Home ${count}`}>
      <Text onPress={() => setCount(count + 1)}>Count</Text>
    </Probe>
  );
}

function Own() {
  useScreenOwnHeader(true);
  return <Probe name="Own" />;
}

function Slow() {
  return (
    <NavigationDelay placeholder={<Text>soon</Text>}>
      <Text>now</Text>
    </NavigationDelay>
  );
}

const go = (move: () => void) =>
  act(async () => {
    // The async act and the 16 ms let promises settle and short timers run, yet stay below the 100
    // ms that a screen has for its layout after arriving.
    move();
    await jest.advanceTimersByTimeAsync(16);
  });

const open = (children: ReactNode) =>
  go(() =>
    render(
      <NavigationContainer>
        <Stack.Navigator>{children}</Stack.Navigator>
      </NavigationContainer>,
    ),
  );

// `go` moves the clock itself, which works only with fake timers.
beforeEach(() => jest.useFakeTimers());

test('a covered screen rests until it is in front again, and keeps its state', async () => {
  await open([
    stackScreen({
      name: madeUpRoute('Home'),
      getComponent: () => Home,
      options: { headerShown: false },
    }),
    stackScreen({
      name: madeUpRoute('Order'),
      // Comes as a promise, unlike Home, so the loaded path is covered too.
      getComponent: async () => () => <Probe name="Order" />,
    }),
  ]);
  fireEvent.click(screen.getByText('Count'));
  await go(() => navigation.navigate(madeUpRoute('Order')));
  // Home has no header and keeps the top inset of 16 itself; Order stands below a header and gets
  // 0.
  screen.getByText('Home 1 rests top 16');
  screen.getByText('Order works top 0');

  await go(() => navigation.goBack());
  screen.getByText('Home 1 works top 16');
  expect(screen.queryByText(/Order/)).toBeNull();
});

test('a screen that draws its own header keeps clear of the top itself', async () => {
  await open(stackScreen({ name: madeUpRoute('Own'), getComponent: () => Own }));
  screen.getByText('Own works top 16');
});

test('the first registration of a name stays, and is asked for its component once', async () => {
  const first = jest.fn(() => () => <Text>first</Text>);
  const register = (getComponent: typeof first) =>
    stackScreen({ name: madeUpRoute('Twice'), getComponent });
  register(first);
  // The second registration's element is drawn, but with the first one's component.
  await open(register(jest.fn(() => () => <Text>second</Text>)));
  screen.getByText('first');
  expect(first).toHaveBeenCalledTimes(1);
});

test('an error stays on its screen, is reported, and the screen can be tried again', async () => {
  // React logs the errors that a boundary catches, which would clutter the test's output.
  jest.spyOn(console, 'error').mockImplementation();
  // The id returned here is what the error screen must show. The unused parameters give the mock's
  // calls their types, so that the second argument can be read below.
  const onException = jest.fn((_error: unknown, _extra?: object) => 'e1');
  captureInit({ onEvent: jest.fn(), onException, onLog: jest.fn() });
  // Fails once, then loads. A loader keeps its rejected promise until it is reset, so "Loaded"
  // also shows that the retry asked anew.
  const load = jest.fn().mockRejectedValueOnce(new Error('offline'));
  load.mockResolvedValue(() => <Text>Loaded</Text>);

  await open(stackScreen({ name: madeUpRoute('Far'), getComponent: load }));
  screen.getByText(/e1/);
  expect(onException).toHaveBeenCalledTimes(1);
  expect(onException.mock.calls[0]![1]).toMatchObject({ routeName: 'Far' });

  await go(() => fireEvent.click(screen.getByTestId('Retry')));
  screen.getByText('Loaded');
});

test('a screen whose code is missing comes by itself once there is a network again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const load = jest.fn().mockRejectedValueOnce(new ChunkMissingError());
  load.mockResolvedValue(() => <Text>Loaded</Text>);

  await open(stackScreen({ name: madeUpRoute('Missing'), getComponent: load }));
  screen.getByText(/connection/);
  // Nobody presses Retry here: the browser's event alone must start the second load.
  await go(() => window.dispatchEvent(new Event('online')));
  screen.getByText('Loaded');
});

test('deferred content comes once the screen has arrived', async () => {
  await open(stackScreen({ name: madeUpRoute('Delayed'), getComponent: () => Slow }));
  screen.getByText('soon');
  // 16 + 100 ms is far from the 1000 ms after which a screen counts as laid out anyway, so that
  // fallback can't be what brings the content.
  await act(() => jest.advanceTimersByTimeAsync(100));
  screen.getByText('now');
});
