/*
 * Answers 'referral' for web paths beginning with '/referral', otherwise undefined.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingReferralHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/referral') ? 'referral' : undefined;
