import type { ReferralSettings, ReferralSummary } from '#/features/referral/core/api/referral';
import type { Exchange } from '../engine/Exchange';
import { Invitations } from '../engine/invitations';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';
import { accrualsSum, Rewards, stableText } from './affiliate/Rewards';

/** Who has come through a user's own link, and what that has earned. */
export function referralRoutes({ get }: Routes, { accounts, product }: Exchange) {
  const invitations = product(Invitations);
  const rewards = product(Rewards);

  get('/v2/referral', ({ account, request }): { data: ReferralSummary } => {
    const code = invitations.codeOf(account);
    const referred = invitations
      .by(accounts.mainOf(account))
      .filter(({ campaign }) => campaign === null || campaign.code === code);
    const accruals = referred.flatMap((each) => rewards.of(each));
    return {
      data: {
        link: `${siteOf(request).origin}/referral/${code}`,
        code,
        count: {
          total: referred.length,
          withKyc: referred.filter(({ verifiedAt }) => verifiedAt !== null).length,
        },
        profit: stableText(accrualsSum(accruals, 'worth')),
      },
    };
  });

  get('/v2/settings/referral', ({ account }): { data: ReferralSettings } => ({
    data: { rate: rewards.referralRate(accounts.mainOf(account)).toFixed() },
  }));
}
