/*
 * Checks how the status named in an answer turns into success, refusal or an unknown outcome.
 */
import { apiErrorIsRefusal, apiOutcomeIsUnknown } from '../error/apiError';
import { answerAccept, answerAcceptDone } from './answerAccept';

// Case is ignored, and a missing status is read as the text "undefined", which matches no refusal.
test.each([
  ['Declined', true],
  ['cancelled', true],
  ['pending', false],
  [undefined, false],
])('an answer with the status "%s" is a refusal: %s', async (status, isRefusal) => {
  // The catch turns a rejection into a value, so both outcomes reach the same check.
  const outcome = await answerAccept(Promise.resolve({ status })).catch((error) => error);
  expect(apiErrorIsRefusal(outcome)).toBe(isRefusal);
});

test('what still waits isn’t done, and may end either way', async () => {
  const waiting = Promise.resolve({ status: 'pending' });
  await expect(answerAccept(waiting)).resolves.toEqual({ status: 'pending' });
  expect(apiOutcomeIsUnknown(await answerAcceptDone(waiting).catch((error) => error))).toBe(true);
});
