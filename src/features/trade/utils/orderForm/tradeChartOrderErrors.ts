/*
 * Provides the messages for a chart order that is too small for the market or too large for the
 * free margin. The two hooks are independent, and both stay silent about a value that hasn't been
 * entered. They return texts and block nothing themselves, so the caller has to act on them.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { tradeCollateralInfoQuery } from '../../core/collateral/tradeCollateralInfoQuery';
import { tradeLeverageGetQuery } from '../../core/collateral/tradeLeverage';

const EXACT = { exact: true };

type TradeChartOrderMinError = {
  /**
   * Set only when the amount is below the minimum; `total` works likewise, and both can be set at
   * once.
   */
  amount?: string;
  /** The market's minimum, whether it is reached or not. */
  amountText: string;
  total?: string;
  totalText: string;
};

/** Says when an order is smaller than the market takes. */
export function useTradeChartOrderMinError({
  amount,
  market: { minAmount, minTotal, moneyTicker, stockTicker },
  total,
}: {
  amount?: string;
  market: MarketMeta;
  total?: string;
}): TradeChartOrderMinError {
  const amountText = t('trade.form.placeholder.amount', {
    min: formatMoney(minAmount, stockTicker, EXACT),
  });
  const totalText = t('trade.form.placeholder.total', {
    min: formatMoney(minTotal, moneyTicker, EXACT),
  });
  // The comparison is strict: with a minimum of 0.001, an amount of 0.0009 is reported and 0.001
  // is not. An empty or missing value isn't reported, so an untouched field shows no error. It
  // compares as decimals because text order would put "10" before "9".
  const isBelow = (value: string | undefined, min: string) =>
    !!value && new Decimal(value).lessThan(min);
  return {
    amount: isBelow(amount, minAmount) ? amountText : undefined,
    amountText,
    total: isBelow(total, minTotal) ? totalText : undefined,
    totalText,
  };
}

/** Says when an order needs more margin than is free. */
export function useTradeChartOrderMaxError({
  amount,
  market,
  max,
}: {
  amount?: string;
  market: MarketMeta;
  max?: Decimal.Value;
}): string | undefined {
  const { data: leverage } = useQuery(tradeLeverageGetQuery());
  const { data: info } = useQueryRealtime(
    tradeCollateralInfoQuery({ isFutures: market.isFutures }),
  );
  // No verdict is given until the limit and the leverage are both known, as the message needs the
  // leverage. An amount equal to `max` is still fine.
  const isFine = !amount || max === undefined || !leverage || !new Decimal(amount).greaterThan(max);
  if (isFine) return undefined;
  // The free margin only fills in the message; whether the order is too large was already settled
  // by `max`.
  const collateral = formatMoney(info?.freeMargin, CURRENCY_STABLE, { prec: 2 });
  return t('chart.order.aboveMax', { collateral, leverage });
}
