// The rules and the requests of the forms that change a running bot.

import { BotType } from '#/shared/api/core/enums/botEnums';
import { t } from '#/shared/localization/t';
import type { BotSpotDcaEditRequest, BotSpotDcaIncreaseRequest } from '../core/api/botSpotDca';
import type { BotSpotGridEditRequest, BotSpotGridRequest } from '../core/api/botSpotGrid';
import type { BotSpotGridParameters } from '../core/bot';
import { SPOT_GRID_MIN_INVEST_AMOUNT } from '../core/botConstants';
import {
  type BotFormValues,
  balanceFault,
  botSchemaMake,
  countFault,
  countOf,
  decimalOf,
  fieldOrNull,
  filled,
  isPositive,
  positiveFault,
  rangeFaults,
  rangeIsValid,
  reinvestOrNull,
} from '../form/botForm';
import { botAmountFormat } from '../utils/botFormat';

/**
 * Faults are keyed by field name, so each message lands at its input. The range check covers the
 * prices, and the count is checked separately.
 */
export const botEditSpotGridSchema = botSchemaMake((values) => ({
  ...rangeFaults(values),
  ordersQuantity: positiveFault(values.ordersQuantity),
}));

/** A bot that was created without safety orders has neither their step nor their count. */
export const botEditSpotDcaSchema = botSchemaMake((values) => ({
  takeProfit: positiveFault(values.takeProfit),
  ...(values.safetyOrder && {
    priceSteps: positiveFault(values.priceSteps),
    maxSafetyOrders: countFault(values.maxSafetyOrders),
  }),
}));

/** Another range or count lays the whole grid anew. */
export function botSpotGridShouldWarnAboutReset(
  parameters: BotSpotGridParameters,
  values: BotFormValues,
): boolean {
  // Compares as decimals because the bot's values and the form's may differ in type or spelling:
  // "100.0" against "100" is no change, "101" against "100" is. One difference is enough.
  return (['minPrice', 'maxPrice', 'ordersQuantity'] as const).some(
    (name) => !decimalOf(parameters[name]).eq(decimalOf(values[name])),
  );
}

/**
 * Returns undefined until market, amount, both prices and the count are filled in and the range is
 * valid, so callers can take the result itself as the sign that a request can be made.
 */
export function botSpotGridParamsFromForm(values: BotFormValues): BotSpotGridRequest | undefined {
  const { amount, market, maxPrice, minPrice, ordersQuantity } = values;
  if (!market || !amount || !maxPrice || !minPrice || !ordersQuantity) return undefined;
  if (!rangeIsValid(values)) return undefined;
  // These three are optional: they pass through filled, unlike the edit request below, which names
  // its empty stop and profit fields as null.
  const { startPrice, stopLoss, takeProfit } = values;
  return {
    amount,
    market,
    maxPrice,
    minPrice,
    ordersQuantity,
    reinvest: reinvestOrNull(values),
    type: BotType.SpotGrid,
    ...filled({ startPrice, stopLoss, takeProfit }),
  };
}

/**
 * Does no checking of its own. Missing required fields become empty strings, so the values should
 * have passed botEditSpotGridSchema before this is called.
 */
export function botSpotGridEditParams(id: string, values: BotFormValues): BotSpotGridEditRequest {
  const { maxPrice = '', minPrice = '', ordersQuantity = '' } = values;
  return {
    id,
    maxPrice,
    minPrice,
    ordersQuantity,
    reinvest: reinvestOrNull(values),
    stopLoss: fieldOrNull(values.stopLoss),
    takeProfit: fieldOrNull(values.takeProfit),
  };
}

/**
 * Empty fields are treated in two ways. Without a count, maxSafetyOrders is left out of the
 * request altogether, as for a bot without safety orders; an empty multiplier, stop loss or stop
 * execution is sent as null.
 */
export function botSpotDcaEditParams(id: string, values: BotFormValues): BotSpotDcaEditRequest {
  const { priceSteps = '', takeProfit = '' } = values;
  return {
    id,
    ...filled({ maxSafetyOrders: countOf(values.maxSafetyOrders) }),
    orderMultiplier: fieldOrNull(values.orderMultiplier),
    priceSteps,
    reinvest: reinvestOrNull(values),
    stopExecution: countOf(values.stopExecution) ?? null,
    stopLoss: fieldOrNull(values.stopLoss),
    takeProfit,
  };
}

/**
 * The first fault wins, so the order decides the message: positive, then minimum, then balance.
 * With a minimum of 10, an amount of 5 gets the minimum message even if the balance is empty, and
 * exactly 10 passes on to the balance check. The default minimum applies when the form value is
 * undefined.
 */
export const botSpotGridIncreaseInvestmentSchema = botSchemaMake((values) => {
  const { amount, minInvestAmount = SPOT_GRID_MIN_INVEST_AMOUNT, ticker = '' } = values;
  const value = botAmountFormat(minInvestAmount, ticker);
  return {
    amount:
      positiveFault(amount) ||
      (decimalOf(amount).lt(minInvestAmount) && t('bots.validation.amount.min', { value })) ||
      balanceFault(amount, ticker),
  };
});

/**
 * No field has a fault of its own, since each may stay empty. That at least one addition is
 * positive is decided by botSpotDcaIncreaseParams instead.
 */
export const botSpotDcaIncreaseInvestmentSchema = botSchemaMake(() => ({}));

export const botManuallyBuySpotDcaSchema = botSchemaMake(({ amount }) => ({
  amount: positiveFault(amount),
}));

/** Nothing while there is nothing to add. */
export function botSpotDcaIncreaseParams(
  id: string,
  { amountMultiplier, initialOrder, safetyOrder }: BotFormValues,
): BotSpotDcaIncreaseRequest | undefined {
  // One positive field suffices: "5" with two empty strings gives a request holding all three as
  // typed. The id is added after the check, so it cannot count as an addition.
  const additions = { amountMultiplier, initialOrder, safetyOrder };
  return Object.values(additions).some(isPositive) ? { id, ...additions } : undefined;
}
