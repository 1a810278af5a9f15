/*
 * Maps link paths to deposit routes; a `:name` segment stands for the param so named.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const depositLinks = linkPathsMake({
  DepositSelect: 'deposit',
  Deposit: { path: 'deposit/:ticker', query: ['network'] },
  DepositTravelRuleVerification: 'deposit/confirmation/travel-rule/:id',
  DepositAddressManagement: 'addresses-history/:network',
});
