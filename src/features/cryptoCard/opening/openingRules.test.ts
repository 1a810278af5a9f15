/*
 * Pins down how raw input is sorted: error codes into kinds, verifier messages into passed or
 * unavailable, and a referral field into a code.
 */
import {
  cryptoCardAccountCreateErrorMake,
  cryptoCardKycIdentomatIsPassed,
  cryptoCardKycIdentomatIsUnavailable,
  cryptoCardOrderExtractReferralId,
  CryptoCardAccountCreateError as Kind,
} from './openingRules';

// ACC025 and KYC999 are recognised by prefix alone. Case counts, so acc010 is Other, and so is the
// number 10, as only strings are looked up.
test.each([
  ['ACC010', Kind.AcceptTerms],
  ['ACC024', Kind.OnboardingRejected],
  ['ACC011', Kind.KycProofOfAddress],
  ['ACC023', Kind.KycTierUpdate],
  ['ACC025', Kind.KycInvalid],
  ['KYC999', Kind.KycPass],
  ['acc010', Kind.Other],
  [10, Kind.Other],
])('the refusal %s has its kind', (code, kind) => {
  expect(cryptoCardAccountCreateErrorMake({ code })).toBe(kind);
});

// The text null is valid JSON but has no fields to read, so it must end as neither outcome instead
// of throwing. A status of 3 is ignored because it isn't a string.
test.each([
  ['DONE', true, false],
  ['done', false, false],
  ['null', false, false],
  ['{"type":"session-unavailable","status":"completed"}', true, false],
  ['{"type":"session-unavailable","status":"expired"}', false, true],
  ['{"type":"session-unavailable","status":3}', false, false],
  ['{"type":"resize","status":"completed"}', false, false],
])('the verifier says %s: passed %s, unavailable %s', (message, isPassed, isUnavailable) => {
  expect(cryptoCardKycIdentomatIsPassed(message)).toBe(isPassed);
  expect(cryptoCardKycIdentomatIsUnavailable(message)).toBe(isUnavailable);
});

test.each([
  ['https://korvex.test/card-referral/ABC', 'ABC'],
  ['ABC', 'ABC'],
  ['x/card-referral/A/card-referral/B', 'A'],
  ['x/card-referral/', ''],
  ['', undefined],
])('the referral field "%s" names the code %s', (field, code) => {
  expect(cryptoCardOrderExtractReferralId(field)).toBe(code);
});
