import { FORMAT_MISSING } from './formatNumber';

/** "BTC_USDT" reads "BTC/USDT", and "BTC_PERP", which is no pair, "BTC PERP". */
export function formatMarket(marketName: string | undefined): string {
  return marketName?.replace('_PERP', ' PERP').replace('_', '/') ?? FORMAT_MISSING;
}
