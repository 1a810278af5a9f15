/*
 * Answers what an affiliate's invited users have done: lists, totals, daily histories and exports.
 * Each request is first narrowed to a scope, either the affiliate's whole programme or one
 * campaign, and then to a period. Figures are computed afresh from the invitations and from the
 * accruals that the rewards keep for them, so nothing is stored here. Times are milliseconds
 * inside and seconds in requests and answers.
 */
import { InvitedUserStatus } from '#/features/affiliate/core/affiliateEnums';
import type { AffiliateInvitedUser } from '#/features/affiliate/core/api/affiliateInvitedUsers';
import type {
  AffiliateConversion,
  AffiliateStatistics,
} from '#/features/affiliate/core/api/affiliateStatistics';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, SECOND, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Invitation } from '../../engine/invitations';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { HistoryExports } from '../history/exports';
import { Affiliates, type Campaign } from './Affiliates';
import { type Accrual, accrualsSum, Rewards, stableText } from './Rewards';

/** A trader without a fill for so long counts as inactive. */
const IDLE_TIME = 60 * DAY;
/**
 * Slightly more than three calendar years, which come to 1095 or 1096 days.
 */
const HISTORY_LENGTH_MAX = 1100 * DAY;
/** Each endpoint is there for the whole programme and for one campaign. */
const SCOPES = ['/v2/affiliate', '/v2/affiliate/campaigns/:id'];

/** Milliseconds; `to` is the first moment after it. */
type Period = { from: number; to: number };

/** Tells people of the same nickname apart. */
export function tagOf({ id }: Account): string {
  // Only the last four digits, so it isn't unique: ids 12345 and 72345 both give 2345. Shorter ids
  // are given whole.
  return String(id).slice(-4);
}

/**
 * A missing bound leaves that side open, from 0 or to infinity, so a request without either covers
 * all time.
 */
function periodRead(given: Record<string, unknown>): Period {
  const read = (field: 'from' | 'to', otherwise: number) => {
    if (given[field] === undefined) return otherwise;
    // Only whole seconds pass. An empty text is refused too, as only a field that is absent falls
    // back to the default.
    if (!/^\d{1,11}$/.test(String(given[field]))) failField(field, 'Enter a time in seconds');
    return Number(given[field]) * SECOND;
  };
  return { from: read('from', 0), to: read('to', Number.POSITIVE_INFINITY) };
}

/**
 * The start counts and the end doesn't, so a moment on the border of two days falls in just one of
 * them. Steps that haven't happened have no number and lie in no period.
 */
function isWithin({ from, to }: Period, at: number | null | undefined): boolean {
  return typeof at === 'number' && at >= from && at < to;
}

/** The hour that a period gains when the clocks go back belongs to its last day. */
function daysOf({ from, to }: Period): Period[] {
  // An open end makes the length infinite and is refused here, before an array of that size is
  // asked for. Written as a negation so that NaN would fail as well.
  if (!(to - from <= HISTORY_LENGTH_MAX)) failField('from', 'Choose three years at most');
  // A day of 25 hours gives 24 / 24 = 1 row and not 2, while 26 hours give 2. At least one row
  // comes back, even for an empty period.
  const length = Math.max(Math.ceil((to - from - HOUR) / DAY), 1);
  // The last row ends where the period does, so the rows cover it without gap or overlap.
  return Array.from({ length }, (_, day) => ({
    from: from + day * DAY,
    to: day === length - 1 ? to : from + (day + 1) * DAY,
  }));
}

/**
 * The furthest stage wins, so the order of the checks matters: a trade outranks a deposit, and a
 * deposit outranks verification. It relies on accruals being oldest first. A last trade exactly 60
 * days ago still counts as active.
 */
function statusOf(invitation: Invitation, accruals: Accrual[], now: number): InvitedUserStatus {
  const last = accruals.at(-1);
  if (invitation.endedAt || (last && now - last.at > IDLE_TIME)) return InvitedUserStatus.Inactive;
  if (last) return InvitedUserStatus.Ftt;
  if (invitation.firstDepositAt) return InvitedUserStatus.Ftd;
  return invitation.verifiedAt ? InvitedUserStatus.PassedKYC : InvitedUserStatus.SignedUp;
}

/** Whom an affiliate has brought, and what they have done. */
export function invitedUsersRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const affiliates = product(Affiliates);
  const rewards = product(Rewards);

  // Routes without an id in their path get the whole programme, with the clicks of all its
  // campaigns put together.
  const scopeOf = ({ account, params }: Call) => {
    const { id } = params as { id?: string };
    const campaign = id === undefined ? undefined : affiliates.campaigns.get(account, id);
    return {
      invited: affiliates.invited(affiliates.get(account).account, campaign),
      clicks: (campaign ? [campaign] : affiliates.campaigns.of(account)).flatMap((it) => it.clicks),
    };
  };
  type Scope = ReturnType<typeof scopeOf>;

  // Builds the row that lists, searches and exports share, so hiding an anonymous user here hides
  // them in all three.
  const recordOf = (invitation: Invitation): AffiliateInvitedUser => {
    const { account, isAnonymous } = invitation;
    // The cast relies on these invitations having come through a campaign; a plain referral has
    // none and must not get here.
    const { id, isPaused, terms } = invitation.campaign as Campaign;
    const accruals = rewards.of(invitation);
    const time = (at: number | null | undefined) => (at ? secondsOf(at) : null);
    return {
      externalId: invitation.id,
      nickname: isAnonymous ? null : account.nickname,
      tag: isAnonymous ? null : tagOf(account),
      status: statusOf(invitation, accruals, clock.now()),
      campaign: { externalId: id, name: terms.name, status: isPaused ? 'paused' : 'active' },
      tradingVolume: stableText(accrualsSum(accruals, 'volume')),
      earn: stableText(accrualsSum(accruals, 'worth')),
      createdAt: secondsOf(invitation.createdAt),
      verifiedAt: time(invitation.verifiedAt),
      firstDepositAt: time(invitation.firstDepositAt),
      firstTradeAt: time(accruals[0]?.at),
      lastTradeAt: time(accruals.at(-1)?.at),
    };
  };

  /** Searches the records, so that no search gives away an anonymous user. */
  const usersFind = (call: Call, filters: Record<string, unknown>) => {
    // The period is checked on the invitation first, which saves building records that would be
    // dropped. A search without words matches everybody, including those without a nickname.
    const period = periodRead(filters);
    const words = String(filters.nickname ?? '').toLowerCase();
    return scopeOf(call)
      .invited.filter(({ createdAt }) => isWithin(period, createdAt))
      .map(recordOf)
      .filter(({ status }) => !filters.status || status === Number(filters.status))
      .filter(({ nickname }) => (nickname ?? '').toLowerCase().includes(words));
  };

  const statisticsOf = ({ invited }: Scope, period: Period): AffiliateStatistics => {
    // Keeps the order of the invited users, because the next line pairs the two lists by index.
    const byUser = invited.map((each) => rewards.of(each).filter(({ at }) => isWithin(period, at)));
    const traders = invited.filter((_, index) => byUser[index]!.length > 0);
    return {
      earn: stableText(accrualsSum(byUser.flat(), 'worth')),
      tradingUsers: new Set(traders.map(({ account }) => account)).size,
      tradingVolume: stableText(accrualsSum(byUser.flat(), 'volume')),
    };
  };

  // Each step is counted by its own date, so these aren't stages of one group: somebody who signed
  // up in May and traded in June adds to June's first trades but not to June's sign-ups.
  const conversionOf = ({ clicks, invited }: Scope, period: Period): AffiliateConversion => {
    const count = (timeOf: (invitation: Invitation) => number | null | undefined) =>
      invited.filter((each) => isWithin(period, timeOf(each))).length;
    return {
      linkClicks: clicks.filter((at) => isWithin(period, at)).length,
      signUps: count((each) => each.createdAt),
      kycPasses: count((each) => each.verifiedAt),
      firstDeposits: count((each) => each.firstDepositAt),
      firstTrades: count((each) => rewards.of(each)[0]?.at),
    };
  };

  const totals = (figuresOf: (scope: Scope, period: Period) => object) => (call: Call) => ({
    data: figuresOf(scopeOf(call), periodRead(call.query)),
  });

  // Unlike the totals, this needs both an end and a bounded length. The scope is read once and
  // then evaluated for each day.
  const history = (figuresOf: (scope: Scope, period: Period) => object) => (call: Call) => {
    const scope = scopeOf(call);
    const days = daysOf(periodRead(call.query));
    return {
      data: days.map((day) => ({ timestamp: secondsOf(day.from), ...figuresOf(scope, day) })),
    };
  };

  // Registers the same handlers under both paths; the scope tells them apart by whether an id is
  // present.
  for (const base of SCOPES) {
    get(`${base}/users`, (call) => pageMake(call, usersFind(call, call.query)));
    get(`${base}/stats`, totals(statisticsOf));
    get(`${base}/stats-history`, history(statisticsOf));
    get(`${base}/conversion-stats`, totals(conversionOf));
    post(`${base}/export`, (call) => {
      const { from, to } = call.body as { from?: number; to?: number };
      // The filters come from the body here and not from the query. The rows are gathered before
      // the export is made, so an invalid period fails without leaving one behind.
      const rows = usersFind(call, call.body);
      const params = { from, to };
      product(HistoryExports).make({ account: call.account, params, rows, subType: 'affiliate' });
    });
  }
  get('/v2/affiliate/campaigns/:id/conversion-stats-history', history(conversionOf));

  get('/v2/affiliate/users/:user', (call) => {
    // Looks only among the caller's own invited users, so somebody else's id gives the same 404 as
    // an unknown one.
    const invitation = scopeOf(call).invited.find(({ id }) => id === call.params.user);
    return { data: recordOf(invitation ?? fail(404, 'Not found')) };
  });
}
