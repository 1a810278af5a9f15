/*
 * Runs the second-factor flows against real modals, with the phone's passkey module, the HTTP
 * layer and toasts mocked. `start` renders the modal provider and launches a flow without waiting
 * for its end, which lands in `outcome`; `codeSend` then answers the sheet in front. The tests
 * check which sheet a user gets, which errors leave it open, and that a proof or payment is
 * neither lost nor repeated.
 */
import { act, render, screen, waitForElementToBeRemoved } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { TwoFaEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import {
  ModalProvider,
  modalDismissAll,
  modalWaitUntilNonePresented,
  toastErrorShow,
} from '#/shared/designSystem';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { twoFaEmailFor, twoFaEmailSend } from '../twoFaEmailSend';
import { twoFaErrorIsCancelled } from './twoFaErrorIsCancelled';
import { twoFaPerform } from './twoFaPerform';
import { twoFaPerformLax } from './twoFaPerformLax';
import { twoFaPerformWithEmailLax } from './twoFaPerformWithEmailLax';
import { twoFaPerformWithEmailStrict } from './twoFaPerformWithEmailStrict';

jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/features/support/components/SupportButton', () => ({
  SupportButton: () => null,
  SupportIcon: () => null,
}));
jest.mock('#/platform/TwoFaModule', () => ({ TwoFaModule: { authenticate: jest.fn() } }));
jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/navigation/core/useNavigation', () => ({ useNavigation: () => ({}) }));

const PASSKEY = { isPasskeyEnabled: true, isTwoFactorEnabled: false } as const;
const TOTP = { isPasskeyEnabled: false, isTwoFactorEnabled: true } as const;
const BOTH = { isPasskeyEnabled: true, isTwoFactorEnabled: true } as const;
const NONE = { isPasskeyEnabled: false, isTwoFactorEnabled: false } as const;

const operation = jest.fn<Promise<string>, [TwoFaPayload]>();
const onResend = jest.fn();
/**
 * The field name decides how the flows read the refusal: 'totp' is a wrong code, while 'amount'
 * has nothing to do with the factor.
 */
const refusal = (field: string) =>
  new HttpError({ tag: 'api', status: 422, errors: { [field]: [`Wrong ${field}`] } });

// These users don't wait until a sheet has come in.
const user = userEvent.setup({ delay: null, pointerEventsCheck: 0 });
let outcome: jest.Mock;

/** Starts a flow and notes how it ends. */
async function start(flow: () => Promise<unknown>) {
  outcome = jest.fn();
  render(<ModalProvider>{null}</ModalProvider>);
  await act(async () => {
    // Not awaited: the flow stays pending while its modal waits for the user, and `act` would
    // never return.
    void flow().then(
      (result) => outcome('done', result),
      (error) => outcome('failed', error),
    );
  });
}

async function codeSend(digits: string) {
  // Sheets can lie on top of each other, so the last input and the last button belong to the one
  // in front.
  const [input] = screen.getAllByTestId('FieldInput').slice(-1);
  await user.clear(input!);
  await user.type(input!, digits);
  await user.click(screen.getAllByTestId('Submit').at(-1)!);
}

beforeEach(() => {
  // The reset also drops the mocks' implementations, so the defaults have to be set again after
  // it. Unless a test says otherwise, the passkey prompt is cancelled.
  jest.resetAllMocks();
  operation.mockResolvedValue('paid');
  jest.mocked(httpExecute).mockResolvedValue({ rpId: 'korvex.test', challenge: 'abc' });
  jest.mocked(TwoFaModule.authenticate).mockRejectedValue(new Error('UserCancelled'));
});

afterEach(async () => {
  await act(async () => {
    modalDismissAll();
    // The next test must not find a sheet of this one still on its way out.
    await modalWaitUntilNonePresented();
  });
});

test('a wrong code keeps its modal open, a right one ends the flow', async () => {
  await start(() => twoFaPerform(operation, { user: TOTP }));
  // Set after the start, which is early enough: the operation first runs when a code is sent.
  operation.mockRejectedValueOnce(refusal('totp'));
  await codeSend('111111');
  expect(screen.getByText('Wrong totp')).toBeTruthy();
  expect(outcome).not.toHaveBeenCalled();

  await codeSend('222222');
  expect(outcome).toHaveBeenCalledWith('done', 'paid');
  expect(operation).toHaveBeenLastCalledWith({ kind: 'totp', totp: '222222' });
});

test('any other refusal ends the flow', async () => {
  await start(() => twoFaPerform(operation, { user: TOTP }));
  const error = refusal('amount');
  // `attempt` gives back to the modal what it may retry; any other error rejects the whole flow,
  // here with the very same error object.
  operation.mockRejectedValueOnce(error);
  await codeSend('111111');
  expect(outcome).toHaveBeenCalledWith('failed', error);
});

test.each([
  ['a code', TOTP, 'TotpModal', 'Submit'],
  ['a passkey’s answer', PASSKEY, 'TwoFaUnsentModal', 'Confirm'],
])(
  '%s that wasn’t sent is still good once there is a connection',
  async (_, who, modal, button) => {
    jest.mocked(TwoFaModule.authenticate).mockResolvedValue({ id: 'signed' } as never);
    // With the tag 'unsent' and the reason 'offline' the proof counts as unused, so the flow stays
    // open instead of rejecting.
    operation.mockRejectedValueOnce(new HttpError({ tag: 'unsent', why: 'offline' }));
    await start(() => twoFaPerform(operation, { user: who }));
    // The passkey user has nothing to type: the mocked phone has signed during `start`, and the
    // operation has already failed once.
    if (who === TOTP) await codeSend('111111');
    expect(await screen.findByTestId(modal)).toBeTruthy();
    expect(outcome).not.toHaveBeenCalled();

    await user.click(screen.getByTestId(button));
    expect(outcome).toHaveBeenCalledWith('done', 'paid');
    const [first, second] = operation.mock.calls;
    // The same proof goes out twice; the user isn't asked for a new one.
    expect(second).toEqual(first);
  },
);

test('after a failed passkey the user may try it again or answer with a code', async () => {
  await start(() => twoFaPerform(operation, { user: BOTH }));
  // The default cancel of the first prompt leads here, as this user also has the authenticator
  // app.
  expect(screen.getByTestId('TwoFaAuth')).toBeTruthy();

  jest.mocked(TwoFaModule.authenticate).mockRejectedValueOnce(new Error('Interrupted'));
  await user.click(screen.getByTestId('Passkey'));
  expect(toastErrorShow).toHaveBeenCalledTimes(1);
  // One challenge was fetched at the start and another for the retry: a new attempt doesn't reuse
  // the old one.
  expect(httpExecute).toHaveBeenCalledTimes(2);

  await user.click(screen.getByTestId('Another'));
  // Closing the code sheet rejects with a `ModalClosedError`, which the choice below takes as a
  // return to it and not as the end of the flow.
  await user.click(screen.getAllByTestId('ModalBackdrop').at(-1)!);
  await waitForElementToBeRemoved(screen.getByTestId('TotpModal'));
  expect(outcome).not.toHaveBeenCalled();

  await user.click(screen.getByTestId('Another'));
  await codeSend('222222');
  expect(outcome).toHaveBeenCalledWith('done', 'paid');
  // The `rpId` comes from the challenge fetched at the start. It travels with the code, so that an
  // operation such as deleting a passkey can still tell the phone.
  const answer = { kind: 'totp', totp: '222222', rpId: 'korvex.test' };
  expect(operation).toHaveBeenCalledWith(answer);

  // The choice stays in sight for a moment; another answer must not pay again.
  jest.mocked(TwoFaModule.authenticate).mockResolvedValue({} as never);
  await user.click(screen.getByTestId('Passkey'));
  expect(operation).toHaveBeenCalledTimes(1);
});

test('a modal that leaves during the operation is no cancel', async () => {
  await start(() => twoFaPerform(operation, { user: TOTP }));
  const payment = promiseMake<string>();
  operation.mockReturnValueOnce(payment.value);
  await codeSend('111111');
  // The modal's rejection waits for the running operation. Once that has resolved the flow, the
  // late rejection has no effect.
  await act(async () => modalDismissAll());
  expect(outcome).not.toHaveBeenCalled();
  await act(async () => payment.resolve('paid'));
  expect(outcome).toHaveBeenCalledWith('done', 'paid');
});

test('without another factor a cancelled passkey ends the flow, and counts as a cancel', async () => {
  await start(() => twoFaPerform(operation, { user: PASSKEY }));
  const [kind, error] = outcome.mock.lastCall!;
  expect(kind).toBe('failed');
  // The native 'UserCancelled' arrives as a `PasskeyError`, which callers can tell from a real
  // failure.
  expect(twoFaErrorIsCancelled(error)).toBe(true);
});

test('a challenge that can’t be fetched leads to no other factor', async () => {
  const error = new HttpError({ tag: 'fetch', error: new Error('offline') });
  jest.mocked(httpExecute).mockRejectedValue(error);
  await start(() => twoFaPerform(operation, { user: BOTH }));
  // The user has the app as well, but a lost connection is no passkey error, so `twoFaPerform`
  // rethrows it instead of offering the choice.
  expect(outcome).toHaveBeenCalledWith('failed', error);
});

// The last column counts the e-mails sent by the time the sheet is there. A user with both factors
// sees the choice first, after the default cancel, and no code has been mailed yet. The lax flow
// mails a code just to users without a factor.
test.each([
  ['strict', twoFaPerformWithEmailStrict, TOTP, 'EmailTotpModal', 1],
  ['strict', twoFaPerformWithEmailStrict, BOTH, 'TwoFaAuth', 0],
  ['e-mail lax', twoFaPerformWithEmailLax, NONE, 'EmailOnlyModal', 1],
  ['lax', twoFaPerformLax, TOTP, 'TotpModal', 0],
  ['lax', twoFaPerformLax, NONE, 'EmailOnlyModal', 1],
])('%s: who gets which modal and how many e-mails (%#)', async (_, flow, who, modal, mails) => {
  await start(() => {
    // `NONE` isn't enrolled; the cast merely lets flows with different user types share one call.
    const user = who as TwoFaEnrolled;
    return flow(operation, { user, onResend, shouldSendInitially: true });
  });
  expect(screen.getByTestId(modal)).toBeTruthy();
  expect(onResend).toHaveBeenCalledTimes(mails);
});

test('nobody is asked for codes that confirm nothing: the form says why', async () => {
  const error = refusal('address');
  // The first request is the one for the e-mail code. Its refusal has status 422, not that for too
  // many requests, so `twoFaFirstMail` passes it on before a sheet opens.
  jest.mocked(httpExecute).mockRejectedValueOnce(error);
  const email = twoFaEmailFor({ type: 'add-to-whitelist', typeId: 'bc1q' });
  await start(() => twoFaPerformWithEmailStrict(operation, { ...email, user: TOTP }));
  expect(outcome).toHaveBeenCalledWith('failed', error);
  expect(screen.queryByTestId('EmailTotpModal')).toBeNull();
  expect(toastErrorShow).not.toHaveBeenCalled();
});

test('a code that wasn’t sent is said, and another one is offered at once', async () => {
  // Fails once and without an answer, which says nothing about the purpose: the sheet opens all
  // the same. The resend then gets the default answer and starts the timer.
  jest.mocked(httpExecute).mockRejectedValueOnce(new HttpError({ tag: 'fetch', error: null }));
  // Replaces the shared mock of that name, so that the request really passes through
  // `httpExecute`.
  const onResend = () => twoFaEmailSend({ type: 'withdraw', typeId: '1' });
  const email = { onResend, shouldSendInitially: true, user: NONE };
  await start(() => twoFaPerformWithEmailLax(operation, email));
  await user.click(await screen.findByTestId('CodeConfirmation/Resend'));
  expect(await screen.findByTestId('CodeConfirmation/Timer')).toBeTruthy();
  expect(screen.getByText(/^We sent a 6-digit code/)).toBeTruthy();
  expect(toastErrorShow).not.toHaveBeenCalled();
});
