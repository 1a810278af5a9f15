/*
 * Mounts the maintenance screen in a real stack with only the HTTP call mocked, and presses
 * refresh under three answers in turn: a 503, a network failure and a success. The steps share one
 * mounted tree and one query client, so their order matters: the screen is gone after the last.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { MaintenanceScreen } from './MaintenanceScreen';

jest.mock('#/shared/api/core/http/httpExecute', () => ({ httpExecute: jest.fn() }));

/**
 * Makes a move and lets ten seconds of fake time pass inside act, so that the requests, timers and
 * renders it sets off are done before the next check.
 */
const go = (move: () => void) =>
  act(async () => {
    move();
    await jest.advanceTimersByTimeAsync(10_000);
  });

test('a refresh leads home only when the exchange says that it is up', async () => {
  // Must come before the first go, which advances the fake clock.
  jest.useFakeTimers();
  const down = new HttpError({ tag: 'api', status: 503 });
  // This answer stays until it is replaced, so it also serves the request made on mounting.
  jest.mocked(httpExecute).mockRejectedValue(down);
  await go(() =>
    render(
      <QueryClientProvider client={queryClient}>
        <NavigationContainer>
          <Stack.Navigator initialRouteName="Maintenance">
            {stackScreen({ name: 'Tabs', getComponent: () => () => <Text>home</Text> })}
            {stackScreen({ name: 'Maintenance', getComponent: () => MaintenanceScreen })}
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>,
    ),
  );
  const refresh = () => go(() => fireEvent.click(screen.getByTestId('MaintenanceRefresh')));

  await refresh();
  expect(screen.queryByText('home')).toBeNull();
  // An error that says nothing about the exchange must not count as it being up again.
  jest.mocked(httpExecute).mockRejectedValue(new Error('No network'));
  await refresh();
  expect(screen.queryByText('home')).toBeNull();
  jest.mocked(httpExecute).mockResolvedValue({});
  await refresh();
  // getByText throws when nothing matches, so this line is itself the check.
  screen.getByText('home');
});
