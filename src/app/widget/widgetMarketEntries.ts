import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamicMap } from '#/features/markets/core/market/marketDynamic';
import { marketMetaMatchesSearch } from '#/features/markets/core/market/marketMetaMatchesSearch';
import { marketIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

type WidgetMarketSection = 'favorites' | 'all';

/** A line of the list: the title of a section, or a market. */
export type WidgetMarketEntry = { section: WidgetMarketSection } | { market: MarketMeta };

type Sources = {
  markets: readonly MarketMeta[];
  /** Names. */
  favorites: readonly string[];
  dynamics: MarketDynamicMap | undefined;
  /** What a unit of each currency is worth. */
  rates: CurrencyRates | undefined;
  features: FeatureMap;
  search: string;
};

/** The favourites first, then all others; the most traded at the top of each. */
export function widgetMarketEntries(sources: Sources): WidgetMarketEntry[] {
  const { markets, favorites, dynamics, rates, features, search } = sources;
  const volumeOf = ({ market, moneyTicker }: MarketMeta) =>
    Number(dynamics?.[market]?.volume ?? 0) * Number(rates?.[moneyTicker] ?? 1);
  const offered = markets
    .filter((meta) => featureIsVisible(marketIntoFeature(meta, features)))
    .filter((meta) => marketMetaMatchesSearch(meta, search))
    .sort((a, b) => volumeOf(b) - volumeOf(a));

  const section = (name: WidgetMarketSection, isIn: boolean): WidgetMarketEntry[] => {
    const found = offered.filter(({ market }) => favorites.includes(market) === isIn);
    return found.length > 0 ? [{ section: name }, ...found.map((market) => ({ market }))] : [];
  };
  return [...section('favorites', true), ...section('all', false)];
}
