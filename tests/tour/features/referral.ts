import type { ReferralListItem } from '#/features/referral/core/api/referral';
import type { Stops } from '../Stop';

export const stops: Stops = {
  ReferralDetails: {
    params: async ({ me }) => {
      const referrals: ReferralListItem[] = (await me.get('/v2/referral/referrals')).data;
      return { referral: referrals.find(({ revenue }) => revenue.length > 0)! };
    },
  },
  VipProgram: [{}, { label: 'level3', email: 'vip@korvex.test' }],
};
