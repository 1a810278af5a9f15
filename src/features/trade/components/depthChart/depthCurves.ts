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
  const sides = Object.values(curves).filter((points) => points.length > 0);
  const best = sides.map((points) => points[0]!.price);
  if (best.length === 0) return undefined;
  const middle = (Math.min(...best) + Math.max(...best)) / 2;
  const distance = ({ price }: DepthPoint) => Math.abs(price - middle);
  // As far as both sides are known, so that neither looks thinner than it is.
  const known = Math.min(...sides.map((points) => distance(points.at(-1)!)));
  const reach = Math.max(known, 2 * distance(sides[0]![0]!)) || middle / 1000;
  const inReach = (points: DepthPoint[]) => points.filter((point) => distance(point) <= reach);
  return { asks: inReach(curves.asks), bids: inReach(curves.bids), middle, reach };
}

/** The point of the curve on whose side the price is that is nearest to the price. */
export function depthPointNearest(
  { asks, bids, middle }: DepthCurves,
  price: number,
): DepthPoint | undefined {
  const points = price < middle ? bids : asks;
  let nearest = points[0];
  for (const point of points) {
    if (Math.abs(point.price - price) < Math.abs(nearest!.price - price)) nearest = point;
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
