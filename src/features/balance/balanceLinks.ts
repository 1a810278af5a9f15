import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const balanceLinks: LinkPaths = {
  BalanceDetails: 'balance/details/:ticker',
};
