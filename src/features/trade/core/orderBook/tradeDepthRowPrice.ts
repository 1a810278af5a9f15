import { Decimal } from '#/shared/other/decimal';
import { Side } from '../Side';

/** The row that an order is part of in a book of this price step: buyers' go down, sellers' up. */
export function tradeDepthRowPrice(price: string, side: Side, step: string): number {
  const rounding = side === Side.Buy ? Decimal.ROUND_FLOOR : Decimal.ROUND_CEIL;
  return new Decimal(price).toNearest(step, rounding).toNumber();
}
