/*
 * Runs the idle watch on fake time, to see when the app's reads rest and when it asks whether the
 * session is over. The mocked apiUser sets the logout options, and the mocked apiSessionInvalidate
 * counts the questions. Time adds up within a test, so the expected minutes depend on the steps
 * before.
 */
import { fireEvent } from '@testing-library/react';
import { endAll } from '#/shared/other/core/endAll';
import { storage } from '#/shared/other/utils/storage/storage';
import { queryClient } from '../query/queryClient';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryInvalidate } from '../query/queryInvalidate';
import { querySubscribe } from '../query/querySubscribe';
import { apiSessionInvalidate } from './apiSessionChange';
import { apiSessionIdleWatch } from './apiSessionIdleWatch';
import type { ApiUser } from './apiSettingsTypes';
import { apiUser } from './apiUser';

jest.mock('./apiSessionChange');
jest.mock('./apiUser');

const MINUTE = 60_000;

function userIs(user: Pick<ApiUser, 'autoexit' | 'logoutTime'>): void {
  jest.mocked(apiUser).mockReturnValue(user as ApiUser);
}

beforeEach(() => jest.useFakeTimers());

test('a screen that nobody touches rests before the exchange would log out, until the next touch', async () => {
  const queryFn = jest.fn(async () => 1);
  queryClient.mount();
  const config = queryConfigMake({
    queryKey: ['thing', {}],
    queryFn,
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
  const stops = [apiSessionIdleWatch(), querySubscribe({ ...config, enabled: true })];
  const readsIn = async (minutes: number) => {
    queryFn.mockClear();
    await jest.advanceTimersByTimeAsync(minutes * MINUTE);
    return queryFn.mock.calls.length;
  };
  userIs({ autoexit: 0, logoutTime: null });
  expect(await readsIn(9)).toBeGreaterThan(30);

  userIs({ autoexit: 1, logoutTime: 15 });
  // Minute 9 to 10: the five-minute timer fired at 5, with autoexit still 0, and at 10 takes the
  // focus away. The 14 minutes that follow stay below the 16 after which the watch would ask.
  expect(await readsIn(1)).toBeGreaterThan(2);
  expect(await readsIn(14)).toBe(0);
  // Nor does an event have it read.
  await queryInvalidate(config);
  expect(await readsIn(0)).toBe(0);
  fireEvent.pointerDown(document.body);
  expect(await readsIn(0)).toBe(1);
  expect(await readsIn(0.25)).toBe(1);

  endAll(stops)();
  queryClient.unmount();
});

test('asks whether the session is over when it must be, counted from whichever window rested last', async () => {
  const ask = jest.mocked(apiSessionInvalidate);
  const askedAfter = async (minutes: number) => {
    // Clears the calls only; the answers set for the mock stay.
    ask.mockClear();
    await jest.advanceTimersByTimeAsync((minutes - 1) * MINUTE);
    expect(ask).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(ask).toHaveBeenCalledTimes(1);
  };
  const stop = apiSessionIdleWatch();

  userIs({ autoexit: 1, logoutTime: 15 });
  ask.mockRejectedValueOnce(new Error('offline'));
  // Five minutes until the screen rests, then logoutTime plus one: 15 + 1 = 16.
  await askedAfter(5 + 16);
  ask.mockResolvedValue(null);
  // The failure left quietSince as it was, so the next minute's tick asks again.
  await askedAfter(1);
  await jest.advanceTimersByTimeAsync(10 * MINUTE);
  // Acts as another window that has just come to rest: 16 minutes count from here, not the 6 that
  // were left.
  storage.set('session.quietSince', Date.now());
  await askedAfter(16);

  // An exchange that keeps the time to itself is asked ever less often, so that the session can end.
  userIs({ autoexit: 1 });
  // The touch sets the guess back to 15.
  fireEvent.pointerDown(document.body);
  await askedAfter(5 + 16);
  // The answer raised the guess to 15 * 4 = 60, and one minute is added.
  await askedAfter(61);
  stop();
});
