import type { HttpCondition } from '#/shared/api/core/http/httpCondition';
import { recordGet } from '#/shared/other/core/recordGet';
import { type MarketMeta, marketMetaHasAlias } from './MarketMeta';

export type MarketCache = {
  /** By name, in the exchange's order. */
  data: Record<string, MarketMeta>;
  /** Names on the trade socket to names, where they differ. */
  aliases: Record<string, string>;
  /** Validator of the last full answer. */
  condition?: HttpCondition;
};

type Maybe<T> = T | null | undefined;

export function marketCacheMake(markets: MarketMeta[]): Pick<MarketCache, 'aliases' | 'data'> {
  const aliases: MarketCache['aliases'] = {};
  const data: MarketCache['data'] = {};
  for (const meta of markets) {
    data[meta.market] = meta;
    if (marketMetaHasAlias(meta)) aliases[meta.tradeMarketName] = meta.market;
  }
  return { aliases, data };
}

// Not used yet: for lists of all markets by name.
export function marketCacheGetNames(cache: Maybe<MarketCache>): string[] {
  return cache ? Object.keys(cache.data) : [];
}

export function marketCacheGetValues(cache: Maybe<MarketCache>): MarketMeta[] {
  return cache ? Object.values(cache.data) : [];
}

export function marketCacheGetMeta(
  cache: Maybe<MarketCache>,
  name: Maybe<string>,
): MarketMeta | undefined {
  return cache && name ? recordGet(cache.data, name) : undefined;
}

function marketCacheMarketNameFromTrade(cache: Maybe<MarketCache>, tradeName: string): string {
  return (cache && recordGet(cache.aliases, tradeName)) ?? tradeName;
}

// Not used yet: for requests that take a market's name on the exchange.
export function marketCacheMarketNameIntoTrade(cache: Maybe<MarketCache>, name: string): string {
  return marketCacheGetMeta(cache, name)?.tradeMarketName ?? name;
}

export function marketCacheGetMetaTrade(
  cache: Maybe<MarketCache>,
  tradeName: Maybe<string>,
): MarketMeta | undefined {
  return tradeName
    ? marketCacheGetMeta(cache, marketCacheMarketNameFromTrade(cache, tradeName))
    : undefined;
}
