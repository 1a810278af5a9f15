/*
 * Opens the referral and VIP screens and lets trading volume grow while they are open. The
 * referral screens share one step, in which an invited friend trades; the VIP one raises the
 * account's own volume.
 */
import type { ReferralListItem } from '#/features/referral/core/api/referral';
import { Invitations } from '../../../exchange/engine/invitations';
import type { Lookup, Stops } from '../Stop';

/**
 * Takes the first of those whom the account invited, and the volume is booked to that friend's
 * email, not to the account.
 */
const friendTrades = ({ account, control, exchange }: Lookup) => {
  const [friend] = exchange.product(Invitations).by(account);
  return control('invited-volume', { email: friend!.account.email, volume: '5000' });
};

export const stops: Stops = {
  ReferralDashboard: { later: friendTrades },
  ReferralList: { later: friendTrades },
  ReferralDetails: {
    later: friendTrades,
    params: async ({ me }) => {
      const referrals: ReferralListItem[] = (await me.get('/v2/referral/referrals')).data;
      // Prefers a referral with revenue, so the details have figures to show. A missing or empty
      // revenue list counts as none, and then the first referral serves.
      return { referral: referrals.find(({ revenue }) => revenue?.length) ?? referrals[0]! };
    },
  },
  VipProgram: [
    {},
    {
      label: 'level3',
      email: 'vip@korvex.test',
      later: ({ account: { email }, control }) => control('vip-volume', { email, amount: '90000' }),
    },
  ],
};
