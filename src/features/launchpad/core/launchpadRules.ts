import { LaunchpadProjectStatus } from '#/features/launchpad/core/launchpadEnums';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type {
  LaunchpadLevel,
  LaunchpadProject,
  LaunchpadUserProject,
  LaunchpadVestingEntry,
} from './launchpadRecords';

const { Active, Distributing, New, Published, Voted } = LaunchpadProjectStatus;

const TWO_DAYS = 172_800;

type Own = Partial<LaunchpadUserProject> | undefined;

export function launchpadHasVote(own: Own): boolean {
  return new Decimal(own?.voteAmount ?? 0).gt(0);
}

export function launchpadIsUpcoming({ status }: LaunchpadProject): boolean {
  return status === New || status === Published;
}

/** In a status that the app doesn't know, too, votes are for the exchange to refuse. */
export function launchpadTakesVotes({ status }: Pick<LaunchpadProject, 'status'>): boolean {
  return status === Active || !Object.values(LaunchpadProjectStatus).includes(status);
}

/** The SBT's and a promotion's percents don't add up: the larger one holds. */
export function additionalAllocationPercent(own: Own): number {
  return Math.max(
    Number(own?.additionalAllocationPercent ?? 0),
    Number(own?.promotionPercent ?? 0),
  );
}

export function sbtAdvantageApplies(own: Own): boolean {
  const percent = Number(own?.additionalAllocationPercent ?? 0);
  return percent > 0 && percent === additionalAllocationPercent(own);
}

/** What a holding level may vote in a project, and what the user's vote leaves of it. */
export function launchpadAllocation(level: LaunchpadLevel | undefined, own: Own) {
  const base = new Decimal(level ? level.allocation : 0);
  const extra = base.times(additionalAllocationPercent(own)).div(100);
  const total = base.plus(extra);
  return {
    base,
    extra,
    total,
    left: Decimal.max(0, total.minus(new Decimal(own ? own.voteAmount : 0))),
  };
}

type VoteLimits = Pick<LaunchpadProject, 'decimal' | 'minAmount'> & {
  maxAmount: Decimal;
  realAllocation: Decimal;
  balance: string;
};

export type VoteProblem = {
  rule: 'exhausted' | 'max' | 'left' | 'min' | 'step' | 'balance';
  limit: Decimal;
};

/** The first rule that an amount breaks. */
export function voteProblem(text: string, limits: VoteLimits): VoteProblem | undefined {
  const { decimal, maxAmount, realAllocation } = limits;
  const amount = convertDecimal(text) ?? new Decimal(0);
  const minAmount = new Decimal(limits.minAmount);
  const balance = new Decimal(limits.balance);
  const step = Decimal.pow(10, -Number(decimal));
  if (realAllocation.isZero()) return { rule: 'exhausted', limit: maxAmount };
  if (amount.gt(maxAmount)) return { rule: 'max', limit: maxAmount };
  if (amount.gt(realAllocation)) return { rule: 'left', limit: realAllocation };
  if (amount.lt(minAmount)) return { rule: 'min', limit: minAmount };
  if (amount.isZero() || (decimal && !amount.mod(step).isZero()))
    return { rule: 'step', limit: step };
  return amount.gt(balance) ? { rule: 'balance', limit: balance } : undefined;
}

/** The largest amount that allocation, balance and step allow. */
export function voteMax({ balance, decimal, realAllocation }: VoteLimits): Decimal {
  const most = realAllocation.lt(balance) ? realAllocation : new Decimal(balance);
  return decimal ? most.toDecimalPlaces(Number(decimal)) : most;
}

/** Votes ÷ goal; above 1 for a project that has more than it needs. */
export function launchpadVotedShare({ goal, votes }: LaunchpadProject): Decimal {
  const wanted = new Decimal(goal);
  return wanted.isZero() ? wanted : new Decimal(votes).div(wanted);
}

/** When the project takes its next step after `now`, both in seconds; nothing once it is over. */
export function launchpadNextDate(project: LaunchpadProject, now: number): number | undefined {
  const { status, vesting } = project;
  if (status === New) return project.publishAt;
  if (status === Published) return project.votingStartAt;
  if (status === Active) return project.votingEndAt;
  if (status === Voted) return vesting[0]?.date;
  if (status !== Distributing) return undefined;
  return (vesting.slice(1).find(({ date }) => date > now) ?? vesting.at(-1))?.date;
}

export function vestingInfoOf([first, ...later]: LaunchpadVestingEntry[] = []) {
  const isDaily = first && later[0] && later[0].date - first.date < TWO_DAYS;
  return {
    initialPercentage: first?.value ?? '100',
    subsequentPercentage: Decimal.sum(0, ...later.map(({ value }) => value)).toFixed(),
    vestingCount: later.length,
    vestingInterval: isDaily ? 'day' : 'month',
    vestingStartDate: later[0]?.date ?? 0,
  };
}
