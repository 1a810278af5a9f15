import type { LiteHistoryEarnRecord } from '#/features/lite/history/core/liteHistoryEarn';
import {
  LiteHistoryEarnRequestDirection as Direction,
  LiteHistoryEarnKind as Kind,
  type LiteHistoryEarnKind,
  LiteHistoryEarnPlanKind as PlanKind,
  LiteHistoryEarnPlanState as PlanState,
} from '#/features/lite/history/core/liteHistoryEnums';
import {
  EarnFixedOperationType as FixedOperation,
  EarnFlexOperationType as FlexOperation,
} from '#/shared/api/core/enums/earnEnums';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { FixedEarn, type FixedInvestment } from '../earn/FixedEarn';
import { FlexEarn, type FlexPosition } from '../earn/FlexEarn';
import { DECIMALS } from '../earn/plans';

type Step = { kind: LiteHistoryEarnKind; amount: Decimal; ticker: string; at: number };

const FIXED_KINDS: Record<FixedOperation, LiteHistoryEarnKind> = {
  [FixedOperation.Invest]: Kind.Opened,
  [FixedOperation.PeriodicPayout]: Kind.PeriodicPayout,
  [FixedOperation.InterestPayment]: Kind.Reward,
  [FixedOperation.CloseInvestment]: Kind.Closed,
  [FixedOperation.EarlyClosureRefund]: Kind.ClosedEarly,
  [FixedOperation.EarlyUnlockFee]: Kind.EarlyUnlockFee,
  [FixedOperation.InterestPaymentFee]: Kind.InterestPaymentFee,
};

const FLEX_KINDS: Record<FlexOperation, LiteHistoryEarnKind> = {
  [FlexOperation.OpenInvestment]: Kind.Opened,
  [FlexOperation.Invest]: Kind.TopUp,
  [FlexOperation.Reinvest]: Kind.ReinvestedReward,
  [FlexOperation.DailyEarning]: Kind.Reward,
  [FlexOperation.WithdrawFromInvestment]: Kind.PartialRedeem,
  [FlexOperation.CloseInvestment]: Kind.Closed,
};

const DIRECTIONS = new Map<LiteHistoryEarnKind, Direction>([
  [Kind.Bonus, Direction.Bonus],
  [Kind.Opened, Direction.MovedToPlan],
  [Kind.TopUp, Direction.MovedToPlan],
  [Kind.Closed, Direction.ReceivedFromPlan],
  [Kind.ClosedEarly, Direction.ReceivedFromPlan],
  [Kind.EarlyUnlockFee, Direction.ReceivedFromPlan],
  [Kind.InterestPaymentFee, Direction.ReceivedFromPlan],
  [Kind.PartialRedeem, Direction.ReceivedFromPlan],
]);

/** The oldest first. What holding the token adds to the interest of a whole term is told apart. */
function fixedSteps({ bonus, closed, interest, operations }: FixedInvestment): Step[] {
  return operations.flatMap(({ type, ...operation }) => {
    const step = { ...operation, kind: FIXED_KINDS[type] };
    const isWhole = type === FixedOperation.InterestPayment && closed?.result === 'completed';
    if (!isWhole || bonus.isZero()) return [step];
    // It may have been paid in another currency.
    const extra = step.amount.times(bonus).div(interest).toDecimalPlaces(DECIMALS);
    return [
      { ...step, amount: step.amount.minus(extra) },
      { ...step, amount: extra, kind: Kind.Bonus },
    ].filter(({ amount }) => !amount.isZero());
  });
}

/** The oldest first. A payment that goes straight back into its plan counts once. */
function flexSteps({ operations, plan: { ticker } }: FlexPosition): Step[] {
  return operations
    .filter(
      ({ type }, index) =>
        type !== FlexOperation.DailyEarning ||
        operations[index + 1]?.type !== FlexOperation.Reinvest,
    )
    .map(({ type, ...operation }) => ({ ...operation, kind: FLEX_KINDS[type], ticker }));
}

type Row = LiteHistoryEarnRecord & { at: number; direction: Direction };

/** The newest first. */
function earnRows({ product }: Exchange, account: Account): Row[] {
  const rowsOf = (steps: Step[], plan: Row['plan']) =>
    steps.map(({ amount, at, kind, ticker }, index) => ({
      id: `${plan.id}/${index}`,
      kind,
      ticker,
      amount: amount.toFixed(),
      createdAt: secondsOf(at),
      plan,
      at,
      direction: DIRECTIONS.get(kind) ?? Direction.Reward,
    }));
  const planOf = (id: string, kind: PlanKind, isClosed: boolean) => ({
    id,
    kind,
    state: isClosed ? PlanState.Closed : PlanState.Active,
  });
  const fixed = product(FixedEarn)
    .records.of(account)
    .flatMap((each) =>
      rowsOf(fixedSteps(each), planOf(each.id, PlanKind.Fixed, each.closed !== undefined)),
    );
  const flexible = product(FlexEarn)
    .records.of(account)
    .flatMap((each) =>
      rowsOf(flexSteps(each), planOf(each.id, PlanKind.Flexible, each.closedAt !== undefined)),
    );
  // Of one moment, what was written last comes first.
  return [...fixed, ...flexible].reverse().sort((a, b) => b.at - a.at);
}

export function liteEarnFeedRoutes({ get }: Routes, exchange: Exchange) {
  get('/v2/history/lite/earn', (call) => {
    const isAsked = historyFilter(call);
    const { direction, planKind } = call.query;
    const rows = earnRows(exchange, call.account).filter(
      (row) =>
        isAsked({ ...row, createdAt: row.at }) &&
        (!direction || row.direction === direction) &&
        (!planKind || row.plan.kind === planKind),
    );
    const { data, pagination } = pageMake(call, rows);
    return { data: data.map(({ at: _, direction: __, ...record }) => record), pagination };
  });
}
