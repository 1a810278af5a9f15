import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const balanceLinks: LinkPaths = {
  BalanceDetails: { path: 'balance/details/:ticker', query: ['type'] },
};
