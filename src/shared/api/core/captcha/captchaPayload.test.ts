/*
 * Checks the time limit of captchaPayloadRecaptcha with fake timers, one millisecond before it and
 * right at it.
 */
import { captchaPayloadRecaptcha } from './captchaPayload';

// The client never finishes loading, so only the timeout can settle the race.
jest.mock('../query/queryEnsure', () => ({ queryEnsure: () => new Promise(() => {}) }));

test('a reCAPTCHA that never comes holds a request up for ten seconds, also while it loads', async () => {
  jest.useFakeTimers();
  const onPayload = jest.fn();
  void captchaPayloadRecaptcha('login').then(onPayload);
  await jest.advanceTimersByTimeAsync(9_999);
  expect(onPayload).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(onPayload).toHaveBeenCalledWith({ 'g-recaptcha-response': '580-947' });
  jest.useRealTimers();
});
