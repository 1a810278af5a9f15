/*
 * Shows a user the people who came through their link, what these have earned them, and the rate
 * they earn at. `referredBy` picks the invitations, `Rewards` gives the accruals for each, and the
 * list and the summary add up the same accruals, so their profits agree. Nothing is stored or
 * changed here.
 */
import type {
  ReferralListItem,
  ReferralSettings,
  ReferralSummary,
} from '#/features/referral/core/api/referral';
import type { Account } from '../engine/accounts';
import { secondsOf } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { type Invitation, Invitations } from '../engine/invitations';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';
import { accrualsSum, Rewards, stableText } from './affiliate/Rewards';

/** Who has come through a user's own link, and what that has earned. */
export function referralRoutes({ get }: Routes, { accounts, product }: Exchange) {
  const invitations = product(Invitations);
  const rewards = product(Rewards);

  // Invitations are kept under the main account, so a sub-account starts from its main account's
  // list. Those of a campaign stay in only if its code is the account's current one; others of the
  // same owner are left out.
  const referredBy = (account: Account) =>
    invitations
      .by(accounts.mainOf(account))
      .filter(({ campaign }) => campaign === null || campaign.code === invitations.codeOf(account));

  const itemOf = (invitation: Invitation): ReferralListItem => {
    const { account, createdAt, id, isAnonymous, verifiedAt } = invitation;
    const accruals = rewards.of(invitation);
    // One entry for each currency, in the order in which they first appear: 1 USDT, 2 BTC and 3
    // USDT become 4 USDT and 2 BTC. Without accruals there are no currencies, so `Decimal.sum` is
    // never called with nothing.
    const revenue = [...new Set(accruals.map(({ ticker }) => ticker))].map((ticker) => {
      const amounts = accruals.filter((each) => each.ticker === ticker).map(({ amount }) => amount);
      return {
        amount: Decimal.sum(...amounts)
          .toDecimalPlaces(8)
          .toFixed(),
        ticker,
      };
    });
    return {
      id,
      name: isAnonymous ? '***' : account.email.replace(/^(..?)[^@]*@/, '$1***@'),
      createdAt: secondsOf(createdAt),
      isVerified: verifiedAt !== null,
      profit: stableText(accrualsSum(accruals, 'worth')),
      revenue,
    };
  };

  get('/v2/referral/referrals', (call) => {
    // Both bounds are inclusive and in seconds, as `createdAt` already is at that point. A bound
    // that isn't a number becomes NaN, which fails the comparison and gives an empty list.
    const { from = 0, to = Number.POSITIVE_INFINITY } = call.query;
    const within = referredBy(call.account)
      .map(itemOf)
      .filter(({ createdAt }) => createdAt >= Number(from) && createdAt <= Number(to));
    // Paged after filtering, so the pages cover just the chosen period.
    return pageMake(call, within);
  });

  get('/v2/referral', ({ account, request }): { data: ReferralSummary } => {
    const code = invitations.codeOf(account);
    const referred = referredBy(account);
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

  get('/v2/settings/referral', ({ account }): { data: ReferralSettings } => {
    // An affiliate's link is a campaign, and earns that campaign's share.
    const campaign = invitations.campaigns.get(invitations.codeOf(account));
    // `??` keeps a campaign's bonus of zero; the general rate steps in only where there is no
    // campaign or no bonus set.
    const rate = campaign?.bonus ?? rewards.referralRate(accounts.mainOf(account));
    return { data: { rate: rate.toFixed() } };
  });
}
