/*
 * Presents an affiliate's program in a modal and hands it the way to decline. Declining undoes the
 * invitation in two places, the referral form and the stored attribution.
 */
import type { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import { authAttributionClear } from '#/features/auth/core/attribution/authAttributionClear';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { modalPresent } from '#/shared/designSystem';
import { AffiliateAuthDiscountModal } from '../components/AffiliateAuthDiscountModal';
import type { ReferralForm } from '../core/registrationForms';

/**
 * Narrows the resolved attribution to its affiliate variant, so a caller has to check the kind
 * first.
 */
type AffiliateAttribution = Extract<
  AuthAttributionResolved,
  { kind: typeof AuthAttributionKind.Affiliate }
>;

/** Tells what the affiliate who invited the user offers, and lets the user decline. */
export function affiliateOfferPresent(
  { affiliateProgram }: AffiliateAttribution,
  referralForm: ReferralForm,
): void {
  const handleRejectAffiliate = () => {
    // The form holds its own copy of the code, which clearing the stored attribution alone would
    // leave in place.
    referralForm.setFieldValue('referralCode', '');
    // Not awaited: a failure is captured and doesn't hold up the modal.
    authAttributionClear().catch(captureException);
  };
  void modalPresent(
    AffiliateAuthDiscountModal,
    { affiliateProgram, handleRejectAffiliate },
    { disableFreeze: true },
  );
}
