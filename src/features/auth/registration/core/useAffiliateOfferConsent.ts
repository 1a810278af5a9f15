/*
 * Presents an affiliate's offer without a wait, unless its code was marked as seen, which
 * useAffiliateOffer does when it presents one. A ref holds the code dealt with last, and an
 * attribution of another kind, or none, clears it.
 */
import { useEffect, useRef } from 'react';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { affiliateOfferPresent } from '../utils/affiliateOfferPresent';
import { affiliateOfferTakeSeen } from './affiliateOfferSeen';
import type { ReferralForm } from './registrationForms';

/** Presents an affiliate's offer to those who haven't met it on the way here. */
export function useAffiliateOfferConsent(
  attribution: AuthAttributionResolved | undefined,
  referralForm: ReferralForm,
): void {
  const handled = useRef<string | null>(null);

  useEffect(() => {
    if (attribution?.kind !== AuthAttributionKind.Affiliate) {
      handled.current = null;
      return;
    }
    if (handled.current === attribution.code) return;
    // Set before the check, so that another run for the same code, say with a new form object,
    // neither asks for the mark again nor presents twice.
    handled.current = attribution.code;
    if (!affiliateOfferTakeSeen(attribution.code)) affiliateOfferPresent(attribution, referralForm);
  }, [attribution, referralForm]);
}
