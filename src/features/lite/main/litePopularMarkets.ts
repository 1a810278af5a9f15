type Named = { market: string; stockTicker: string };

/** Leaves out the market named, where another one offers the same currency. */
export function litePopularMarketsUnique<Market extends Named>(
  markets: Market[],
  market: string,
): Market[] {
  const named = markets.find((each) => each.market === market);
  const isDouble = markets.some(
    (each) => each !== named && each.stockTicker === named?.stockTicker,
  );
  return isDouble ? markets.filter((each) => each !== named) : markets;
}
