import type { MarketMeta } from '../market/MarketMeta';
import {
  type MarketDynamic,
  type MarketDynamicFresh,
  marketDynamicCacheGet,
} from '../market/marketDynamic';

type MarketFigures = Pick<MarketDynamic, 'dynamic' | 'fundingRate' | 'price' | 'volume'>;

/** A market with its freshest figures; without them until the exchange has sent any. */
export type MarketListRow = MarketMeta & Partial<MarketFigures>;

/** The row last made of a market, so that rows whose figures stand still aren't drawn again. */
const made = new WeakMap<MarketMeta, { figures: MarketDynamic | undefined; row: MarketListRow }>();

function marketListRow(market: MarketMeta, figures: MarketDynamic | undefined): MarketListRow {
  const last = made.get(market);
  if (last && last.figures === figures) return last.row;
  const row = figures
    ? {
        ...market,
        dynamic: figures.dynamic,
        fundingRate: figures.fundingRate,
        price: figures.price,
        volume: figures.volume,
      }
    : market;
  made.set(market, { figures, row });
  return row;
}

export function marketListRows(markets: MarketMeta[], fresh: MarketDynamicFresh): MarketListRow[] {
  return markets.map((market) =>
    marketListRow(market, marketDynamicCacheGet(fresh.data, market.market)),
  );
}
