/*
 * Serves the affiliate programme from both sides: affiliates read their profile and payments and
 * manage campaigns, while invited users join a partner and control their anonymity. Handlers
 * mostly look up the caller's affiliate, campaign or invitation, let the engine's products apply
 * the rules, and turn the result into seconds and decimal texts. The controls at the end let a
 * test or demo admit an affiliate and book volume without trading.
 */
import type { AffiliateCampaign } from '#/features/affiliate/core/api/affiliateCampaigns';
import type { AffiliatePaymentRecord } from '#/features/affiliate/core/api/affiliatePayments';
import type { AffiliateProfile } from '#/features/affiliate/core/api/affiliateProfile';
import type { AffiliateSettings } from '#/features/affiliate/core/api/affiliateSettings';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { Invitations } from '../../engine/invitations';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { type Affiliate, Affiliates, Campaign, LEVELS } from './Affiliates';
import { AVATARS } from './avatars';
import { tagOf } from './invitedUsers';
import { Rewards, STABLE, stableText } from './Rewards';

const CAMPAIGN = '/v2/affiliate/campaigns/:id';
/**
 * A volume of 10000 makes a fee of 10. It applies to booked volume only; real fills bring their
 * own fee.
 */
const FEE_RATE = '0.001';

/**
 * What others may see of an affiliate. Callers must leave it out themselves where the affiliate
 * wants to stay unnamed.
 */
function identityOf({ account, avatar }: Affiliate) {
  return { name: account.nickname, tag: tagOf(account), avatar };
}

/** An affiliate's profile and payments. */
export function affiliateProfileRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const affiliates = product(Affiliates);
  const rewards = product(Rewards);

  get('/v2/affiliate/levels', () => ({ data: LEVELS }));

  get('/v2/affiliate', ({ account }): { data: AffiliateProfile } => {
    const affiliate = affiliates.get(account);
    const invited = affiliates.invited(account);
    // Counts the affiliate's bonus only, not referral rewards or a discount. The time is the
    // coming midnight even if nothing is owed yet, with an amount of 0.
    const next = rewards.next(account, 'bonus');
    return {
      data: {
        ...identityOf(affiliate),
        avatars: AVATARS,
        level: affiliate.level,
        campaignCount: affiliates.campaigns.of(account).length,
        invitedCount: invited.length,
        tradingVolume: stableText(affiliates.total(invited, 'volume')),
        earned: stableText(affiliates.total(invited, 'worth')),
        nextPayout: { amount: stableText(next.worth), at: secondsOf(next.at) },
        createdAt: secondsOf(affiliate.since),
        syncedAt: secondsOf(clock.now()),
      },
    };
  });

  // Only a name from the list is stored; anything else, a missing value included, fails before the
  // avatar changes.
  post('/v2/affiliate/change-avatar', ({ account, body }) => {
    affiliates.get(account).avatar =
      AVATARS.find((each) => each === body.avatar) ?? failField('avatar', 'Choose a picture');
  });

  get('/v2/affiliate/payments', (call) => {
    const { account } = affiliates.get(call.account);
    // The account may also have payouts for referrals or from its own discount, and those don't
    // belong among an affiliate's payments.
    const payouts = rewards.payouts.of(account).filter(({ kind }) => kind === 'bonus');
    // Cuts the page first, so that only the rows to be shown are converted. The page's other
    // fields are kept in the answer.
    const page = pageMake(call, payouts);
    // The total is in the stable coin, at the rates when the fees accrued, while the transactions
    // below it each have their own currency and so can't simply be added up.
    const data = page.data.map(
      ({ createdAt, deposits, id, worth }): AffiliatePaymentRecord => ({
        id: idNumber(id),
        total: stableText(worth),
        createdAt: secondsOf(createdAt),
        transactions: deposits.map((deposit) => ({
          externalId: deposit.id,
          currency: deposit.ticker,
          amount: deposit.amount.toFixed(),
          status: deposit.status === 'aml_wait' ? 'pending' : deposit.status,
          createdAt: secondsOf(deposit.createdAt),
        })),
      }),
    );
    return { ...page, data };
  });
}

/**
 * Routes for one campaign find it through the caller's account and its id, and leave it to the
 * affiliates' product to decide whether the change is allowed.
 */
export function affiliateCampaignRoutes(routes: Routes, { clock, product }: Exchange) {
  const { get, patch, post } = routes;
  const affiliates = product(Affiliates);
  // Goes through the affiliate's record first, so the lists are for affiliates only.
  const own = ({ account }: Call) => affiliates.campaigns.of(affiliates.get(account).account);
  const named = ({ account, params }: { account: Account; params: { id: string } }) =>
    affiliates.campaigns.get(account, params.id);

  // The terms are spread first so that the fields after them win: bonus and discount are the
  // campaign's current values, which a new level can raise above the agreed terms.
  const recordOf = (campaign: Campaign, { request }: Call): AffiliateCampaign => {
    const { account, code, terms, type } = campaign;
    // Limited to this campaign, so the count and the earnings don't include users of the
    // affiliate's other ones.
    const invited = affiliates.invited(account, campaign);
    return {
      ...terms,
      externalId: campaign.id,
      type,
      status: campaign.isPaused ? 'paused' : 'active',
      code,
      link: `${siteOf(request).origin}/${type === 'referral' ? 'referral' : 'a'}/${code}`,
      bonus: campaign.bonus.toFixed(),
      discount: campaign.discount.toFixed(),
      invitedCount: invited.length,
      earned: stableText(affiliates.total(invited, 'worth')),
      createdAt: secondsOf(campaign.createdAt),
      syncedAt: secondsOf(clock.now()),
    };
  };

  // Filters apply together, and one that is missing lets everything through. The primary campaign
  // is left out only for the exact text 1.
  const listAnswer = (call: Call, status: string | undefined) => {
    const { excludePrimary, name = '' } = call.query;
    const found = own(call).filter(
      ({ isPaused, terms, type }) =>
        !(excludePrimary === '1' && type === 'primary') &&
        (!status || status === (isPaused ? 'paused' : 'active')) &&
        terms.name.toLowerCase().includes(name.toLowerCase()),
    );
    const page = pageMake(call, found);
    return { ...page, data: page.data.map((campaign) => recordOf(campaign, call)) };
  };

  get('/v2/affiliate/campaigns', (call) => listAnswer(call, call.query.status));
  // The status is fixed, so one given in the query has no effect: an invitation can't be made with
  // a paused campaign.
  get('/v2/affiliate/campaigns/for-invite', (call) => listAnswer(call, 'active'));
  // Relies on an affiliate having a primary campaign at all times, which fits with its removal
  // being refused.
  get('/v2/affiliate/campaigns/primary', (call) => ({
    data: recordOf(own(call).find(({ type }) => type === 'primary')!, call),
  }));
  get(CAMPAIGN, (call) => ({ data: recordOf(named(call), call) }));
  post('/v2/affiliate/campaigns', (call) => ({
    data: recordOf(affiliates.create(call.account, call.body), call),
  }));
  // Editing and relabelling are separate because a campaign with users still accepts a new name
  // but no new terms.
  post(CAMPAIGN, (call) => affiliates.edit(named(call), call.body));
  patch(CAMPAIGN, (call) => affiliates.relabel(named(call), call.body));
  routes.delete(CAMPAIGN, (call) => affiliates.remove(named(call)));
  post(`${CAMPAIGN}/pause`, (call) => affiliates.pausedSet(named(call), true));
  post(`${CAMPAIGN}/unpause`, (call) => affiliates.pausedSet(named(call), false));
}

/** The programme as those see it who join a campaign. */
export function affiliatePartnershipRoutes({ get, patch, post }: Routes, exchange: Exchange) {
  const { clock, product } = exchange;
  const invitations = product(Invitations);

  // Also the answer to joining and to switching anonymity, so the client gets the new state
  // without asking again.
  const settingsOf = (account: Account): { data: AffiliateSettings } => {
    const hasProfile = product(Affiliates).find(account) !== undefined;
    const invitation = invitations.of(account);
    // Somebody with no inviter, or with one who merely referred them, has no partner to show and
    // gets the short answer.
    if (!(invitation?.campaign instanceof Campaign)) {
      return { data: { hasProfile, isAnonymous: false } };
    }
    const { affiliate, code, discount, terms } = invitation.campaign;
    // Null means that the discount has no end, so it never counts as over. One that ends at this
    // very moment does.
    const end = invitations.discountEnd(invitation);
    // The partner is hidden if the campaign's terms say so. That is separate from the invitation's
    // own flag, which hides the user from the partner.
    const campaign = {
      code,
      partner: terms.isAnonymous ? null : identityOf(affiliate),
      discount: discount.toFixed(),
      discountEndsAt: end && secondsOf(end),
      isDiscountOver: end !== null && end <= clock.now(),
      joinedAt: secondsOf(invitation.createdAt),
    };
    return { data: { hasProfile, campaign, isAnonymous: invitation.isAnonymous } };
  };

  // Comes before any change in the routes that alter an invitation, so a sub-account can read its
  // settings but not change them.
  const mainCheck = (account: Account) => {
    if (account.mainAccountExternalId) fail(403, 'Switch to your main account first');
  };

  get('/v2/affiliate/settings', ({ account }) => settingsOf(account));

  get('/v2/affiliate/has-discount', ({ account }) => ({
    data: invitations.discountOf(invitations.of(account)).gt(0),
  }));

  post('/v2/affiliate/join', ({ account, body }) => {
    mainCheck(account);
    // Anonymity is the default: only an explicit false reveals the user to the partner.
    invitations.join(account, body.code, body.isAnonymous !== false);
    return settingsOf(account);
  });

  patch('/v2/affiliate/toggle-anonymity', ({ account }) => {
    mainCheck(account);
    const invitation = invitations.of(account);
    // A plain referral has no campaign and is refused like somebody without an inviter.
    if (!invitation?.campaign) fail(409, 'You have no partner');
    // Changes the invitation itself, so the affiliate's lists and searches show or hide the user
    // from the next request on.
    invitation.isAnonymous = !invitation.isAnonymous;
    return settingsOf(account);
  });
}

export function affiliateControls({ product }: Exchange) {
  return {
    /** The sales team accepts an application. */
    'affiliate-admit': ({ code }: { code?: string }, { account }: Whose) => {
      product(Affiliates).admit(account, { code });
    },
    /** An invited user has traded so much of the stable coin, at the usual fee. */
    'invited-volume': ({ volume }: { volume: string }, { account }: Whose) => {
      // Without an invitation there is nobody to owe a share to, so the control fails instead of
      // ignoring the volume.
      const invitation = product(Invitations).of(account) ?? fail(409, 'Nobody has invited it');
      const traded = new Decimal(volume);
      // Takes the same path as a real fill from here on: 10000 gives a fee of 10, and a bonus of
      // 0.3 then owes the inviter 3 at the coming midnight.
      product(Rewards).accrue(invitation, STABLE, traded.times(FEE_RATE), traded);
    },
  };
}

/**
 * Merges these controls into the client's interface, so their names and arguments are type-checked
 * from the definitions above.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof affiliateControls> {}
}
