/*
 * Turns web addresses about deposits and address history into route paths of the app. A web
 * handler answers undefined for a pathname that isn't its own.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingSegment, linkingTickerIntoPath } from '#/shared/navigation/links/linkingPath';

const TRAVEL_RULE = 'deposit/confirmation/travel-rule';

/** The route path of a deposit link of the web site. */
function depositLinkFromUrl(url: URL): string | undefined {
  // The id is decoded by searchParams and has to be encoded again to stay one segment:
  // ?transactionId=a%2Fb ends as travel-rule/a%2Fb. A missing or empty id gives no path.
  if (url.pathname !== `/${TRAVEL_RULE}`) return linkingTickerIntoPath('deposit', url);
  const id = url.searchParams.get('transactionId');
  return id ? `${TRAVEL_RULE}/${encodeURIComponent(id)}` : undefined;
}

export const depositLinkingHandler: LinkingWebHandler = (pathname, url) =>
  pathname.startsWith('/deposit') ? depositLinkFromUrl(url) : undefined;

export const linkingAddressesHistoryHandler: LinkingWebHandler = (pathname) => {
  // False for another prefix, otherwise the segment; both false and an empty segment end as
  // undefined below.
  const network = pathname.startsWith('/addresses-history') && linkingSegment(pathname, 2);
  return network ? `addresses-history/${network}` : undefined;
};

export const linkingExternalDepositTravelRuleHandler = linkingExternalParamIntoPath(
  TRAVEL_RULE,
  'id',
);
