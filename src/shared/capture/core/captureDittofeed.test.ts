/*
 * Checks when queued events are sent and when they are dropped, with fake timers and a mocked
 * request. Each `appStart` loads the modules anew, so their variables are lost as in a restart
 * while the stored queue remains; `beforeEach` empties that storage between tests.
 */
import { storage } from '#/shared/other/utils/storage/storage';
import type { CaptureQueuedEvent } from './captureStore';

const mockSent = jest.fn();
jest.mock('#/shared/api/core/http/httpExecute', () => ({ httpExecute: mockSent }));

/** Every module anew, as a restart of the app finds them; the storage stays. */
function appStart() {
  jest.resetModules();
  require('#/shared/other/core/store/storeInitialization');
  return require('./captureDittofeed') as typeof import('./captureDittofeed');
}

/**
 * Gives one list of names per request, so the expectations also show how events were split into
 * batches.
 */
const sentNames = () =>
  mockSent.mock.calls.map(([request]) =>
    request.body.events.map(({ event }: CaptureQueuedEvent) => event),
  );

beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
  mockSent.mockClear();
});
afterEach(() => jest.useRealTimers());

test('events go together: after 30 seconds, or when there are 20', async () => {
  const { captureDittofeedEvent } = appStart();
  captureDittofeedEvent({ name: 'first', params: null });
  await jest.advanceTimersByTimeAsync(29_000);
  // The second event does not restart the timer: the batch leaves 30 seconds after the first one,
  // one second from here.
  captureDittofeedEvent({ name: 'second', params: { a: 1 } });
  expect(mockSent).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect(mockSent.mock.calls[0][0]).toMatchObject({
    method: 'POST',
    url: { path: '/v2/tracking/events' },
    body: { events: [{ event: 'first', properties: null }, { properties: { a: 1 } }] },
  });

  // The twentieth event sends its batch at once; the twenty-first starts a new one, which leaves
  // when the timer ends.
  const names = Array.from({ length: 21 }, (_, index) => `event-${index}`);
  for (const name of names) captureDittofeedEvent({ name, params: null });
  await jest.advanceTimersByTimeAsync(30_000);
  expect(sentNames().slice(1)).toEqual([names.slice(0, 20), names.slice(20)]);
});

test('events of an earlier run are dropped without taking the new ones with them', async () => {
  appStart().captureDittofeedEvent({ name: 'old', params: null });
  // The timer of the ended run must not fire, or it would deal with the old event before the new
  // run does.
  jest.clearAllTimers();
  // Five minutes is well past the 60 seconds after which a queue counts as stale.
  jest.setSystemTime(Date.now() + 5 * 60_000);

  appStart().captureDittofeedEvent({ name: 'new', params: null });
  await jest.advanceTimersByTimeAsync(30_000);
  expect(sentNames()).toEqual([['new']]);
});
