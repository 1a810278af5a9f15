/*
 * Tests the tour's saved progress and the run of a single part. The store starts from progress
 * saved under version 0, so the first test passes through the migration; the second one drives a
 * fake tour by its events and fake timers.
 */
import type { TooltipHandle } from '#/shared/designSystem';
import { tooltipEventsMake } from '#/shared/designSystem/components/tour/tooltipEventsMake';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { TradeOnboardingPart } from './TradeOnboardingPart';
import { tradeOnboardingRun } from './tradeOnboardingRun';
import { tradeOnboardingStore, tradeOnboardingStoreActions } from './tradeOnboardingStore';

const { One, Two } = TradeOnboardingPart;
/**
 * Neither null nor an empty object says what was seen: the migration goes by the tab names alone.
 */
const saved = new Map<string, string>([
  [
    'onboardingStore',
    JSON.stringify({ state: { flows: { futures: null, spot: {} } }, version: 0 }),
  ],
]);

// The storage has to be in place before the tests read the store.
beforeAll(() => {
  storeInit({
    storage: {
      getItem: (key) => saved.get(key) ?? null,
      removeItem: (key) => void saved.delete(key),
      setItem: (key, value) => void saved.set(key, value),
    },
  });
});

test('progress of the earlier tour counts as all; the second part follows an order, once', () => {
  const seen = { part1: true, part2: true };
  expect(tradeOnboardingStore.getState().flows).toEqual({ futures: seen, spot: seen });

  const { markPartStarted, notifyOrderPlaced, replay } = tradeOnboardingStoreActions();
  const pending = () => tradeOnboardingStore.getState().pendingPart2;
  // Spot already counts as seen, so its order makes nothing due, whereas margin has no progress
  // yet.
  notifyOrderPlaced('spot');
  expect(pending()).toBeUndefined();
  notifyOrderPlaced('margin');
  // Starting the first part leaves the due second part alone; only starting the second clears it.
  markPartStarted('margin', One);
  expect(pending()).toBe('margin');
  markPartStarted('margin', Two);
  expect(pending()).toBeUndefined();
  replay('futures');
  notifyOrderPlaced('futures');
  expect(pending()).toBe('futures');
  // Only `flows` is saved, so the pending tab doesn't appear here. The replay reset `part2` of
  // futures alone.
  expect(JSON.parse(saved.get('onboardingStore')!)).toEqual({
    state: { flows: { futures: { part1: true, part2: false }, margin: seen, spot: seen } },
    version: 1,
  });
});

test('a part is active from its start to its end, and not longer than 2 s if it cannot begin', async () => {
  jest.useFakeTimers();
  const events = tooltipEventsMake();
  const tour: TooltipHandle = { events, start: jest.fn(), stop: jest.fn() };
  const run = () =>
    tradeOnboardingRun({
      chartPreview: { current: null },
      part: One,
      scrollRef: { current: null },
      tooltip: { current: tour },
    });
  const activePart = () => tradeOnboardingStore.getState().activePart;

  /** First the run waits for the flags, which never come here. */
  const flagsPass = () => jest.advanceTimersByTimeAsync(2000);

  // This tour emits no events. After 2000 ms for the flags the part becomes active, is still so
  // 1999 ms later, and ends with the next millisecond.
  const blocked = run();
  await flagsPass();
  await jest.advanceTimersByTimeAsync(1999);
  expect(activePart()).toBe(One);
  await jest.advanceTimersByTimeAsync(1);
  await blocked;
  expect(activePart()).toBeUndefined();

  const shown = run();
  await flagsPass();
  // The start event clears the time limit, so a minute later the part is still active and only the
  // stop event ends it.
  events.emit('start');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(activePart()).toBe(One);
  events.emit('stop');
  await shown;
  expect(activePart()).toBeUndefined();
});
