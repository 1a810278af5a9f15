import { focusManager } from '@tanstack/react-query';
import { apiSessionInvalidate } from './apiSessionChange';
import { apiSessionIdleWatch } from './apiSessionIdleWatch';

jest.mock('./apiSessionChange');
jest.mock('./apiUser', () => ({ apiUser: () => ({ logoutTime: 15 }) }));

const MINUTE = 60_000;

test('asks whether the session is over when it must be, and then so seldom that two windows let it end', async () => {
  jest.useFakeTimers();
  const ask = jest.mocked(apiSessionInvalidate);
  const askedAfter = async (minutes: number) => {
    ask.mockClear();
    await jest.advanceTimersByTimeAsync((minutes - 1) * MINUTE);
    expect(ask).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(ask).toHaveBeenCalledTimes(1);
  };
  const stop = apiSessionIdleWatch();
  focusManager.setFocused(false);

  ask.mockRejectedValueOnce(new Error('offline'));
  await askedAfter(16);
  ask.mockResolvedValue(null);
  await askedAfter(1);
  await askedAfter(31);

  focusManager.setFocused(true);
  ask.mockClear();
  await jest.advanceTimersByTimeAsync(60 * MINUTE);
  expect(ask).not.toHaveBeenCalled();
  stop();
});
