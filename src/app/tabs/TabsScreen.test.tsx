/*
 * Drives the whole tab screen with real navigation, session and query providers, while HTTP, the
 * popover and three of the screens are mocked. Time is faked, so each step goes through `go`,
 * which acts and then lets timers and promises run. The tests cover lazy mounting, the coin's
 * press area and holding Home down.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { apiStore } from '#/shared/api/core/session/apiStore';
import { SessionProvider } from '#/shared/api/core/session/SessionProvider';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { popoverPresent } from '#/shared/designSystem';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { TabsScreen } from './TabsScreen';

jest.mock('#/shared/api/core/http/httpExecute', () => ({ httpExecute: jest.fn() }));
// With the popover mocked the menu itself never mounts, so its own query can't add to the requests
// counted below.
jest.mock('#/shared/designSystem/components/popover/popoverPresent', () => ({
  popoverPresent: jest.fn(async () => {}),
}));
// Jest lifts these mocks above the imports and lets a factory refer to outer names only if they
// begin with "mock", in any case; MockTab has to keep that prefix.
jest.mock('#/features/home/screens/HomeScreen', () => ({
  HomeScreen: () => <MockTab name="home" />,
}));
jest.mock('#/features/markets/screens/MarketsScreen', () => ({
  MarketsScreen: () => <MockTab name="markets" />,
}));
jest.mock('#/features/trade/screens/TradeScreen', () => ({
  TradeScreen: () => <MockTab name="trade" />,
}));

function MockTab({ name }: { name: string }) {
  // Shows as text whether the tab is in front or resting.
  return <Text>{`${name} ${useIsLazy() ? 'rests' : 'works'}`}</Text>;
}

const onEvent = jest.fn();
const session = { externalId: 'ada', mainAccountExternalId: null, type: 'main' } as const;
/**
 * The default of 16 milliseconds is about one frame.
 */
const go = (move: () => void, milliseconds = 16) =>
  act(async () => {
    move();
    await jest.advanceTimersByTimeAsync(milliseconds);
  });

function open({ isLoggedIn = true } = {}) {
  // Set before the render, so that the first draw already has the right session.
  apiStore.setState({ session: isLoggedIn ? session : null });
  return go(() =>
    render(
      <QueryClientProvider client={queryClient}>
        <SessionProvider>
          <NavigationContainer>
            <TabsScreen />
          </NavigationContainer>
        </SessionProvider>
      </QueryClientProvider>,
    ),
  );
}

const press = (tab: string) => go(() => fireEvent.click(screen.getByTestId(`Tab/${tab}`)));

async function homeHold() {
  const button = screen.getByTestId('Tab/Home');
  // 600 milliseconds is well over the button's long-press delay of 250.
  await go(() => fireEvent.mouseDown(button), 600);
  await go(() => fireEvent.mouseUp(button));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // A list left in the cache by an earlier test would spare the request that a later one counts.
  queryClient.clear();
  captureInit({ onEvent, onException: () => '', onLog: () => {} });
  jest.mocked(httpExecute).mockImplementation(async () => ({
    data: [],
    pagination: { limit: 20, offset: 0 },
  }));
});

test('a tab is made when it is first opened, and rests behind the others', async () => {
  await open();
  screen.getByText('home works');
  // Not merely resting: the tab hasn't been mounted at all.
  expect(screen.queryByText(/markets/)).toBeNull();
  await press('Markets');
  screen.getByText('markets works');
  screen.getByText('home rests');
  expect(onEvent.mock.lastCall).toEqual([{ name: 'mobile_tabs_markets_click', params: null }]);
});

test('only the coin takes presses while it shows; on Trade the whole cell does', async () => {
  await open();
  // 70px is twice the coin's radius of 35. When the coin is hidden, the Pressable fills its cell
  // and has no such width.
  const isRound = () => getComputedStyle(screen.getByTestId('Tab/Convert')).width === '70px';
  expect(isRound()).toBe(true);
  await press('Trade');
  expect(isRound()).toBe(false);
  await press('Markets');
  expect(isRound()).toBe(true);
});

test('Home held down fetches the sub-accounts once and offers them', async () => {
  await open();
  await homeHold();
  // The second hold finds the list in the cache, so there are two popovers but one request.
  await homeHold();
  const lists = jest
    .mocked(httpExecute)
    .mock.calls.filter(([request]) => request.url.path === '/v2/sub-account');
  expect(lists).toHaveLength(1);
  expect(popoverPresent).toHaveBeenCalledTimes(2);
});

test('Home held down does nothing while nobody is signed in', async () => {
  await open({ isLoggedIn: false });
  await homeHold();
  expect(popoverPresent).not.toHaveBeenCalled();
});
