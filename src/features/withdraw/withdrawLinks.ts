import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const withdrawLinks: LinkPaths = {
  WithdrawalSelect: 'withdraw',
  Withdrawal: 'withdraw/:ticker',
  WithdrawTravelRuleVerification: 'withdraw/confirmation/travel-rule/:id',
  ExpressWithdraw: 'quillon/express-withdraw',
};
