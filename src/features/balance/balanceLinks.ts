/*
 * Links a path with a ticker to the BalanceDetails screen.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const balanceLinks = linkPathsMake({
  BalanceDetails: { path: 'balance/details/:ticker', query: ['type'] },
});
