/*
 * Pins down how a list of tiers is reduced to one account status, how the next open step is found,
 * when a tier can be started and when the signature is asked for. The tiers are built by a small
 * helper, and a test overrides just the parts that it is about.
 */
import type { KycTierStatus } from './kycEnums';
import {
  KYC_TIER_ID_QES,
  type KycTier,
  kycAccountStatus,
  kycTierCanStart,
  kycTierMarkStepCompleted,
  kycTierNextStep,
  kycTierShouldShowQesModal,
} from './kycTier';

/**
 * The status doubles as the id, and `more` is spread last so that it can replace either. `steps`
 * stays missing unless it is given, which is not the same as an empty list.
 */
function tier(status: KycTierStatus, more: Partial<KycTier> = {}): KycTier {
  return { id: status, title: '', conditions: [], state: { status }, ...more };
}

// The place in the list must not matter, only the precedence: "completed" wins here from the last
// place, and "rejected" wins over an "applied" that comes before it.
test.each<[KycTierStatus[], KycTierStatus]>([
  [[], 'not_started'],
  [['rejected', 'additional_verification', 'completed'], 'completed'],
  [['submitted', 'additional_verification'], 'additional_verification'],
  [['disapproved', 'submitted'], 'submitted'],
  [['rejected', 'disapproved'], 'disapproved'],
  [['not_started', 'applied', 'rejected'], 'rejected'],
])('tiers that are %j make the account %s', (statuses, expected) => {
  expect(kycAccountStatus(statuses.map((status) => tier(status)))).toBe(expected);
});

test('marking completes every step of a type, in a copy', () => {
  // With two steps of one type, marking it has to pass both and land on "form_a". The given tier
  // still begins with "sumsub", which shows that it wasn't changed in place.
  const types = ['sumsub', 'sumsub', 'form_a'] as const;
  const given = tier('applied', { steps: types.map((type) => ({ type, completed: false })) });
  expect(kycTierNextStep(kycTierMarkStepCompleted(given, 'sumsub'))?.type).toBe('form_a');
  expect(kycTierNextStep(given)?.type).toBe('sumsub');
});

test('an empty list of steps can be started, a missing one only outside the app, a handed-in tier never', () => {
  expect(kycTierCanStart(tier('disapproved', { steps: [] }))).toBe(true);
  expect(kycTierCanStart(tier('not_started'))).toBe(false);
  expect(kycTierCanStart(tier('not_started'), 'external')).toBe(true);
  // A status that the enum lacks counts as open, because the code lists the closed ones.
  expect(kycTierCanStart(tier('expired' as KycTierStatus, { steps: [] }))).toBe(true);
  expect(kycTierCanStart(tier('submitted', { steps: [] }))).toBe(false);
});

test.each<[KycTierStatus, KycTierStatus, boolean, boolean]>([
  ['completed', 'not_started', true, true],
  ['completed', 'not_started', false, false],
  ['submitted', 'not_started', true, false],
  ['completed', 'applied', true, false],
])('basic %s, signature %s, flag %s: asks for the signature %s', (basic, qes, flag, expected) => {
  const tiers = [tier(basic), tier(qes, { id: KYC_TIER_ID_QES })];
  expect(kycTierShouldShowQesModal(tiers, flag)).toBe(expected);
});
