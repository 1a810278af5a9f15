/*
 * Plays each story against the hook on fake time and compares the toasts, in their order, with the
 * expected ones. A story is a row of words: names change the network, the visibility or the
 * socket, and numbers let seconds pass. Each story starts on an open socket.
 */
import { renderHook } from '@testing-library/react';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { FakeWebSocket } from '../socket/FakeWebSocket';
import { useConnectionToast } from './useConnectionToast';

jest.mock('#/shared/designSystem/components/toast/toastShow');

beforeAll(() => {
  FakeWebSocket.install();
  jest.useFakeTimers();
});

const steps = {
  lose: () => window.dispatchEvent(new Event('offline')),
  find: () => window.dispatchEvent(new Event('online')),
  // Hiding and showing send the same event: the loop sets the visibility first, and that alone
  // tells them apart.
  hide: () => document.dispatchEvent(new Event('visibilitychange')),
  show: () => document.dispatchEvent(new Event('visibilitychange')),
  drop: () => FakeWebSocket.last().drop(),
  open: () => FakeWebSocket.last().open(),
  // Opens a socket that leaves pings unanswered. Its story expects no "restored", so such an
  // opening doesn't count as a return.
  mute: () => {
    FakeWebSocket.last().answersPings = false;
    FakeWebSocket.last().open();
  },
};

// The waits lie around the two limits, 5 seconds for the network and 8 for the exchange alone:
// "drop 6" is still silent, "drop 9" isn't.
test.each([
  ['a short loss', 'lose 3 find 9', ''],
  ['a long loss', 'lose 6 find', 'lost restored'],
  ['a loss in the background', 'hide lose 9 find show 9', ''],
  ['a loss that lasts beyond the background', 'hide lose 9 show 6', 'lost'],
  ['a return in the background', 'lose 1 hide find 9 show 9', ''],
  ['an exchange that starts anew', 'drop 6 open 9', ''],
  ['an exchange that is away', 'drop 9 open 1', 'lost restored'],
  ['an exchange that is away behind a line that opens', 'drop 6 mute 6', 'lost'],
])('%s', (_, story, toasts) => {
  const shown: string[] = [];
  jest.mocked(toastErrorShow).mockImplementation(() => void shown.push('lost'));
  jest.mocked(toastSuccessShow).mockImplementation(() => void shown.push('restored'));
  const { unmount } = renderHook(useConnectionToast);
  FakeWebSocket.last().open();
  jest.advanceTimersByTime(0);

  for (const step of story.split(' ')) {
    if (step === 'lose' || step === 'find') {
      jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(step === 'find');
    }
    if (step === 'hide' || step === 'show') {
      const visibility = step === 'show' ? 'visible' : 'hidden';
      jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
    }
    if (step in steps) steps[step as keyof typeof steps]();
    else jest.advanceTimersByTime(Number(step) * 1000);
  }

  expect(shown.join(' ')).toBe(toasts);
  unmount();
});
