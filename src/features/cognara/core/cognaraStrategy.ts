// What a launched strategy, its position, its orders and its signals come to.

import { stateIsOver } from '#/shared/api/core/answers/states';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateOffsetBackBy } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import {
  CognaraOrderActivationCondition,
  CognaraOrderSide,
  CognaraPositionSide,
  CognaraSignalAction,
  CognaraSignalEventType,
  CognaraSignalOutcome,
  CognaraStopReason,
  CognaraStrategyState,
} from './api/cognaraEnums';
import type {
  CognaraOrder,
  CognaraPosition,
  CognaraSignal,
  CognaraStrategy,
} from './api/cognaraStrategies';
import { COGNARA_HISTORY_DEPTH } from './cognaraConstants';

/**
 * What the strategy's page has to show; cognaraStrategyView picks exactly one.
 */
export const CognaraStrategyView = {
  Degraded: 'degraded',
  Position: 'position',
  Stopped: 'stopped',
  Waiting: 'waiting',
} as const;
export type CognaraStrategyView = EnumValue<typeof CognaraStrategyView>;

const CognaraProtectionKind = { StopLoss: 'stopLoss', TakeProfit: 'takeProfit' } as const;
type CognaraProtectionKind = EnumValue<typeof CognaraProtectionKind>;

/**
 * The amount and the percentage come from the same pair, total or realised, and the title says
 * which. Either may be null.
 */
type CognaraPnlView = { amount: string | null; pct: string | null; title: string };

/**
 * The Record type makes a state without an entry here a type error. Stopping is still false: the
 * strategy counts as live until it has ended.
 */
const IS_OVER: Record<CognaraStrategyState, boolean> = {
  [CognaraStrategyState.Activating]: false,
  [CognaraStrategyState.Active]: false,
  [CognaraStrategyState.Stopping]: false,
  [CognaraStrategyState.Failed]: true,
  [CognaraStrategyState.Stopped]: true,
};

/**
 * The outcomes for which cognaraSignalPrice trusts the dealt amounts of the order; with any other
 * it keeps to the signal's own price.
 */
const DEALT_OUTCOMES: CognaraSignalOutcome[] = [
  CognaraSignalOutcome.Executed,
  CognaraSignalOutcome.Overshoot,
  CognaraSignalOutcome.Unprotected,
];

/**
 * Tests for the key and not for its value, so a state that maps to false is known as well.
 */
export function cognaraStateIsKnown(state: CognaraStrategyState): boolean {
  return state in IS_OVER;
}

/**
 * Needs stoppedAt beside the state because a state may be missing from IS_OVER: such a strategy is
 * live while stoppedAt is null and over once it has a date.
 */
export function cognaraStrategyIsLive({
  state,
  stoppedAt,
}: Pick<CognaraStrategy, 'state' | 'stoppedAt'>): boolean {
  return !stateIsOver(IS_OVER, state, stoppedAt);
}

/** It will be in another state within seconds. */
export function cognaraStrategyIsChanging({ state }: CognaraStrategy): boolean {
  return state === CognaraStrategyState.Activating || state === CognaraStrategyState.Stopping;
}

/** Whether its money can be moved. */
export function cognaraStrategyIsOpen(strategy: CognaraStrategy): boolean {
  // Activating and Stopping are live but not open. An unknown state without a stop date does pass
  // as open.
  return cognaraStrategyIsLive(strategy) && !cognaraStrategyIsChanging(strategy);
}

export function cognaraStopIsManual(stopReason: CognaraStopReason | null): boolean {
  return stopReason === CognaraStopReason.Manual;
}

/**
 * Reads the clock on each call, so the earliest date moves on with time and should not be kept for
 * long.
 */
export function cognaraHistoryDateMin(): Date {
  return dateOffsetBackBy(dateNow(), COGNARA_HISTORY_DEPTH);
}

/** What a strategy trades with, or had been given until it ended. Then it may have nothing left. */
export function cognaraCapitalFigure(strategy: CognaraStrategy, t: Translator) {
  const { allocatedCapital, investedAmount } = strategy;
  // While live, the amount is shown as it came, even '0'. After the end the invested amount comes
  // first, then the allocated capital unless that is zero, and otherwise the amount is undefined.
  return cognaraStrategyIsLive(strategy)
    ? { amount: allocatedCapital, title: t('cognara.strategy.capital') }
    : {
        amount: investedAmount ?? nonZero(allocatedCapital)?.toFixed(),
        title: t('cognara.strategy.invested'),
      };
}

export function cognaraPnlFigures(strategy: CognaraStrategy, t: Translator): CognaraPnlView {
  const { degraded, pnlAmount, pnlPct, realizedPnlAmount, realizedPnlPct } = strategy;
  const isLive = cognaraStrategyIsLive(strategy);
  const realised = t('cognara.strategy.realisedPnl');
  // The realised pair is used in two cases: there is no total but there is a realised amount, or a
  // live strategy is degraded. With a total of 7 and 5 realised, a degraded live strategy shows 5
  // and a stopped one shows 7, both titled as realised.
  return (pnlAmount == null && realizedPnlAmount != null) || (isLive && degraded)
    ? { amount: realizedPnlAmount, pct: realizedPnlPct, title: realised }
    : { amount: pnlAmount, pct: pnlPct, title: isLive ? t('cognara.strategy.pnl') : realised };
}

export function cognaraStrategyView(
  strategy: CognaraStrategy,
  hasPosition: boolean,
): CognaraStrategyView {
  // The order matters: an ended strategy may still carry the degraded flag and must show as
  // stopped, and a degraded one must not reach the choice by position.
  if (!cognaraStrategyIsLive(strategy)) return CognaraStrategyView.Stopped;
  if (strategy.degraded) return CognaraStrategyView.Degraded;
  return hasPosition ? CognaraStrategyView.Position : CognaraStrategyView.Waiting;
}

/**
 * Turns zero into undefined, so callers can fall back with ?? and can use the result as a divisor
 * without dividing by zero.
 */
function nonZero(value: string | null | undefined) {
  const decimal = convertDecimal(value);
  return decimal?.isZero() ? undefined : decimal;
}

/**
 * For a part of 1 and a whole of 4 this is 1 × 100 / 4 = '25'. A whole of zero gives undefined.
 */
function percentOf(part: string, whole: string): string | undefined {
  const divisor = nonZero(whole);
  return divisor && convertDecimal(part)?.times(100).div(divisor).toFixed();
}

export function cognaraOrderProtection({
  activation,
  side,
}: CognaraOrder): CognaraProtectionKind | undefined {
  const { Gte, Lte, Unknown } = CognaraOrderActivationCondition;
  if (!activation || activation.condition === Unknown) return undefined;
  if (side !== CognaraOrderSide.Buy && side !== CognaraOrderSide.Sell) return undefined;
  // A buy that waits for the price to fall, or a sell that waits for it to rise, takes profit. The
  // opposite pairing, such as a buy on Gte, is a stop loss.
  return activation.condition === (side === CognaraOrderSide.Buy ? Lte : Gte)
    ? CognaraProtectionKind.TakeProfit
    : CognaraProtectionKind.StopLoss;
}

/**
 * The share of the ordered amount already dealt: 1 of 4 is '25', and an amount of zero has no
 * percentage.
 */
export function cognaraOrderFilledPct({ amount, dealStock }: CognaraOrder): string | undefined {
  return percentOf(dealStock, amount);
}

export function cognaraOrderPrice({
  activation,
  dealMoney,
  dealStock,
  price,
}: CognaraOrder): string | undefined {
  const stock = nonZero(dealStock);
  // Average price of what was dealt: 200 of money over 2 of stock is '100'. If either is zero
  // there is no average.
  const average = stock && nonZero(dealMoney)?.div(stock).toFixed();
  // An order with an activation shows its average once something was dealt, and its trigger price
  // before that. A plain order prefers its own price, and the average steps in when that price is
  // zero.
  return activation ? (average ?? activation.price) : (nonZero(price)?.toFixed() ?? average);
}

export function cognaraSignalPrice({
  orderRefs,
  outcome,
  price,
}: CognaraSignal): string | undefined {
  // The outcome is checked first, so a skipped signal never shows an average even if its order
  // reference holds dealt stock.
  const stock = DEALT_OUTCOMES.includes(outcome) ? nonZero(orderRefs?.dealStock) : undefined;
  const average = stock && convertDecimal(orderRefs?.dealMoney)?.div(stock);
  return (average ?? nonZero(price))?.toFixed();
}

/**
 * A stop event is named as such whatever its action. A null or unknown action gives the
 * missing-value mark, while an action outside the listed ones gives undefined, so a caller can
 * tell the two apart.
 */
export function cognaraSignalActionTitle({ action, eventType }: CognaraSignal): string | undefined {
  if (eventType === CognaraSignalEventType.Stop) return t('cognara.strategyHistory.signal.stop');
  switch (action) {
    case null:
    case CognaraSignalAction.Unknown:
      return FORMAT_MISSING;
    case CognaraSignalAction.Buy:
      return t('cognara.strategyHistory.order.buy');
    case CognaraSignalAction.Close:
      return t('cognara.strategyHistory.signal.close');
    case CognaraSignalAction.Sell:
      return t('cognara.strategyHistory.order.sell');
    default:
      return undefined;
  }
}

export function cognaraPositionIsLong({
  amount,
  positionSide,
}: CognaraPosition): boolean | undefined {
  // With Both the side lies in the sign of the amount: '-2' is short, while '2' and also '0' count
  // as long. A side outside the three gives undefined, not short.
  if (positionSide === CognaraPositionSide.Both) return convertDecimal(amount)?.gte(0);
  if (positionSide === CognaraPositionSide.Long) return true;
  return positionSide === CognaraPositionSide.Short ? false : undefined;
}

/**
 * Measured against the capital of the whole strategy, not the size of the position: a PnL of 5 on
 * a capital of 200 is '2.5'.
 */
export function cognaraPositionPnlPct(
  position: CognaraPosition,
  strategy: CognaraStrategy,
): string | undefined {
  return percentOf(position.pnl, strategy.allocatedCapital);
}
