/*
 * Calls the toast functions against a mounted ToastProvider and checks what is drawn, with a clock
 * that only the tests move. Haptics are mocked, and so is the look whether a toast is in sight, so
 * a test decides when reading time runs. The toast store lives in its module and isn't emptied
 * here between tests: what one test leaves there is drawn by the next provider.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { elementIsInSight } from '#/platform/elementIsInSight';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { SessionProvider } from '#/shared/api/core/session/SessionProvider';
import { hapticPlay, hapticPlayError } from '../../core/haptic/haptic';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { ToastProvider } from './ToastProvider';
import { toastErrorShow, toastSuccessShow, toastWarningShow } from './toastShow';
import { toastNoticesEnd } from './toastStore';

jest.mock('../../core/haptic/haptic');
jest.mock('#/platform/elementIsInSight', () => ({ elementIsInSight: jest.fn() }));

/**
 * The act around it lets React apply what the timers have changed before the next expectation.
 */
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(elementIsInSight).mockReturnValue(true);
  // Comes before the render, so that all timers of the provider run on the clock that `wait`
  // moves.
  jest.useFakeTimers();
  render(
    <SessionProvider>
      <ToastProvider />
    </SessionProvider>,
  );
});
afterEach(() => {
  jest.useRealTimers();
});

test('a toast stays long enough to be read, a press sends it away, a new one takes its place', async () => {
  act(() => toastErrorShow('Your balance is too low', { title: 'Order not placed' }));
  expect(screen.getByRole('alert').textContent).toContain('Order not placed');
  // Text and title have 23 + 16 characters, so reading takes 3000 + 50 * 39 = 4950 ms: the error
  // would still be there if nothing took its place.
  await wait(3000);
  act(() => toastSuccessShow('Address copied'));
  expect(screen.queryByRole('alert')).toBeNull();

  // 14 characters take 3700 ms. After 3000 there are 700 left; the eighth look, at 4000, brings
  // them below zero.
  await wait(3000);
  expect(screen.getByText('Address copied')).toBeTruthy();
  await wait(4000);
  // A wait of its own: the hiding is drawn when the act before it ends, and only then does the
  // timer start that takes the toast out of the store.
  await wait(MODAL_CLOSE_DURATION);
  expect(screen.queryByText('Address copied')).toBeNull();

  act(() => toastSuccessShow('Saved'));
  fireEvent.click(screen.getByText('Saved'));
  await wait(MODAL_CLOSE_DURATION);
  expect(screen.queryByText('Saved')).toBeNull();
});

test('what nobody can see isn’t read', async () => {
  act(() => toastSuccessShow('You’re in another account now'));
  // 29 characters take 4450 ms. Four looks leave 2450, the minute out of sight takes nothing, and
  // four more looks leave 450, so the toast is still there until the next look.
  await wait(2000);
  jest.mocked(elementIsInSight).mockReturnValue(false);
  await wait(60_000);
  jest.mocked(elementIsInSight).mockReturnValue(true);
  await wait(2000);
  expect(screen.getByText('You’re in another account now')).toBeTruthy();
  await wait(1000);
  await wait(MODAL_CLOSE_DURATION);
  expect(screen.queryByText('You’re in another account now')).toBeNull();
});

test('a notice gives way to no other toast, and goes once it was read or is over', async () => {
  const notice = () => screen.queryByText('Check your orders');
  const show = () => act(() => toastErrorShow('Check your orders', { subject: 'orders' }));
  show();
  await wait(1000);
  act(() => toastErrorShow('No connection'));
  // The notice was read long ago, but without a touch it stays; the other toast has come and gone
  // meanwhile.
  await wait(60_000);
  await wait(MODAL_CLOSE_DURATION);
  expect(notice()).toBeTruthy();
  expect(screen.queryByText('No connection')).toBeNull();
  fireEvent.pointerDown(document.body);
  await wait(MODAL_CLOSE_DURATION);
  expect(notice()).toBeNull();

  show();
  // Now the touch comes first: 3850 ms are needed, and after 2000 the notice is still unread, so
  // it stays.
  fireEvent.pointerDown(document.body);
  await wait(2000);
  expect(notice()).toBeTruthy();
  // A subject that the notice doesn't have leaves it the same object, so its reading time isn't
  // started anew.
  act(() => toastNoticesEnd('cards'));
  await wait(MODAL_CLOSE_DURATION);
  expect(notice()).toBeTruthy();
  // With its last subject gone the notice leaves at once, read or not.
  act(() => toastNoticesEnd('orders'));
  await wait(MODAL_CLOSE_DURATION);
  expect(notice()).toBeNull();
});

test('errors and warnings can be felt, unless the caller keeps an error quiet', () => {
  act(() => {
    toastErrorShow('Quiet', { shouldPlayHaptic: false });
    toastSuccessShow('Done');
  });
  expect(hapticPlayError).not.toHaveBeenCalled();
  act(() => {
    toastErrorShow('Loud');
    toastWarningShow('Careful');
  });
  expect(hapticPlayError).toHaveBeenCalledTimes(1);
  expect(hapticPlay).toHaveBeenCalledWith('notificationWarning');
});

test('a notice waits for the account that it belongs to', () => {
  const enter = (externalId: string) => () =>
    apiStoreActions().setSession({ externalId, mainAccountExternalId: null, type: 'main' });
  act(enter('main'));
  // No account is named, so the notice belongs to the one signed in at this moment, `main`. The
  // other account only hides it; it stays in the store.
  act(() => toastErrorShow('Check your orders', { subject: 'orders' }));
  act(enter('savings'));
  expect(screen.queryByText('Check your orders')).toBeNull();
  act(enter('main'));
  expect(screen.getByText('Check your orders')).toBeTruthy();
});
