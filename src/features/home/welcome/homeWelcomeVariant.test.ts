/*
 * Runs each account through rfqHomeVariant and hands the result to homeWelcomeVariant, so a row
 * pins both the offer and the block that follows from it.
 */
import type { RfqActiveQuote, RfqQuote } from '#/features/rfq/core/api/rfqQuote';
import { homeWelcomeVariant, type OfferInput, rfqHomeVariant } from './homeWelcomeVariant';

const none: RfqActiveQuote = {
  kycStatus: 'verified',
  lastQuoteStatus: null,
  payment: null,
  quote: null,
};
/**
 * Only `secondsRemaining` is filled in, since the two functions read nothing else of a quote; the
 * cast covers the rest.
 */
const quoted = (secondsRemaining: number) => ({ ...none, quote: { secondsRemaining } as RfqQuote });

test.each<[Partial<OfferInput>, string | undefined, string]>([
  [{ isLoggedIn: false }, 'guest', 'RfqOffer'],
  [{ isLive: false, isLoggedIn: false }, undefined, 'Login'],
  [{}, 'lock', 'RfqOffer'],
  [{ isEligible: false }, undefined, 'Timeline'],
  [{ active: { ...none, lastQuoteStatus: 'expired' } }, undefined, 'Timeline'],
  [{ active: quoted(120) }, 'claim', 'RfqQuote'],
  [{ active: { ...quoted(120), kycStatus: 'shared' } }, 'verify', 'RfqQuote'],
  [{ active: quoted(120), hasIntent: true }, undefined, 'Timeline'],
  [{ active: quoted(0) }, undefined, 'Timeline'],
])('a new account with %j has the offer %s and the block %s', (own, offer, block) => {
  // The row's own fields come last and override these defaults, so `{}` stands for a verified,
  // eligible user without a quote, who gets 'lock'.
  const input = {
    active: none,
    canBuy: true,
    hasIntent: false,
    isEligible: true,
    isLive: true,
    isLoggedIn: true,
    ...own,
  };
  const rfqVariant = rfqHomeVariant(input);
  const rest = { forceLoading: false, isRfqPending: false, isWelcomeCompleted: false };
  expect(rfqVariant).toBe(offer);
  // With quoted(0) `hasRfqQuote` is still true, but the offer is undefined, so the block falls
  // through to the timeline.
  expect(
    homeWelcomeVariant({ ...input, ...rest, hasRfqQuote: !!input.active?.quote, rfqVariant }),
  ).toBe(block);
});
