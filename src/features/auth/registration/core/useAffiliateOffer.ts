import { use, useEffect, useRef } from 'react';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { keyboardDismiss } from '#/platform/keyboard';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { affiliateOfferPresent } from '../utils/affiliateOfferPresent';
import { affiliateOfferMarkSeen } from './affiliateOfferSeen';
import type { ReferralForm } from './registrationForms';

/** Lets the screen settle before something covers it. */
const WAIT = 300;

type AffiliateOfferOptions = {
  attribution: AuthAttributionResolved | undefined;
  /** Those who sign in have no use for the offer. */
  isSignUp: boolean;
  referralForm: ReferralForm;
};

/** Presents the offer of the affiliate who invited the user, once for each code. */
export function useAffiliateOffer({ attribution, isSignUp, referralForm }: AffiliateOfferOptions) {
  const isFocused = use(RootElementContext)?.isFocused ?? true;
  const offered = useRef<string | null>(null);

  useEffect(() => {
    if (attribution?.kind !== AuthAttributionKind.Affiliate) {
      offered.current = null;
      return undefined;
    }
    if (!isSignUp || !isFocused || offered.current === attribution.code) return undefined;
    const timer = setTimeout(() => {
      offered.current = attribution.code;
      affiliateOfferMarkSeen(attribution.code);
      keyboardDismiss();
      affiliateOfferPresent(attribution, referralForm);
    }, WAIT);
    return () => clearTimeout(timer);
  }, [attribution, isFocused, isSignUp, referralForm]);
}
