/*
 * Picks the top of the home screen in two pure steps. rfqHomeVariant turns the user's quote state
 * into a form of the offer or undefined, and homeWelcomeVariant weighs that result against the
 * login, loading and welcome flags. Both are chains of early returns, so the order of the checks
 * is the order of priority.
 */
import { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import type { RfqActiveQuote } from '#/features/rfq/core/api/rfqQuote';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const HomeWelcomeVariant = {
  Login: 'Login',
  RfqOffer: 'RfqOffer',
  RfqQuote: 'RfqQuote',
  Timeline: 'Timeline',
  Total: 'Total',
} as const;
export type HomeWelcomeVariant = EnumValue<typeof HomeWelcomeVariant>;

/** The forms that the offer takes here. */
const RfqHomeVariant = {
  Claim: 'claim',
  Guest: 'guest',
  Lock: 'lock',
  Verify: 'verify',
} as const;
type RfqHomeVariant = EnumValue<typeof RfqHomeVariant>;

type WelcomeInput = {
  forceLoading: boolean;
  hasRfqQuote: boolean;
  isLoggedIn: boolean;
  isRfqPending: boolean;
  isWelcomeCompleted: boolean;
  rfqVariant: RfqHomeVariant | undefined;
};

/** Which block stands at the top of the home screen. */
export function homeWelcomeVariant({ rfqVariant, ...input }: WelcomeInput): HomeWelcomeVariant {
  if (input.isRfqPending) return HomeWelcomeVariant.Total;
  if (rfqVariant === RfqHomeVariant.Guest || rfqVariant === RfqHomeVariant.Lock)
    return HomeWelcomeVariant.RfqOffer;
  // Guest and lock have returned above, so this is claim or verify, and both need a quote to show.
  if (rfqVariant && input.hasRfqQuote) return HomeWelcomeVariant.RfqQuote;
  // Stands after the offer checks, so a guest meets a live offer before the login block.
  if (!input.isLoggedIn) return HomeWelcomeVariant.Login;
  return input.isWelcomeCompleted || input.forceLoading
    ? HomeWelcomeVariant.Total
    : HomeWelcomeVariant.Timeline;
}

export type OfferInput = {
  active: RfqActiveQuote | undefined;
  canBuy: boolean;
  hasIntent: boolean;
  isEligible: boolean;
  isLive: boolean;
  isLoggedIn: boolean;
};

/** Which form the quote offer takes for the user, if any. */
export function rfqHomeVariant({ active, ...input }: OfferInput): RfqHomeVariant | undefined {
  if (!input.isLoggedIn) return input.isLive ? RfqHomeVariant.Guest : undefined;
  if (input.hasIntent || !active) return undefined;
  if (active.quote) {
    // A quote that has run out ends here and doesn't fall through to the lock below.
    if (active.quote.secondsRemaining === 0) return undefined;
    // Both conditions are needed: a verified user who can't buy gets the verify form too.
    const canClaim = active.kycStatus === AccountKycStatus.Verified && input.canBuy;
    return canClaim ? RfqHomeVariant.Claim : RfqHomeVariant.Verify;
  }
  // The lock is for users with no earlier quote: a last status such as 'expired' gives no offer,
  // even when the user is eligible and the offer is live.
  return active.lastQuoteStatus === null && input.isEligible && input.isLive
    ? RfqHomeVariant.Lock
    : undefined;
}
