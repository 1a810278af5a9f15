import { apiErrorIsRefusal } from '../error/apiError';
import { answerAccept } from './answerAccept';

test.each([
  ['Declined', true],
  ['cancelled', true],
  ['pending', false],
  [undefined, false],
])('an answer with the status "%s" is a refusal: %s', async (status, isRefusal) => {
  const outcome = await answerAccept(Promise.resolve({ status })).catch((error) => error);
  expect(apiErrorIsRefusal(outcome)).toBe(isRefusal);
});
