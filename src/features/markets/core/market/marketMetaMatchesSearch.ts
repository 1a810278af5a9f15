/*
 * Matches typed text against a market in two passes: anywhere within one of its names, then, with
 * separators taken out, at the start of the joined pair.
 */
import type { MarketMeta } from './MarketMeta';

/** "btc", "bitcoin", "BTC/USDT", "btcus" and "btc usdt" all find BTC_USDT. */
export function marketMetaMatchesSearch(
  { market, moneyTicker, stockName, stockTicker }: MarketMeta,
  search: string,
): boolean {
  const text = search.trim().toUpperCase();
  const isPart = [stockTicker, stockName, moneyTicker, market].some((name) =>
    name.toUpperCase().includes(text),
  );
  if (isPart) return true;
  // "btc/us" becomes "BTCUS", which begins "BTCUSDT"; "/" becomes empty and would begin every
  // name, hence the check below.
  const pair = text.replace(/[\s/_-]+/g, '');
  return (
    pair !== '' &&
    [`${stockTicker}${moneyTicker}`, market.replace('_', '')].some((name) =>
      name.toUpperCase().startsWith(pair),
    )
  );
}
