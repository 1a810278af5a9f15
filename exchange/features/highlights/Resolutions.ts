/*
 * Keeps the goals that each account has chosen for its next year and tells, from the account's
 * records, its slides, its shared figures and its tree of steps. choose stores the goals with the
 * time of the choice; tree turns them into steps and marks as done those that the records bear
 * out, for many steps only from that time on. Both record and tree first place the account in a
 * segment by its verification, deposits and activity. Goals and scripts live in two maps in
 * memory, and a script takes the place of what the records would give.
 */
import type {
  HighlightsRecord,
  HighlightsSlideRecord,
  HighlightsTreeRecord,
  HighlightsTreeStepRecord,
} from '#/features/highlights/core/api/highlights';
import {
  HighlightsGoal as Goal,
  HighlightsSegment,
  HighlightsShareVariant,
  HighlightsStepState as State,
  HighlightsStep as Step,
} from '#/features/highlights/core/api/highlightsEnums';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import { Invitations } from '../../engine/invitations';
import { Bots } from '../bots/Bots';
import { DEMO_MONEY } from '../bots/botRoutes';
import { Strategies } from '../cognara/Strategies';
import { FixedEarn } from '../earn/FixedEarn';
import { FlexEarn } from '../earn/FlexEarn';
import { Favorites } from '../favorites';
import { AutoInvestPlans } from '../invest/AutoInvestPlans';
import { Verifications } from '../verification/Verifications';
import { YearFigures } from './yearSlides';

const OWN_GOAL_LENGTH = 60;

/**
 * No step stands under two goals, nor is one of those that tree adds by itself, so a tree never
 * shows a step twice.
 */
const STEPS: Record<Goal, Step[]> = {
  [Goal.Invest]: [Step.AutoInvest, Step.PickAssets],
  [Goal.Profit]: [Step.Bot, Step.Demo],
  [Goal.Passive]: [Step.Lending],
  [Goal.Protect]: [Step.TakeProfit],
  [Goal.Big]: [Step.TopUp],
  [Goal.Own]: [Step.Cognara],
};

/** These ask for no money, so they are open to everybody. */
const FREE_STEPS: Step[] = [Step.Kyc, Step.Invite, Step.PickAssets, Step.Demo];

/**
 * The time is a reading of the exchange's clock, and isDone compares the creation times of records
 * with it.
 */
type Resolution = { goals: Goal[]; ownGoal: string | null; at: number };

/** What tests put in the place of what the records say. */
export type HighlightsScript = {
  /**
   * Each field works alone: with only slides set, the steps still come from the records. An empty
   * list counts as set.
   */
  slides?: HighlightsSlideRecord[];
  steps?: HighlightsTreeStepRecord[];
};

/**
 * Words sent without the own goal are ignored and give null. With it, they are trimmed first, so a
 * text of spaces only is refused just like an empty or missing one.
 */
function ownGoalRead(goals: Goal[], value: unknown): string | null {
  if (!goals.includes(Goal.Own)) return null;
  const words = typeof value === 'string' ? value.trim() : '';
  const isFitting = words !== '' && words.length <= OWN_GOAL_LENGTH;
  return isFitting ? words : failField('ownGoal', `Write 1 to ${OWN_GOAL_LENGTH} characters`);
}

/** What users want of their next year, and how far they have come with it. */
export class Resolutions {
  readonly scripts = new Map<Account, HighlightsScript>();
  private readonly chosen = new Map<Account, Resolution>();

  constructor(private readonly exchange: Exchange) {}

  choose(account: Account, given: unknown, ownGoal: unknown): void {
    // Going through the offered goals rather than the given ones yields a fixed order and drops
    // unknown and repeated values. The lengths then differ, which is how those are noticed below:
    // "passive_income" sent twice finds one goal for two entries and is refused.
    const goals = Object.values(Goal).filter(
      (goal) => Array.isArray(given) && given.includes(goal),
    );
    if (!Array.isArray(given) || goals.length === 0 || goals.length !== given.length) {
      failField('goals', 'Choose from the goals that are offered');
    }
    const at = this.exchange.clock.now();
    // The own goal is read before the map is written, so a refusal keeps the earlier choice. A new
    // choice replaces the old one along with its time, so records made before it no longer count
    // towards the dated steps.
    this.chosen.set(account, { at, goals, ownGoal: ownGoalRead(goals, ownGoal) });
  }

  record(account: Account): HighlightsRecord {
    const year = new YearFigures(this.exchange, account);
    const segment = this.segmentOf(account);
    const isActive = segment === HighlightsSegment.Active;
    // Without a choice the goals stay empty here, while tree falls back on a default pair.
    const { goals = [], ownGoal = null } = this.chosen.get(account) ?? {};
    return {
      segment,
      slides:
        this.scripts.get(account)?.slides ?? (isActive ? year.slides() : year.openingSlides()),
      share: {
        variant: isActive ? HighlightsShareVariant.Stats : HighlightsShareVariant.DayOne,
        goals,
        ownGoal,
        stats: {
          favouritePair: year.favouritePair(),
          lendingEarned: year.lending().earned.toFixed(2),
          tradingVolume: year.volume().toFixed(2),
        },
      },
    };
  }

  /**
   * Steps that must come first lead the list, then those of the goals in their order, and the
   * invitation closes it. An account without verification or deposit that has chosen nothing gets
   * Kyc, Deposit, AutoInvest, PickAssets, Lending and Invite.
   */
  tree(account: Account): HighlightsTreeRecord {
    const script = this.scripts.get(account)?.steps;
    if (script) return { steps: script };
    const segment = this.segmentOf(account);
    // With a time of 0, records of any age count as done.
    const { at = 0, goals = [Goal.Invest, Goal.Passive] } = this.chosen.get(account) ?? {};
    const isVerified = segment !== HighlightsSegment.NoKyc;
    const steps = [
      ...(isVerified ? [] : [Step.Kyc]),
      ...(this.hasDeposit(account) ? [] : [Step.Deposit]),
      ...goals.flatMap((goal) => STEPS[goal]),
      Step.Invite,
    ];
    // Being done is checked first, so a finished step shows as done even for an account that isn't
    // verified.
    const stateOf = (step: Step) => {
      if (this.isDone(account, step, at)) return State.Done;
      return isVerified || FREE_STEPS.includes(step) ? State.Available : State.AfterVerification;
    };
    return { steps: steps.map((step) => ({ step, state: stateOf(step) })) };
  }

  /**
   * The first condition that is not met decides, so an unverified account is NoKyc even when it
   * has a deposit.
   */
  private segmentOf(account: Account): HighlightsSegment {
    if (!this.exchange.product(Verifications).isVerified(account)) return HighlightsSegment.NoKyc;
    if (!this.hasDeposit(account)) return HighlightsSegment.NoDeposit;
    const { fills, payments } = new YearFigures(this.exchange, account);
    // Fills and payments are those that YearFigures gives, whereas a plan counts whatever its age.
    const isActive = fills.length + payments.length > 0 || this.plans(account).length > 0;
    return isActive ? HighlightsSegment.Active : HighlightsSegment.NoActivity;
  }

  /**
   * A deposit in any other state doesn't count.
   */
  private hasDeposit(account: Account): boolean {
    return this.exchange.deposits.of(account).some(({ status }) => status === 'success');
  }

  private plans(account: Account): { createdAt: number }[] {
    const { product } = this.exchange;
    return [
      ...product(FixedEarn).records.of(account),
      ...product(FlexEarn).records.of(account),
      ...product(AutoInvestPlans).records.of(account),
    ];
  }

  /** By what has happened since the goals were chosen. */
  private isDone(account: Account, step: Step, since: number): boolean {
    // Kyc, Deposit, PickAssets and Invite look at how things stand now and pass over the time, so
    // they can be done before a goal is chosen. The other steps need a record made at that time or
    // later.
    const { accounts, deposits, product, trading } = this.exchange;
    const hasNew = (records: { createdAt: number }[]) =>
      records.some(({ createdAt }) => createdAt >= since);
    // A bot is a demo one when its market trades in the demo money, so each bot falls into exactly
    // one of the two groups.
    const bots = (isDemo: boolean) =>
      product(Bots)
        .of(account)
        .filter(({ venue }) => (venue.market.money === DEMO_MONEY) === isDemo);
    // The checks are functions so that only the one asked for reads its records, and the Record
    // type demands a check for every step.
    const checks: Record<Step, () => boolean> = {
      [Step.Kyc]: () => product(Verifications).isVerified(account),
      [Step.Deposit]: () => this.hasDeposit(account),
      [Step.TopUp]: () => hasNew(deposits.of(account).filter(({ status }) => status === 'success')),
      [Step.AutoInvest]: () => hasNew(product(AutoInvestPlans).records.of(account)),
      [Step.PickAssets]: () => (product(Favorites).lists.get(account) ?? []).length > 0,
      [Step.Bot]: () => hasNew(bots(false)),
      [Step.Demo]: () => hasNew(bots(true)),
      [Step.Lending]: () =>
        hasNew([
          ...product(FixedEarn).records.of(account),
          ...product(FlexEarn).records.of(account),
        ]),
      // Both finished and open orders count, so placing a take-profit order is enough. Finished
      // orders are not asked for by account, hence the comparison.
      [Step.TakeProfit]: () =>
        hasNew(
          [...trading.finished, ...trading.orders(account)].filter(
            (order) => order.account === account && order.tpsl === 'tp',
          ),
        ),
      // Invitations are looked up under the main account, so a sub-account sees the step done
      // through its main one.
      [Step.Invite]: () => product(Invitations).by(accounts.mainOf(account)).length > 0,
      [Step.Cognara]: () => hasNew(product(Strategies).records.of(account)),
    };
    return checks[step]();
  }
}
