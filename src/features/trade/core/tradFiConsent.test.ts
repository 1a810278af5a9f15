/*
 * Checks that only an accepted consent holds, that it must be as new as the version, and that an
 * unreadable version is ignored.
 */
import { tradeTradFiConsentIsUpToDate } from './tradFiConsent';

test.each([
  [null, 1, false],
  [{ accepted: false, version: 5 }, null, false],
  [{ accepted: true, version: 7 }, '7', true],
  [{ accepted: true, version: 6 }, '7', false],
  [{ accepted: true, version: 1 }, 'draft', true],
  [{ accepted: true, version: 1 }, undefined, true],
])('the consent %j to version %j holds: %s', (consent, version, holds) => {
  expect(tradeTradFiConsentIsUpToDate(consent, version)).toBe(holds);
});
