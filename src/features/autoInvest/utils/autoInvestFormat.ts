import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { durationFromSeconds } from '#/shared/time/duration';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import type { AutoInvestParams, AutoInvestPlan } from '../core/api/autoInvestPlans';
import { autoInvestGetTimestampDiff } from '../core/autoInvestSchedule';

/** "+12.34 USDT" */
export function investPnlFormat(pnl: FormatValue, currency = CURRENCY_STABLE): string {
  return formatMoney(pnl, currency, { exact: true, prec: 2, sign: true });
}

/** Enough decimals to tell prices of this size apart, however small they are. */
export function investPricePrecision(price: string | number | null): number {
  const exponent = convertDecimal(price)?.e ?? 0;
  return Math.max(2, 3 - exponent);
}

export function autoInvestPlanTitle(plan: AutoInvestPlan): string {
  return plan.name || t('autoInvest.plans.unnamed', { ticker: plan.receiveCurrency });
}

/** The amount of one purchase, in the currency in which it is fixed. */
export function autoInvestAmountFormat(params: AutoInvestParams): string {
  const { amount, direction, giveCurrency, receiveCurrency } = params;
  return formatMoney(amount, direction === ConvertDirection.To ? receiveCurrency : giveCurrency);
}

/** Up to now, or to its end. */
export function autoInvestRunningTime(plan: AutoInvestPlan): string {
  return plan.deactivatedAt
    ? durationFormatExplicit(durationFromSeconds(plan.deactivatedAt - plan.createdAt), t)
    : autoInvestGetTimestampDiff(plan.createdAt, t);
}
