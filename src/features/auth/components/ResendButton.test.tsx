/*
 * Checks the button's minute of waiting with fake timers, using a callback that succeeds the first
 * time and fails the second.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { ResendButton } from './ResendButton';

jest.mock('#/shared/action/actionErrorReport', () => ({
  actionErrorReport: jest.fn(),
}));
const { actionErrorReport } = jest.requireMock('#/shared/action/actionErrorReport');

const TIMER = 'CodeConfirmation/Timer';
const RESEND = 'CodeConfirmation/Resend';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a code can be sent again each minute, and at once when it could not be sent', async () => {
  const onResend = jest
    .fn()
    .mockResolvedValueOnce(null)
    .mockRejectedValueOnce(new Error('Offline'));
  render(<ResendButton label="Again" onResend={onResend} timerLabel="In" />);
  expect(screen.getByText('In 01:00')).toBeTruthy();

  // In the first round the code is sent and the timer starts anew. In the second the sending
  // fails, so the button is ready again without any time passing.
  for (const next of [TIMER, RESEND]) {
    act(() => jest.advanceTimersByTime(60_000));
    // The async act lets the promise of onResend settle before the next look at the screen.
    await act(async () => void fireEvent.click(screen.getByTestId(RESEND)));
    expect(screen.getByTestId(next)).toBeTruthy();
  }
  expect(actionErrorReport).toHaveBeenCalledTimes(1);
});
