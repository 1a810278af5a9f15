import { act, fireEvent, render, screen } from '@testing-library/react';
import { ResendButton } from './ResendButton';

jest.mock('#/shared/designSystem/components/formHeadless/formErrorReport', () => ({
  formErrorReport: jest.fn(),
}));
const { formErrorReport } = jest.requireMock(
  '#/shared/designSystem/components/formHeadless/formErrorReport',
);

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
  expect(screen.getByTestId(TIMER).textContent).toBe('In 01:00');

  for (const next of [TIMER, RESEND]) {
    act(() => jest.advanceTimersByTime(60_000));
    await act(async () => void fireEvent.click(screen.getByTestId(RESEND)));
    expect(screen.getByTestId(next)).toBeTruthy();
  }
  expect(formErrorReport).toHaveBeenCalledTimes(1);
});
