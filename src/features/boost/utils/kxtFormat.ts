import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { analyticsNormalizeFees } from '#/shared/localization/analyticsNormalizeFees';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { EARLY_UNHOLD_FEE_RATE, UNHOLD_QUEUE_DAYS } from '../core/holdRules';

export function kxtFormat(amount: FormatValue): string {
  return formatAmount(amount, { currency: CURRENCY_KXT, currencyIsShown: true });
}

export function kxtRatioFormat(ratio: string | number): string {
  return `${analyticsNormalizeFees(ratio)}%`;
}

/** For the texts that tell how tokens leave the hold. */
export const UNHOLD_TERMS = { days: UNHOLD_QUEUE_DAYS, fee: kxtRatioFormat(EARLY_UNHOLD_FEE_RATE) };
