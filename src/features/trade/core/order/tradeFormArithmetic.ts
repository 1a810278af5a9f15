import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormSide, tradeFormSideIsSimple } from './TradeFormSide';

/** Fee rates of a market: "0.001" is 0.1 %. */
export type TradeFee = { makerFee?: string; takerFee?: string };

type Terms = {
  fee?: TradeFee | null;
  mode: TradeMode;
  postOnly?: boolean;
  /** Decimals of the result. */
  prec: number;
  price: string;
  side: TradeFormSide;
};

/** What a buyer pays and a seller gets for one unit of money traded. */
function feeFactor(rate: Decimal.Value, side: TradeFormSide): Decimal {
  if (!tradeFormSideIsSimple(side)) return new Decimal(1);
  return side === TradeFormSide.Buy ? new Decimal(1).plus(rate) : new Decimal(1).minus(rate);
}

/** Spot orders pay their fee out of what they bring. */
function formFeeFactor({ fee, mode, postOnly, side }: Terms): Decimal {
  const rate = (postOnly ? fee?.makerFee : fee?.takerFee) || 0;
  return feeFactor(mode === TradeMode.Spot ? 0 : rate, side);
}

function isZero(value: string): boolean {
  return new Decimal(value).isZero();
}

/** The amount that a total buys or sells. */
export function tradeFormAmountGet({
  total,
  ...terms
}: Terms & { total: string }): string | undefined {
  if (!total || !terms.price || isZero(terms.price)) return undefined;
  return new Decimal(total)
    .div(terms.price)
    .div(formFeeFactor(terms))
    .toDecimalPlaces(terms.prec, Decimal.ROUND_DOWN)
    .toString();
}

/** What an amount costs or brings. */
export function tradeFormTotalGet({
  amount,
  ...terms
}: Terms & { amount: string }): string | undefined {
  if (!amount || !terms.price) return undefined;
  return new Decimal(amount)
    .times(terms.price)
    .times(formFeeFactor(terms))
    .toDecimalPlaces(terms.prec, Decimal.ROUND_CEIL)
    .toString();
}

/** What a market order will probably bring or cost in the other currency. */
export function tradeFormMarketAmountGuess({
  amount,
  avgPrice,
  fee,
  isByTotal,
  side,
}: {
  amount: string;
  avgPrice?: string | null;
  fee?: string;
  isByTotal: boolean;
  side: TradeFormSide;
}): Decimal {
  if (!amount || !avgPrice || isZero(avgPrice)) return new Decimal(0);
  const value = new Decimal(amount);
  return (isByTotal ? value.div(avgPrice) : value.times(avgPrice)).times(feeFactor(fee || 0, side));
}

/** The largest amount that the money buys. */
export function tradeFormMaxBuyGet(
  price: string | null | undefined,
  money: string | null | undefined,
): Decimal | undefined {
  return !price || !money || isZero(price) ? undefined : new Decimal(money).div(price);
}
