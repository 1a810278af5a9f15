/*
 * Turns incoming addresses into paths of the app, for web links and for external ones. The
 * handlers written out here return undefined for a path that isn't theirs.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingTickerIntoPath } from '#/shared/navigation/links/linkingPath';

export const linkingWithdrawHandler: LinkingWebHandler = (pathname, url) =>
  pathname.startsWith('/withdraw') ? linkingTickerIntoPath('withdraw', url) : undefined;

/**
 * `/express-withdraw` doesn't start with `/withdraw`, so this handler and the one above never
 * claim the same path. The token is null when the address has none.
 */
export const linkingExpressWithdrawHandler: LinkingWebHandler = (pathname, { searchParams }) =>
  pathname.startsWith('/express-withdraw')
    ? linkingRoute('quillon/express-withdraw', { token: searchParams.get('token') })
    : undefined;

export const linkingExternalWithdrawTravelRuleHandler = linkingExternalParamIntoPath(
  'withdraw/confirmation/travel-rule',
  'id',
);

/**
 * The path keeps its query: `express-withdraw?token=abc` becomes the prefix followed by
 * `quillon/express-withdraw?token=abc`.
 */
export const linkingExternalExpressWithdrawHandler: LinkingExternalHandler = (
  path,
  _link,
  prefix,
) => (path.startsWith('express-withdraw?') ? `${prefix}quillon/${path}` : undefined);
