/*
 * Runs token sales from publication through voting to the release of the tokens. Each project has
 * one planned step at a time: plan schedules it, the step returns the new status, statusSet
 * announces it, and plan runs again until the sale has failed or everything is distributed. Votes
 * freeze USDT while voting is open; close then spends a share and returns the rest, or returns it
 * all if the goal is missed. A vote is reachable both from its project's member and from records,
 * which also keeps votes that were taken back.
 */
import { randomUUID } from 'node:crypto';
import type { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import type { LaunchpadInvestor } from '#/features/launchpad/core/launchpadRecords';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import { amountRead } from '../../engine/ledger';
import { type Notice, Notices } from '../../engine/notices';
import { Records } from '../../engine/records';
import type { Cancel } from '../../engine/scheduler';
import { KxtProgramme } from '../kxt/KxtProgramme';

const STABLE = 'USDT';
const TOKEN_DECIMALS = 8;
const ZERO = new Decimal(0);

/** The most that holding levels 1 to 4 may vote in one project. */
export const ALLOCATIONS = ['500', '2000', '10000', '50000'];

/** Times are in milliseconds. */
export type ProjectDraft = {
  slug: string;
  name: string;
  summary: Phrase;
  token: string;
  price: Decimal;
  goal: Decimal;
  minAmount: Decimal;
  /**
   * The most decimals a vote may have, and also the precision to which the spent part is rounded
   * at the close.
   */
  decimal: number;
  publishAt: number;
  votingStartAt: number;
  votingEndAt: number;
  /**
   * Needs at least one entry. Entries are released in list order, one step each.
   */
  vesting: { at: number; percent: string }[];
  investors: Omit<LaunchpadInvestor, 'avatar'>[];
  /** What people without an account here vote, and how many they are. */
  crowd: { votes: Decimal; count: number };
  promotionPercent?: string;
};

export type Project = ProjectDraft & {
  status: LaunchpadProjectStatus;
  /**
   * Also the index of the next vesting entry to release.
   */
  releasedCount: number;
  members: Map<Account, Member>;
  /**
   * Takes the planned step off the schedule.
   */
  unplan?: Cancel;
};

/** An account's standing in one project. */
export type Member = {
  isSubscribed: boolean;
  notifyTradeOpen: boolean;
  isBanned: boolean;
  additionalAllocationPercent?: string;
  /** Stays after the voting, and is gone once it was taken back. */
  vote?: Vote;
};

/** All that an account has voted in a project, as its history tells it. */
export type Vote = {
  kind: 'launchpad';
  id: string;
  account: Account;
  createdAt: number;
  ticker: string;
  /**
   * Active only while the project's voting is open: close gives each remaining vote another
   * status.
   */
  status: 'active' | 'banned' | 'canceled' | 'canceled_by_user' | 'closed';
  amount: Decimal;
  /**
   * Zero until the vote is finished, then what was unfrozen for its owner.
   */
  returnAmount: Decimal;
  /** The KXT that gave the allocation. */
  tied: Decimal;
  /** The tokens of each entry of the vesting list; known when the voting has succeeded. */
  releases: Decimal[];
};

const NEWS: Partial<Record<LaunchpadProjectStatus, Phrase>> = {
  active: { en: 'Voting has started.', uk: 'Голосування почалося.', zh: '投票已开始。' },
  voted: {
    en: 'Voting has ended and the goal is reached.',
    uk: 'Голосування завершено, мету досягнуто.',
    zh: '投票已结束，目标已达成。',
  },
  distributing: {
    en: 'The first tokens have been released.',
    uk: 'Перші токени розподілено.',
    zh: '首批代币已发放。',
  },
  distributed: {
    en: 'All tokens have been released.',
    uk: 'Усі токени розподілено.',
    zh: '全部代币已发放。',
  },
  failed: {
    en: 'The goal wasn’t reached. All votes have been returned.',
    uk: 'Мети не досягнуто. Усі голоси повернено.',
    zh: '未达成目标，投票已全部退还。',
  },
};

/** Cuts an amount into the vesting list's shares; the last takes what the cutting left over. */
function releasesOf(tokens: Decimal, { vesting }: Project): Decimal[] {
  // The last entry's percent is never read. With shares of 33, 33 and 34, 0.0000001 tokens become
  // 0.00000003 twice and 0.00000004, so the parts add up exactly.
  const early = vesting
    .slice(0, -1)
    .map(({ percent }) => tokens.times(percent).div(100).toDecimalPlaces(TOKEN_DECIMALS));
  return [...early, tokens.minus(Decimal.sum(0, ...early))];
}

/** Token sales in which users vote with frozen money, and get tokens in proportion. */
export class Launchpad {
  readonly projects: Project[] = [];
  readonly records = new Records<Vote>();

  constructor(private readonly exchange: Exchange) {
    // The same KXT serves every project that is open at a time.
    exchange.product(KxtProgramme).tied = (account) => {
      const open = this.records.of(account).filter(({ status }) => status === 'active');
      // The largest counts, not the sum: open votes that rest on 200 and 1000 KXT tie 1000.
      // Without open votes it is 0, so the close of the voting frees the tokens.
      return Decimal.max(0, ...open.map(({ tied }) => tied));
    };
  }

  owes(account: Account): string | undefined {
    // Looks only at vesting entries not yet released. Before a successful close the list is empty,
    // and shares that were rounded to zero don't count.
    const isOpen = this.projects.some(({ members, releasedCount }) =>
      members
        .get(account)
        ?.vote?.releases.slice(releasedCount)
        .some((amount) => amount.gt(0)),
    );
    return isOpen
      ? 'Tokens that you’ve bought in the launchpad are still to come. Wait for them, then try again.'
      : undefined;
  }

  add(draft: ProjectDraft): Project {
    const project: Project = { ...draft, status: 'new', releasedCount: 0, members: new Map() };
    this.projects.push(project);
    this.plan(project);
    return project;
  }

  get(slug: string): Project {
    return this.projects.find((each) => each.slug === slug) ?? fail(404, 'Project not found');
  }

  member(project: Project, account: Account): Member {
    // A first look creates the record and keeps it, so callers may change what they get and the
    // change lasts.
    const member = project.members.get(account) ?? {
      isSubscribed: false,
      notifyTradeOpen: false,
      isBanned: false,
    };
    project.members.set(account, member);
    return member;
  }

  votesOf(project: Project): Vote[] {
    // Members who only subscribed, or took their vote back, have no vote and drop out here.
    return [...project.members.values()].flatMap(({ vote }) => vote ?? []);
  }

  total(project: Project): Decimal {
    // The crowd's votes are known from the draft, but they must not show before voting starts.
    if (project.status === 'new' || project.status === 'published') return ZERO;
    return Decimal.sum(project.crowd.votes, ...this.votesOf(project).map(({ amount }) => amount));
  }

  vote(project: Project, account: Account, value: unknown): void {
    const { clock, deposits, ledger, product } = this.exchange;
    const member = this.member(project, account);
    if (project.status !== 'active') fail(409, 'Voting isn’t open');
    if (member.isBanned) fail(403, 'You can’t take part in this project');
    // Taken from the real hold, so KXT queued for release gives no right to vote.
    const level = product(KxtProgramme).holdingLevel(account) ?? fail(403, 'Hold KXT to take part');
    const amount = amountRead(value);
    // The minimum applies to each addition, not to the sum with earlier votes.
    if (amount.lt(project.minAmount)) {
      failField('amount', `The minimum is ${project.minAmount} ${STABLE}`);
    }
    if (amount.decimalPlaces() > project.decimal) {
      failField('amount', `Use at most ${project.decimal} decimals`);
    }
    // The larger bonus holds; the two are not added.
    const extra = Decimal.max(
      member.additionalAllocationPercent ?? 0,
      project.promotionPercent ?? 0,
    );
    // At level 2 with a bonus of 10 percent, this is 110 × 2000 / 100 = 2200 USDT.
    const allocation = extra
      .plus(100)
      .times(ALLOCATIONS[level.level - 1]!)
      .div(100);
    // Earlier votes in the same project count towards the limit: with 2000 voted, only 200 more
    // fit into 2200.
    if (amount.plus(member.vote?.amount ?? 0).gt(allocation)) {
      failField('amount', `Your allocation is ${allocation} ${STABLE}`);
    }
    deposits.spendableCheck(account, STABLE, amount);

    // A further vote adds to the existing one and keeps its id and time. After a cancellation the
    // member has none, so a new one begins.
    const vote: Vote = member.vote ?? {
      kind: 'launchpad',
      id: randomUUID(),
      account,
      createdAt: clock.now(),
      ticker: project.token,
      status: 'active',
      amount: ZERO,
      returnAmount: ZERO,
      tied: ZERO,
      releases: [],
    };
    // Comes before the vote is changed, so a freeze that fails leaves the amounts as they were.
    ledger.freeze(account, 'main', STABLE, amount, vote);
    vote.amount = vote.amount.plus(amount);
    // Ties what the level requires, not all that is held: with 250 KXT on hold, level 2 ties 200
    // and 50 can still go. A later vote sets this by the level of that time.
    vote.tied = new Decimal(level.equivalent);
    member.vote = this.records.add(vote);
    this.votesTell(project, account);
  }

  cancel(project: Project, account: Account, status: Vote['status'] = 'canceled_by_user'): void {
    const member = this.member(project, account);
    if (project.status !== 'active') fail(409, 'Voting isn’t open');
    // Nothing is spent, so the whole amount is unfrozen.
    this.finish(member.vote ?? fail(409, 'You have no vote to cancel'), status, ZERO);
    // Has to happen before votesTell, which would otherwise still count the vote. Its entry in
    // records stays, with the new status.
    member.vote = undefined;
    this.votesTell(project, account);
  }

  /** An open vote goes back to its owner. */
  ban(project: Project, account: Account, isBanned: boolean): void {
    const member = this.member(project, account);
    member.isBanned = isBanned;
    // A closed vote is left alone, so someone banned after the voting still receives the tokens
    // already bought.
    if (isBanned && member.vote?.status === 'active') this.cancel(project, account, 'banned');
  }

  /** Everybody hears the total; the voter also their own amount. */
  votesTell(project: Project, voter?: Account): void {
    const total = { slug: project.slug, votes: this.total(project).toFixed() };
    // Reads '0' after a cancellation, when the member no longer has a vote.
    const voteAmount = voter && (this.member(project, voter).vote?.amount ?? ZERO).toFixed();
    this.tell('launchpadVotesUpdate', (account) =>
      account === voter ? { ...total, voteAmount } : total,
    );
  }

  /** Puts the project's next step on the schedule, in place of the one that was there. */
  plan(project: Project): void {
    const { clock, scheduler } = this.exchange;
    const next = this.nextStep(project);
    // Runs even when no step follows, so a stale one can't fire.
    project.unplan?.();
    if (!next) return;
    // A time already past becomes now, so a project that is late catches up step by step without
    // skipping any.
    project.unplan = scheduler.at(Math.max(next.at, clock.now()), () => {
      // The step does its work while the old status still stands; close depends on it, since total
      // reads the status.
      this.statusSet(project, next.take());
      this.plan(project);
    });
  }

  private nextStep(project: Project): { at: number; take: () => LaunchpadProjectStatus } | null {
    switch (project.status) {
      case 'new':
        return { at: project.publishAt, take: () => 'published' };
      case 'published':
        return { at: project.votingStartAt, take: () => 'active' };
      case 'active':
        return { at: project.votingEndAt, take: () => this.close(project) };
      case 'voted':
      case 'distributing':
        return {
          at: project.vesting[project.releasedCount]!.at,
          take: () => this.release(project),
        };
      // Failed and distributed are final, and plan stops there.
      default:
        return null;
    }
  }

  private close(project: Project): LaunchpadProjectStatus {
    const total = this.total(project);
    // Reaching the goal exactly is a success.
    if (total.lt(project.goal)) {
      for (const vote of this.votesOf(project)) this.finish(vote, 'canceled', ZERO);
      return 'failed';
    }
    for (const vote of this.votesOf(project)) {
      // An oversubscribed sale takes the same share of each vote. With a goal of 1000 and 2000
      // voted, crowd included, a vote of 500 spends 250 and gets 250 back; at a price of 0.5 that
      // buys 500 tokens.
      const spent = vote.amount.times(project.goal).div(total).toDecimalPlaces(project.decimal);
      this.finish(vote, 'closed', spent);
      vote.releases = releasesOf(spent.div(project.price).toDecimalPlaces(TOKEN_DECIMALS), project);
    }
    return 'voted';
  }

  private finish(vote: Vote, status: Vote['status'], spent: Decimal): void {
    const { ledger } = this.exchange;
    vote.status = status;
    // Derived by subtraction, so the spent and returned parts always add up to what was frozen,
    // however the share was rounded.
    vote.returnAmount = vote.amount.minus(spent);
    ledger.whole(() => {
      if (spent.gt(0)) ledger.spendFrozen(vote.account, 'main', STABLE, spent, vote);
      if (vote.returnAmount.gt(0)) {
        ledger.unfreeze(vote.account, 'main', STABLE, vote.returnAmount, vote);
      }
    });
  }

  private release(project: Project): LaunchpadProjectStatus {
    for (const { account, releases, ticker } of this.votesOf(project)) {
      const amount = releases[project.releasedCount]!;
      const draft = { account, ticker, amount, type: 'launchpad' };
      // A very small vote can have shares that round to zero; these are skipped.
      if (amount.gt(0)) this.exchange.deposits.credit(draft);
    }
    // Raised only after the loop, because all votes must read the same entry. With three entries
    // the results are distributing, distributing, distributed.
    project.releasedCount += 1;
    return project.releasedCount < project.vesting.length ? 'distributing' : 'distributed';
  }

  private statusSet(project: Project, status: LaunchpadProjectStatus): void {
    // Releases between the first and the last return distributing again, and nobody is told twice.
    if (status === project.status) return;
    project.status = status;
    const { name: title, slug } = project;
    this.tell('launchpadStatusUpdate', () => ({ slug, status }));
    const text = NEWS[status];
    // The event above goes out for any new status, but published has no text and so sends no
    // notice.
    if (!text) return;
    const notice: Notice = {
      kind: 'launchpad',
      route: `korvex://launchpad/details/${slug}`,
      text,
      title,
    };
    // Unlike the event, which reaches all accounts, the notice goes only to members who
    // subscribed.
    for (const [account, { isSubscribed }] of project.members) {
      if (isSubscribed) this.exchange.product(Notices).send(account, notice);
    }
  }

  private tell(name: string, payloadOf: (account: Account) => unknown): void {
    const { accounts, events } = this.exchange;
    // The payload is built separately for each account, which lets votesTell add the voter's own
    // amount for the voter alone.
    for (const account of accounts.all())
      events.emit({ account, name, payload: payloadOf(account) });
  }
}
