/*
 * Checks what two submission hooks make of the exchange's answers: useSubmitRegistration with
 * refused fields, and useRegisterWithConsent with a login that may still need another step.
 * Requests, navigation, analytics and modals are mocked, so the assertions look at which callback
 * was reached and whether the promise settled quietly.
 */
import { renderHook } from '@testing-library/react';
import { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { authLoginContinue } from '#/features/auth/utils/login/authLoginContinue';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { useRegisterWithConsent } from '../utils/useRegisterWithConsent';
import { useSubmitRegistration } from '../utils/useSubmitRegistration';

/**
 * Jest lifts the `jest.mock` calls above the imports and lets their factories use outer variables
 * only if the names begin with `mock`. The factories wrap them in functions, so that they are read
 * when a hook runs and not before they are set.
 */
const mockRegister = jest.fn();
const mockConsent = jest.fn();
const mockComplete = jest.fn();
jest.mock('./useRegister', () => ({ useRegister: () => mockRegister }));
jest.mock('../utils/useAuthRegistrationComplete', () => ({
  useAuthRegistrationComplete: () => ({ onRegistrationComplete: mockComplete }),
}));
jest.mock('#/features/auth/utils/login/useLogin', () => ({
  useLogin: () => ({ consentProviderAuth: mockConsent }),
}));
jest.mock('#/features/auth/utils/login/authLoginContinue');
jest.mock('#/features/auth/utils/analytics/authCapture');
jest.mock('#/shared/api/core/session/apiSessionChange');
jest.mock('#/shared/capture/core/appsflyer');
jest.mock('#/shared/capture/core/captureAttribution', () => ({
  captureAttributionCollect: async () => ({ uid: 'phone' }),
}));
jest.mock('#/shared/designSystem/store/modal/modalPresent');
jest.mock('#/shared/navigation/core/useNavigation', () => ({ useNavigation: () => 'navigation' }));
jest.mock('#/shared/other/core/sleep', () => ({ sleep: async () => {} }));

// A reset also throws away one-time results that a case has set but not used, which would
// otherwise leak into the next case. The plain functions in the factories above are not Jest mocks
// and keep working.
beforeEach(() => jest.resetAllMocks());

const values = { email: 'ana@example.com', password: 'Abcdefgh', terms: true };

// A refusal that concerns the referral code alone ends quietly. As soon as the e-mail is among the
// fields, the promise rejects, even if the code was refused too.
it.each<{ errors: Record<string, string[]>; isQuiet: boolean }>([
  { errors: { referralCode: ['No such code'] }, isQuiet: true },
  { errors: { referralCode: ['No such code'], email: ['Taken'] }, isQuiet: false },
  { errors: { email: ['Taken'] }, isQuiet: false },
])('shows a refusal where it belongs: $errors', async ({ errors, isQuiet }) => {
  const refusal = new HttpError({ tag: 'api', status: 422, errors });
  mockRegister.mockRejectedValue(refusal);
  const onFieldErrors = jest.fn();
  // This captcha runs the request at once and adds no fields to it.
  const captcha = { Component: null, fetch: (request: (fields: object) => unknown) => request({}) };
  const options = { attribution: undefined, captcha: captcha as never, onFieldErrors };
  const { result } = renderHook(() => useSubmitRegistration(options));

  const submission = result.current.submitRegistration(values);
  // Awaiting the quiet submission is a check in itself, since a rejection would fail the test. The
  // other cases must reject with the very same error object.
  await (isQuiet ? submission : expect(submission).rejects.toBe(refusal));
  expect(onFieldErrors).toHaveBeenCalledWith(errors);
  expect(modalPresent).not.toHaveBeenCalled();
});

// An empty `passkeys` object counts as nothing due, while one with a challenge does not.
it.each([
  { answer: { passkeys: {} }, isDone: true },
  { answer: { two_fa: true }, isDone: false },
  { answer: { device_verify: true }, isDone: false },
  { answer: { passkeys: { challenge: 'abc' } }, isDone: false },
])('a provider’s user goes on to the PIN only when nothing is due: $answer', async (sample) => {
  mockConsent.mockResolvedValue(sample.answer);
  // Not every exchange says that it is open.
  jest.mocked(apiSessionInvalidate).mockResolvedValueOnce({} as never);
  const params = { provider: AuthProvider.Google, token: 'token' };
  const { result } = renderHook(() => useRegisterWithConsent(params, undefined));
  await result.current({ terms: true });
  // The two ways on exclude each other: `{ passkeys: {} }` gives one invalidation, one completion
  // and no continued login, and `{ two_fa: true }` gives none, none and one.
  expect(apiSessionInvalidate).toHaveBeenCalledTimes(sample.isDone ? 1 : 0);
  expect(mockComplete).toHaveBeenCalledTimes(sample.isDone ? 1 : 0);
  expect(authLoginContinue).toHaveBeenCalledTimes(sample.isDone ? 0 : 1);
});
