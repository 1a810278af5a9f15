/*
 * Defines which controls the tour explains in each trade mode and part, and in what order. One
 * table of step lists drives both the step numbers and the choice of the last step, so reordering
 * a list changes both. Titles and texts come from translation keys built from the step's value.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { TradeOnboardingPart } from './TradeOnboardingPart';

/** The controls that the trade screen's tour explains. */
export const TradeOnboardingStep = {
  FundingRate: 'fundingRate',
  Leverage: 'leverage',
  Market: 'market',
  OpenOrders: 'openOrders',
  OrderBook: 'orderBook',
  OrderForm: 'orderForm',
  Positions: 'positions',
  ViewChart: 'viewChart',
} as const;
/**
 * The values are also parts of translation keys, so renaming one needs new keys.
 */
export type TradeOnboardingStep = EnumValue<typeof TradeOnboardingStep>;

const { FundingRate, Leverage, Market, OpenOrders, OrderBook, OrderForm, Positions, ViewChart } =
  TradeOnboardingStep;

/**
 * The order within each list is the order of the tour.
 */
const SPOT = {
  [TradeOnboardingPart.One]: [Market, ViewChart, OrderForm, OrderBook],
  [TradeOnboardingPart.Two]: [OpenOrders],
};
const MARGIN = {
  [TradeOnboardingPart.One]: [Leverage, OrderForm, OrderBook],
  [TradeOnboardingPart.Two]: [OpenOrders, Positions],
};
const FUTURES = {
  [TradeOnboardingPart.One]: [Leverage, FundingRate, OrderForm, OrderBook],
  [TradeOnboardingPart.Two]: [OpenOrders, Positions],
};
/**
 * TradFi shares the lists of futures, so a change to those affects both modes.
 */
const STEPS: Record<TradeMode, Record<TradeOnboardingPart, TradeOnboardingStep[]>> = {
  [TradeMode.Spot]: SPOT,
  [TradeMode.Margin]: MARGIN,
  [TradeMode.Futures]: FUTURES,
  [TradeMode.TradFi]: FUTURES,
};

/** The step's place in the running part, or nothing when that part leaves it out. */
export function tradeOnboardingStepOrder(
  step: TradeOnboardingStep,
  mode: TradeMode | undefined,
  activePart: TradeOnboardingPart | undefined,
): number | undefined {
  // Without a running part no step has a place.
  if (!mode || !activePart) return undefined;
  // In the first spot part `OrderBook` gives 3, while `Leverage` isn't found and gives undefined.
  // The first step gives 0, so callers must compare with undefined instead of testing for truth.
  const order = STEPS[mode][activePart].indexOf(step);
  return order < 0 ? undefined : order;
}

export function tradeOnboardingStepTitle(step: TradeOnboardingStep, _mode: TradeMode): string {
  return t(`trade.onboarding.${step}.title`);
}

/** Borrowed money changes what the order form is about. */
export function tradeOnboardingStepText(step: TradeOnboardingStep, mode: TradeMode): string {
  // For the order form in margin mode the key ends in `orderForm.textCollateral`, in spot mode in
  // `orderForm.text`.
  const isCollateral = step === OrderForm && mode !== TradeMode.Spot;
  return t(`trade.onboarding.${step}.${isCollateral ? 'textCollateral' : 'text'}`);
}

/** The last step of the first part sends the user off to trade. */
export function tradeOnboardingStepCta(
  step: TradeOnboardingStep,
  mode: TradeMode,
  activePart: TradeOnboardingPart,
): string | undefined {
  // In the first part that is `OrderBook` in each mode; the last step of the second part gets no
  // label from here.
  const isLast = STEPS[mode][activePart].at(-1) === step;
  return isLast && activePart === TradeOnboardingPart.One ? t('trade.onboarding.start') : undefined;
}
