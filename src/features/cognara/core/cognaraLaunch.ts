// The values that a card is launched with, their limits, and what the backtest says of them.

import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { CognaraCard, CognaraCurvePoint, CognaraEstimate } from './api/cognaraCards';
import type { CognaraConfig, CognaraSettings } from './api/cognaraSettings';
import { COGNARA_CURVE_BASE } from './cognaraConstants';

/** A loss of so many percent counts as a liquidation. */
const COGNARA_ESTIMATE_CAP = 90;

/** What the user has changed on one card. */
export type CognaraLaunchEdit = {
  /**
   * The edit applies to this card only; `cognaraLaunchValuesMake` ignores it for another one.
   */
  cardId: string;
  budget?: string;
  /** The text in the budget field. */
  budgetInput?: string;
  leverage?: number;
  isReinvest?: boolean;
  isEditing?: boolean;
};

export type CognaraLaunchValues = ReturnType<typeof cognaraLaunchValuesMake>;
export type CognaraLaunchLimits = ReturnType<typeof cognaraLaunchLimitsMake>;

export type CognaraEstimateView = {
  absolutePnl?: string;
  backtestDays?: number;
  curve: CognaraCurvePoint[];
  isLiquidationRisk: boolean;
  /** Negative or zero. */
  maxDrawdownPct?: string;
  pnl: { title: string; value?: string };
  winRatePct?: string;
};

export function cognaraCardName({ name, tickers }: CognaraCard): string {
  return name ?? formatMarket(tickers[0]);
}

export function cognaraCardIsGroup(card: CognaraCard): boolean {
  return card.isGroup ?? false;
}

function leverageStopsOf(config: CognaraConfig): number[] {
  // Copied first, because `sort` works in place and would reorder the config's own array. Without
  // the comparison, numbers are sorted as text, with 10 before 2.
  return [...(config.allowedLeverages ?? [])].sort((a, b) => a - b);
}

function leveragesOf(config: CognaraConfig): number[] {
  // The medium risk limit counts only where the config gives no effective maximum.
  const max = config.effectiveMaxLeverage ?? config.riskMaxLeverage.medium;
  return leverageStopsOf(config).filter((leverage) => leverage <= max);
}

/**
 * Takes the highest allowed leverage that isn't above the wanted one, which relies on the
 * ascending order from `leverageStopsOf`. With 2 and 5 allowed, 7 becomes 5, and 1 becomes 2 for
 * want of a lower one. If nothing is allowed, the leverage stays as it is.
 */
function leverageSnap(config: CognaraConfig, leverage: number): number {
  const allowed = leveragesOf(config);
  return allowed.findLast((each) => each <= leverage) ?? allowed[0] ?? leverage;
}

/** False unless both can be read. */
function isBelow(amount: string | null | undefined, limit: string | null | undefined): boolean {
  const bound = convertDecimal(limit);
  return bound !== undefined && (convertDecimal(amount)?.lt(bound) ?? false);
}

export function cognaraRecommendedLeverage(config: CognaraConfig, card: CognaraCard): number {
  return leverageSnap(config, card.leverage);
}

function cognaraLaunchFloor(config: CognaraConfig, card: CognaraCard): string | undefined {
  // A minimum that can't be read is dropped, so the other one still applies. The floor is
  // undefined only when neither can be read.
  const floors = [config.minAllocatedCapital, card.minCapital].flatMap(
    (each) => convertDecimal(each) ?? [],
  );
  return floors.length > 0 ? Decimal.max(...floors).toFixed() : undefined;
}

function cognaraLaunchBudget(
  card: CognaraCard,
  config: CognaraConfig,
  settings: CognaraSettings,
): string {
  const floor = cognaraLaunchFloor(config, card);
  // The card's recommendation comes first, then the most that may be allocated, then the floor.
  // The next line lifts a result below the floor up to it, so 50 with a floor of 100 becomes 100.
  const recommended = card.recommendedCapital ?? settings.maxAllocatedCapital ?? floor ?? '';
  return floor !== undefined && isBelow(recommended, floor) ? floor : recommended;
}

export function cognaraCustomValues(
  recommendedBudget: string,
  recommendedLeverage: number,
  budget: string,
  leverage: number,
) {
  // Compares the amounts in both directions instead of the strings, so "150" and "150.0" count as
  // equal. An amount that can't be read isn't custom either.
  const isBudgetCustom = isBelow(budget, recommendedBudget) || isBelow(recommendedBudget, budget);
  const isLeverageCustom = leverage !== recommendedLeverage;
  return { isBudgetCustom, isLeverageCustom, isCustom: isBudgetCustom || isLeverageCustom };
}

export function cognaraLaunchValuesMake(
  card: CognaraCard,
  config: CognaraConfig,
  settings: CognaraSettings,
  edit?: CognaraLaunchEdit,
) {
  const own = edit?.cardId === card.id ? edit : undefined;
  const recommendedBudget = cognaraLaunchBudget(card, config, settings);
  const recommendedLeverage = cognaraRecommendedLeverage(config, card);
  const budget = own?.budget ?? recommendedBudget;
  // An edited leverage is snapped as the recommended one is, so a choice above the limit comes
  // down to an allowed one.
  const leverage =
    own?.leverage === undefined ? recommendedLeverage : leverageSnap(config, own.leverage);
  const isReinvest = own?.isReinvest ?? false;
  const isEditing = own?.isEditing ?? false;
  // Judges the text in the field, not `budget`. The check against zero is needed as well:
  // `isBelow` is false for text that can't be read, which would otherwise pass. The result matters
  // only while `isEditing` is set.
  const isInputSound =
    convertDecimal(own?.budgetInput)?.gt(0) &&
    !isBelow(own?.budgetInput, cognaraLaunchFloor(config, card));
  const { isCustom } = cognaraCustomValues(
    recommendedBudget,
    recommendedLeverage,
    budget,
    leverage,
  );
  return {
    budget,
    recommendedBudget,
    leverage,
    recommendedLeverage,
    isReinvest,
    isEditing,
    isBudgetRejected: isEditing && !isInputSound,
    isCustom: isCustom || isReinvest,
  };
}

/**
 * `amount` is compared with `maxAllocatedCapital`, not with a wallet balance, and has to be the
 * budget that is then given to `cognaraBudgetProblem`. A maximum that can't be read limits
 * nothing. `leverages` holds those within the limit, `leverageStops` the whole allowed list.
 */
export function cognaraLaunchLimitsMake(
  card: CognaraCard,
  config: CognaraConfig,
  { maxAllocatedCapital }: CognaraSettings,
  amount: string | undefined,
) {
  const launchFloor = cognaraLaunchFloor(config, card);
  return {
    launchFloor,
    hasBudgetRoom: !isBelow(maxAllocatedCapital, launchFloor),
    isBalanceShort: isBelow(maxAllocatedCapital, amount),
    leverages: leveragesOf(config),
    leverageStops: leverageStopsOf(config),
  };
}

/** Why the budget can't be launched with, if it can't. */
export function cognaraBudgetProblem(
  values: CognaraLaunchValues,
  limits: CognaraLaunchLimits,
  balance: string | undefined,
) {
  if (values.isBudgetRejected || !convertDecimal(values.budget)?.gt(0)) {
    // Without a floor there is no minimum to name, so the problem is just that a usable amount is
    // absent.
    return limits.launchFloor === undefined ? 'empty' : 'belowFloor';
  }
  // Checked before the maximum, so a budget above both the balance and the maximum is reported as
  // `balanceShort`. A balance that isn't known yet doesn't block.
  if (isBelow(balance, values.budget)) return 'balanceShort';
  return limits.isBalanceShort ? 'aboveLimit' : undefined;
}

function cognaraCurveRescale(
  curve: CognaraCurvePoint[],
  capital: string | undefined,
): CognaraCurvePoint[] {
  // The points are values of a capital of `COGNARA_CURVE_BASE`. For a budget of 500 the scale is
  // 0.05, and a point of 10200 becomes 510.
  const scale = convertDecimal(capital)?.div(COGNARA_CURVE_BASE);
  // A zero scale would flatten the curve to zero, so the curve then stays at its base capital.
  if (!scale || scale.isZero()) return curve;
  return curve.map((point) => {
    const value = convertDecimal(point.value)?.times(scale).toFixed();
    return value === undefined ? point : { ...point, value };
  });
}

/**
 * Stands in for a backtest by multiplying the card's percentages by the leverage: a return of 12
 * at leverage 3 gives 36. The shown drawdown is capped, but the risk is judged by the uncapped
 * one. The adverse move counts only above the card's own leverage.
 */
function estimateFromCard(card: CognaraCard, leverage: number): CognaraEstimateView {
  const roi = convertDecimal(card.estimatedRoiPct)?.times(leverage);
  const drawdown = convertDecimal(card.estimatedMaxDrawdownPct)?.abs().times(leverage);
  const adverseMove = convertDecimal(card.riskContext?.maxAdverseMovePct)?.times(leverage);
  return {
    curve: [],
    isLiquidationRisk: Boolean(
      (leverage > card.leverage && adverseMove?.gte(COGNARA_ESTIMATE_CAP)) ||
        drawdown?.gte(COGNARA_ESTIMATE_CAP) ||
        roi?.lte(-100),
    ),
    maxDrawdownPct: drawdown && Decimal.min(drawdown, COGNARA_ESTIMATE_CAP).neg().toFixed(),
    pnl: { title: t('cognara.confirmLaunch.estRoi'), value: roi?.toFixed() },
    winRatePct: card.winRatePct,
  };
}

function estimateFromBacktest(estimate: CognaraEstimate, budget: string): CognaraEstimateView {
  // Turns the percentage into a share of the budget: 4% of 500 gives an `absolutePnl` of 20.
  const share = convertDecimal(estimate.pnlPct)?.div(100);
  return {
    absolutePnl: share && convertDecimal(budget)?.times(share).toFixed(),
    backtestDays: estimate.runningTimeDays,
    curve: cognaraCurveRescale(estimate.curve, budget),
    isLiquidationRisk: estimate.liquidationRisk,
    maxDrawdownPct: convertDecimal(estimate.maxDrawdownPct)?.neg().toFixed(),
    pnl: {
      title: t('cognara.preview.pnlBasedOnDays', { count: estimate.runningTimeDays }),
      value: estimate.pnlPct,
    },
    winRatePct: estimate.winRatePct,
  };
}

/** With a risk of liquidation it promises no gain. */
export function cognaraEstimateMake(
  card: CognaraCard,
  estimate: CognaraEstimate | null,
  budget: string,
  leverage: number,
): CognaraEstimateView {
  // The leverage matters only without a backtest. An estimate isn't adjusted to it, so it has to
  // be one for the chosen leverage already.
  const view = estimate ? estimateFromBacktest(estimate, budget) : estimateFromCard(card, leverage);
  // The title is kept, so the figure still has its label while its value is left out. The drawdown
  // and the curve stay too.
  return view.isLiquidationRisk
    ? { ...view, absolutePnl: undefined, pnl: { title: view.pnl.title }, winRatePct: undefined }
    : view;
}
