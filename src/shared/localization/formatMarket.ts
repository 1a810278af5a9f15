/** "BTC_USDT" reads "BTC/USDT". */
export function formatMarket(marketName: string): string {
  return marketName.replace('_', '/');
}
