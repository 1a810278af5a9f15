import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { Decimal } from '#/shared/other/decimal';

type Precise = Pick<
  MarketMeta,
  'minStepAmount' | 'moneyPrecision' | 'stepSize' | 'stockPrecision' | 'tickSize'
>;

/** A share of the most that can be traded, as an amount that the market takes. */
export function tradeFormAmountFromPercent({
  isStock = true,
  market,
  max,
  percent,
}: {
  /** False for money to spend. */
  isStock?: boolean;
  market: Precise;
  max: string;
  percent?: number;
}): string {
  const precision = isStock
    ? tradeMarketAmountPrecision(market)
    : tradeMarketPricePrecision(market);
  const amount = new Decimal(max || 0)
    .times(percent ?? 0)
    .div(100)
    .toDecimalPlaces(precision);
  const step = isStock ? new Decimal(market.minStepAmount || 0) : new Decimal(0);
  return (step.isZero() ? amount : amount.minus(amount.mod(step))).toString();
}

/** Above 100 when more is entered than can be traded. */
export function tradeFormPercentFromAmount(amount: string | undefined, max: string): number {
  if (!amount || !Number(max)) return 0;
  return new Decimal(amount).div(max).times(100).toNumber();
}
