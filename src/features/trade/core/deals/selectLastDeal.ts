import type { TradeDeal } from './TradeDeal';

/** The latest deal, whose price is the market's last price; a `select` of the deal history. */
export function selectLastDeal(deals: readonly TradeDeal[]): TradeDeal | undefined {
  return deals[0];
}
