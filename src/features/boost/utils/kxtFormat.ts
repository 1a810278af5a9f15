/*
 * Turns KXT amounts and ratios into text, so that callers needn't repeat the currency or the
 * precision. The hold terms are built from the same ratio formatter, once, when the module loads.
 */
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { analyticsNormalizeFees } from '#/shared/localization/analyticsNormalizeFees';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { EARLY_UNHOLD_FEE_RATE, UNHOLD_QUEUE_DAYS } from '../core/holdRules';

export function kxtFormat(amount: FormatValue): string {
  return formatMoney(amount, CURRENCY_KXT);
}

/**
 * The ratio goes through analyticsNormalizeFees first, and is formatted as a percentage after
 * that.
 */
export function kxtRatioFormat(ratio: FormatValue): string {
  return formatPercent(analyticsNormalizeFees(ratio), { prec: 8 });
}

/** For the texts that tell how tokens leave the hold. */
export const UNHOLD_TERMS = { days: UNHOLD_QUEUE_DAYS, fee: kxtRatioFormat(EARLY_UNHOLD_FEE_RATE) };
