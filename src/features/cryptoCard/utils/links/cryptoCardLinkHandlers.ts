/*
 * Maps web paths under the two card prefixes, and the referral path, to routes of the app. The
 * prefix settles the currency, and the first two segments after it settle the page. Each handler
 * gives undefined for a path that isn't its own, which is how the euro prefix hands over to the
 * dollar one.
 */
import { CURRENCY_EUR, CURRENCY_USD } from '#/shared/currency/core/currencyConstants';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingPathIsIn,
  linkingRoute,
  linkingSegmentValue,
} from '#/shared/navigation/links/linkingPath';

type CardPage = { prefix: string; currency: string; promoToken: string | null };

const SECTIONS = ['dashboard', 'cashback', 'order'];

/**
 * The undefined key serves a bare "settings" path; a sub-section absent from the map ends at the
 * dashboard.
 */
const SETTINGS = new Map<string | undefined, string>([
  [undefined, 'settings'],
  ['3ds', 'transactions'],
  ['benefits', 'benefits'],
  ['blocked-merchants', 'merchants/block-list'],
  ['limits', 'settings/limits'],
  ['promo-activities', 'promo-activities'],
  ['security', 'settings/security'],
  ['spending-priority', 'settings/spending-priority'],
]);

/** The route, below "crypto-card/", of a page of the card. */
function pageRoute(section: string | undefined, subSection: string | undefined): string {
  if (section === undefined) return 'landing';
  if (SECTIONS.includes(section)) return section;
  if (section === 'transactions') {
    return subSection === 'statistics' ? 'transactions/statistics' : 'transactions';
  }
  return (section === 'settings' && SETTINGS.get(subSection)) || 'dashboard';
}

function linkingCryptoCardResolveForPrefix(
  pathname: string,
  { prefix, currency, promoToken }: CardPage,
): string | undefined {
  if (!linkingPathIsIn(pathname, prefix)) return undefined;
  // A promo token outranks the section: whatever page the path names, the dashboard opens with the
  // token.
  if (promoToken) return linkingRoute('crypto-card/dashboard', { currency, promoToken });
  // Dropping empty pieces makes slashes at either end harmless: "/crypto-card/settings/limits/"
  // gives "settings" and "limits".
  const [section, subSection] = pathname.slice(prefix.length).split('/').filter(Boolean);
  // Under the euro prefix this section falls through to pageRoute and so to the dashboard.
  if (section === 'kyc-update' && currency === CURRENCY_USD) return 'crypto-card/kyc-update';
  if (section === 'settings' && subSection === 'referral') {
    return linkingRoute('crypto-card/dashboard', { currency, openReferralModal: true });
  }
  return linkingRoute(`crypto-card/${pageRoute(section, subSection)}`, { currency });
}

export const linkingCryptoCardHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  const promoToken = searchParams.get('promoToken');
  return (
    linkingCryptoCardResolveForPrefix(pathname, {
      prefix: '/crypto-card',
      currency: CURRENCY_EUR,
      promoToken,
    }) ??
    linkingCryptoCardResolveForPrefix(pathname, {
      prefix: '/usd-card',
      currency: CURRENCY_USD,
      promoToken,
    })
  );
};

/**
 * When no segment value is found the order page still opens, with an empty referralId.
 */
export const linkingCardReferralHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/card-referral/')
    ? linkingRoute('crypto-card/order', { referralId: linkingSegmentValue(pathname, 2) ?? '' })
    : undefined;
