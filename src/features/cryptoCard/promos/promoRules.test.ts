/*
 * Checks, one row per case, that a promo counts as joined when either the list or the user's
 * record says so.
 */
import { cryptoCardPromoIsJoined } from './promoRules';

test.each([
  [{}, { isActivated: false }, false],
  [{}, { isActivated: true, canBeActivated: false }, true],
  [{}, { canBeActivated: true }, false],
  [{}, { joinedAt: null, earned: { amount: '0', currency: 'EUR' } }, false],
  [{}, null, false],
  // The list may be older than the record.
  [{ isJoined: false }, { joinedAt: 1_742_206_530 }, true],
  [{ isJoined: true }, undefined, true],
])('an offer with %j and the record %j is joined: %s', (promo, details, isJoined) => {
  // The cast lets rows hold partial records.
  expect(cryptoCardPromoIsJoined(promo, details as never)).toBe(isJoined);
});
