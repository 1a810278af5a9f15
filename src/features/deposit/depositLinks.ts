import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const depositLinks: LinkPaths = {
  DepositSelect: 'deposit',
  Deposit: { path: 'deposit/:ticker', query: ['network'] },
  DepositTravelRuleVerification: 'deposit/confirmation/travel-rule/:id',
  DepositAddressManagement: 'addresses-history/:network',
};
