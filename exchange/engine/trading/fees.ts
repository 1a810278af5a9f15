import { Decimal } from '../decimal';
import type { Market } from '../markets';

/** Shares of a deal that the maker and the taker pay. */
export type Fees = {
  makerFee: string;
  takerFee: string;
};

/** In percent of the fees. */
export type FeeDiscounts = { maker: string; taker: string };

const SPOT: Fees = { makerFee: '0.001', takerFee: '0.001' };
const FUTURES: Fees = { makerFee: '0.0001', takerFee: '0.00055' };

function discounted(fee: string, percent: string): string {
  return new Decimal(100).minus(percent).times(fee).div(100).toFixed();
}

export function feesOf({ kind }: Pick<Market, 'kind'>, discounts?: FeeDiscounts): Fees {
  const fees = kind === 'spot' ? SPOT : FUTURES;
  if (!discounts) return fees;
  return {
    makerFee: discounted(fees.makerFee, discounts.maker),
    takerFee: discounted(fees.takerFee, discounts.taker),
  };
}

/** Discounts don't add up: on each side the largest applies. */
export function feeDiscountsBest(all: (FeeDiscounts | undefined)[]): FeeDiscounts {
  const best = (side: keyof FeeDiscounts) =>
    Decimal.max(0, ...all.map((each) => each?.[side] ?? 0)).toFixed();
  return { maker: best('maker'), taker: best('taker') };
}
