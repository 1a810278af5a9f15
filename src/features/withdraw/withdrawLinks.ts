import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const withdrawLinks: LinkPaths = {
  WithdrawalSelect: 'withdraw',
  Withdrawal: { path: 'withdraw/:ticker', query: ['network'] },
  WithdrawTravelRuleVerification: 'withdraw/confirmation/travel-rule/:id',
  ExpressWithdraw: { path: 'quillon/express-withdraw', query: ['token'] },
};
