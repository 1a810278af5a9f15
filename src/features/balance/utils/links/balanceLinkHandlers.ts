/*
 * Translates balance links from the web site and from external links into the app's own paths; the
 * first two handlers answer undefined for a path they don't take.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegmentValue } from '#/shared/navigation/links/linkingPath';

/** The web site has names of its own for some balances. */
const TYPES = new Map([
  ['wallet', 'main'],
  ['collateral', 'margin'],
]);

export const linkingBalanceHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/balance')) return undefined;
  const type = linkingSegmentValue(pathname, 2) ?? 'total';
  // A type that isn't in the map passes through: 'wallet' becomes 'main', 'total' stays 'total'.
  return linkingRoute('balance', { type: TYPES.get(type) ?? type });
};

export const linkingExternalBalancesHandler: LinkingExternalHandler = (path, _link, prefix) =>
  path === 'balances' ? `${prefix}balance` : undefined;

export const linkingExternalBalanceDetailsHandler = linkingExternalParamIntoPath(
  'balance/details',
  'ticker',
);
