import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const depositLinks: LinkPaths = {
  DepositSelect: 'deposit',
  Deposit: 'deposit/:ticker',
  DepositTravelRuleVerification: 'deposit/confirmation/travel-rule/:id',
  DepositAddressManagement: 'addresses-history/:network',
};
