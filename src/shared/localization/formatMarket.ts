/** "BTC_USDT" reads "BTC/USDT", and "BTC_PERP", which is no pair, "BTC PERP". */
export function formatMarket(marketName: string): string {
  return marketName.replace('_PERP', ' PERP').replace('_', '/');
}
