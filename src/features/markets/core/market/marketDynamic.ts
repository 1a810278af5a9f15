/** The live figures of a market, as decimal texts. */
export type MarketDynamic = {
  market: string;
  /** Last price; "0" when the market has none. */
  price: string;
  /** Change over the period in percent. */
  dynamic: string;
  /** Traded in the period, in quote currency. */
  volume: string;
  /** The period's lowest and highest price. */
  min: string;
  max: string;
  /** Of futures, a ratio. */
  fundingRate?: string | null;
};

export type MarketDynamicMap = Record<string, MarketDynamic>;

/**
 * The freshest figures of all markets. The map is written in place and every change gives a new
 * record with the next revision: depend on the record or its revision, never on the map.
 */
export type MarketDynamicFresh = { data: MarketDynamicMap; revision: number };

const FIGURES = ['dynamic', 'fundingRate', 'max', 'min', 'price', 'volume'] as const;

export function marketDynamicCacheGet(
  map: MarketDynamicMap | null | undefined,
  name: string | null | undefined,
): MarketDynamic | undefined {
  return map && name ? map[name] : undefined;
}

export function marketDynamicFreshMake(map: MarketDynamicMap): MarketDynamicFresh {
  return { data: { ...map }, revision: 0 };
}

/** The same record when no figure changed. */
export function marketDynamicFreshAdd(
  fresh: MarketDynamicFresh,
  records: MarketDynamic[],
): MarketDynamicFresh {
  let isChanged = false;
  for (const record of records) {
    const stored = fresh.data[record.market];
    if (!stored || FIGURES.some((figure) => stored[figure] !== record[figure])) {
      fresh.data[record.market] = record;
      isChanged = true;
    }
  }
  return isChanged ? { ...fresh, revision: fresh.revision + 1 } : fresh;
}
