/*
 * Renders usePinGate with a real query client and a session from context, and checks when the lock
 * covers the app. The stored PIN, the app's state events, the page's visibility and the clock are
 * all under the tests' control. Tests put a PIN record into the query cache, open the gate through
 * the hook's own setter, and then let time pass in or out of sight.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import type { AppStateStatus } from '#/platform/appState';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { SessionContext } from '#/shared/api/core/session/SessionProvider';
import type { AuthPinRecord } from '../../core/pin/AuthPinRecord';
import { authPinQuery } from '../../core/pin/authPinQuery';
import { usePinGate } from './usePinGate';

/**
 * Jest lifts the mock factories above the imports and lets them refer to outer variables only if
 * their names begin with "mock". The arrow function reads this one when called, by which time it
 * exists.
 */
const mockPinRead = jest.fn();
let mockListener: (status: AppStateStatus) => void;

jest.mock('../../core/pin/authPinStorage', () => ({ authPinRead: () => mockPinRead() }));
jest.mock('#/shared/other/features/useAppFeatures', () => ({ useAppFeatures: () => ({}) }));
jest.mock('#/platform/ActivityAppState', () => ({
  ActivityAppState: {
    addEventListener: (_: string, listener: typeof mockListener) => {
      // Keeps the listener that was added last, so that the tests can send state events
      // themselves.
      mockListener = listener;
      return { remove: () => {} };
    },
  },
}));

const PRESENT = { state: 'present', pin: 'x' } as const;
const ABSENT = { state: 'absent' } as const;

const visibility = jest.spyOn(document, 'visibilityState', 'get');
let session: ApiSession | null;

function start() {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>
      <SessionContext value={session}>{children}</SessionContext>
    </QueryClientProvider>
  );
  return renderHook(usePinGate, { wrapper });
}

function isLocked(gate: ReturnType<typeof start>) {
  return gate.result.current[0];
}

async function pinChange(record: AuthPinRecord) {
  await act(async () => {
    queryUpdate(authPinQuery(), record);
    // Lets the query's observers hear of the new record and render before act ends.
    await jest.advanceTimersByTimeAsync(1);
  });
}

/**
 * Leaves and comes back: the page's visibility and the state event change together, as both may be
 * looked at.
 */
async function away(milliseconds: number) {
  await act(async () => {
    visibility.mockReturnValue('hidden');
    mockListener('background');
    await jest.advanceTimersByTimeAsync(milliseconds);
    visibility.mockReturnValue('visible');
    mockListener('active');
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  // The client is shared by the whole module, so a record from one test would otherwise open or
  // lock the next.
  queryClient.clear();
  visibility.mockReturnValue('visible');
  session = { externalId: '1', mainAccountExternalId: null, type: 'main' };
  // A read that never settles: the record stays unknown until a test supplies it.
  mockPinRead.mockReturnValue(new Promise(() => {}));
});

afterEach(() => jest.useRealTimers());

test('the app starts locked, and locks again after a minute away', async () => {
  queryUpdate(authPinQuery(), PRESENT);
  const gate = start();
  expect(isLocked(gate)).toBe(true);
  act(() => gate.result.current[1](false));
  expect(isLocked(gate)).toBe(false);
  // One second short of AWAY_MAX, which is 60 000 ms; the next absence reaches it exactly, and
  // that is enough to lock.
  await away(59_000);
  expect(isLocked(gate)).toBe(false);
  await away(60_000);
  expect(isLocked(gate)).toBe(true);
});

test('a computer that slept for a minute with the app in sight finds it locked', async () => {
  queryUpdate(authPinQuery(), PRESENT);
  const gate = start();
  act(() => gate.result.current[1](false));
  for (const [slept, isLate] of [
    [50_000, false],
    [60_000, true],
  ] as const) {
    await act(async () => {
      await jest.advanceTimersByTimeAsync(1_000);
      // Moves the clock without firing timers, as sleep does. The second that follows lets timers
      // run and meet the jump: 50 s asleep stay under the minute, 60 s don't.
      jest.setSystemTime(Date.now() + slept);
      await jest.advanceTimersByTimeAsync(1_000);
    });
    expect(isLocked(gate)).toBe(isLate);
  }
});

test('it stays covered until the PIN is known, and opens when there is none', async () => {
  const gate = start();
  expect(isLocked(gate)).toBe(true);
  await pinChange(ABSENT);
  expect(isLocked(gate)).toBe(false);

  // A PIN made while the app is open doesn't lock it at once; only the next minute away does.
  await pinChange(PRESENT);
  expect(isLocked(gate)).toBe(false);
  await away(60_000);
  expect(isLocked(gate)).toBe(true);
});

test('a session that appears over a PIN left behind is locked', () => {
  queryUpdate(authPinQuery(), PRESENT);
  const signedIn = session;
  session = null;
  const gate = start();
  // Unlocked only because nobody is signed in. The gate itself is still closed, as the PIN isn't
  // known to be absent, so the session alone brings the lock back.
  expect(isLocked(gate)).toBe(false);
  session = signedIn;
  // Renders the wrapper again, which then reads the changed session variable.
  gate.rerender();
  expect(isLocked(gate)).toBe(true);
});

test('a covered main screen locks the app in time, without a return', async () => {
  queryUpdate(authPinQuery(), PRESENT);
  const gate = start();
  act(() => gate.result.current[1](false));
  await act(async () => {
    // No 'active' event follows and the page stays visible, so the lock has to come from the
    // passing of time alone.
    mockListener('background');
    await jest.advanceTimersByTimeAsync(60_000);
  });
  expect(isLocked(gate)).toBe(true);
});
