import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { formatNumber } from '#/shared/localization/formatNumber';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { getAbsFromPercent, getPercentFromAbs } from '../../core/order/priceDistance';
import { Side } from '../../core/Side';

type Precise = Pick<MarketMeta, 'moneyPrecision' | 'tickSize'>;

function direction(side: Side): 1 | -1 {
  return side === Side.Sell ? -1 : 1;
}

/**
 * The price so many percent from the entry; a gain of a short position lies below it. A percentage
 * that can't be read stands there for itself: an empty price would take the guard away.
 */
export function tradeFormTriggerPrice(
  percent: string | undefined,
  { entry, market, side }: { entry: string | undefined; market: Precise; side: Side },
): string {
  const share = convertDecimal(percent);
  if (!share) return percent ?? '';
  if (!Number(entry)) return '';
  return Decimal.max(getAbsFromPercent(share, entry!, direction(side)), 0)
    .toDecimalPlaces(tradeMarketPricePrecision(market))
    .toString();
}

export function tradeFormTriggerPercent(
  price: string | undefined,
  { entry, side }: { entry: string | undefined; side: Side },
): string {
  const trigger = convertDecimal(price);
  if (!trigger?.greaterThan(0) || !Number(entry)) return '';
  return getPercentFromAbs(trigger, entry!, direction(side)).toString();
}

type TpslPlaceholders = {
  slPercent: string;
  slPrice: string;
  tpPercent: string;
  tpPrice: string;
};

/** Examples for the take-profit and stop-loss inputs: one percent from the entry. */
export function useTpslPlaceholders(
  market: Precise | undefined,
  side: Side,
  entry: string | undefined,
): TpslPlaceholders | undefined {
  if (!entry || !market) return undefined;
  const base = convertDecimal(entry) ?? new Decimal(0);
  if (base.isZero()) return undefined;
  const isBuy = side === Side.Buy;
  const precision = tradeMarketPricePrecision(market);
  const [tp, sl] = [isBuy ? 1.01 : 0.99, isBuy ? 0.99 : 1.01].map((factor) =>
    base.times(factor).toDecimalPlaces(precision),
  );
  const percent = (price: Decimal) => getPercentFromAbs(price, base, isBuy ? 1 : -1).toString();
  return {
    slPercent: percent(sl!),
    slPrice: formatNumber(sl!, { prec: precision }),
    tpPercent: percent(tp!),
    tpPrice: formatNumber(tp!, { prec: precision }),
  };
}
