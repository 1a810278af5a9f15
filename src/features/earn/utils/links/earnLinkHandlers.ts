/*
 * Turns web paths under `/earn/crypto-lending` into routes of the app. Each web handler answers
 * undefined for a path that isn't its own.
 */
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegment } from '#/shared/navigation/links/linkingPath';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';

function planKind(pathname: string): EarnFilterTabs {
  // Anything but `fixed`, including no segment at all, counts as flex.
  return linkingSegment(pathname, 4) === 'fixed' ? EarnFilterTabs.Fixed : EarnFilterTabs.Flex;
}

/**
 * Matches the whole path, so the longer create and list paths aren't taken here.
 */
export const linkingEarnLandingHandler: LinkingWebHandler = (pathname) =>
  pathname === '/earn/crypto-lending' ? 'lending' : undefined;

export const linkingEarnCreateHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/earn/crypto-lending/create')) return undefined;
  // `||` also replaces an empty segment. `/earn/crypto-lending/create/fixed/BTC` leads to
  // `lending/open/BTC` with the fixed type.
  const ticker = linkingSegment(pathname, 5) || CURRENCY_STABLE;
  return linkingRoute(`lending/open/${ticker}`, { type: planKind(pathname) });
};

export const linkingEarnListHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/earn/crypto-lending/list')
    ? linkingRoute('lending', { subType: planKind(pathname), type: 'available' })
    : undefined;

export const linkingExternalEarnOpenHandler = linkingExternalParamIntoPath(
  'lending/open',
  'ticker',
);
