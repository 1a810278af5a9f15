/*
 * Ties withdrawal routes to their paths; the link handlers build paths of these forms.
 * `WithdrawSuccess` has none here.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const withdrawLinks = linkPathsMake({
  WithdrawalSelect: 'withdraw',
  Withdrawal: { path: 'withdraw/:ticker', query: ['network'] },
  WithdrawTravelRuleVerification: 'withdraw/confirmation/travel-rule/:id',
  ExpressWithdraw: { path: 'quillon/express-withdraw', query: ['token'] },
});
