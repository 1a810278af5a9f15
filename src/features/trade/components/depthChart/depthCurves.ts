import type { TradeDepthCache, TradeDepthCacheSide } from '../../core/orderBook/tradeDepthCache';

/** A price and what the book holds up to it, in quote and in base currency. */
export type DepthPoint = { price: number; total: number; amount: number };

export type DepthCurves = {
  /** Best price first. */
  bids: DepthPoint[];
  asks: DepthPoint[];
  /** Halfway between the best prices. */
  middle: number;
  /** How far the drawing reaches to either side of the middle. */
  reach: number;
};

/** The curves of the depth chart; nothing for an empty book. */
export function depthCurves({ asks, bids }: TradeDepthCache): DepthCurves | undefined {
  const curves = { asks: curve(asks), bids: curve(bids) };
  const bestAsk = (curves.asks[0] ?? curves.bids[0])?.price;
  const bestBid = (curves.bids[0] ?? curves.asks[0])?.price;
  if (bestAsk === undefined || bestBid === undefined) {
    return undefined;
  }
  const middle = (bestAsk + bestBid) / 2;
  const ends = [curves.asks.at(-1), curves.bids.at(-1)].filter((end) => end !== undefined);
  // As far as both sides are known, so that neither looks thinner than it is.
  const reach = Math.min(...ends.map(({ price }) => Math.abs(price - middle)));
  return { ...curves, middle, reach };
}

/** The point of the curve on whose side the price is that is nearest to the price. */
export function depthPointNearest(
  { asks, bids, middle }: DepthCurves,
  price: number,
): DepthPoint | undefined {
  const points = price < middle ? bids : asks;
  let nearest = points[0];
  for (const point of points) {
    if (Math.abs(point.price - price) < Math.abs(nearest!.price - price)) {
      nearest = point;
    }
  }
  return nearest;
}

function curve({ rowAmount, rowPrice, rows, rowTotal }: TradeDepthCacheSide): DepthPoint[] {
  let amount = 0;
  return rows.map((_, row) => {
    amount += rowAmount[row]!;
    return { amount, price: rowPrice[row]!, total: rowTotal[row]! };
  });
}
