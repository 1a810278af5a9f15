/*
 * Checks that a missing consent asks at once, and that afterwards only a higher number does:
 * `'10'` exceeds 3 as a number, though not as text.
 */
import { accountCashBalanceDecisionIsDue } from './cashBalanceConsent';

const declined = { accepted: false, version: 3 };

test.each([
  [null, undefined, true],
  [declined, 3, false],
  [declined, '3', false],
  [declined, '10', true],
  [declined, 'draft', false],
  [declined, '', false],
])('after %j, version %j asks for a decision: %s', (consent, version, isDue) => {
  expect(accountCashBalanceDecisionIsDue(consent, { version })).toBe(isDue);
});
