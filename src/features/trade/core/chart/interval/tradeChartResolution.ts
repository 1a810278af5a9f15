import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';

const SECONDS: Record<string, number> = { S: 1, H: 3600, D: 86_400, W: 7 * 86_400 };

/** The length of a candle: "1D" is a day, "240" minutes are four hours. NaN for other names. */
export function tradeChartResolutionToSeconds(resolution: string): number {
  const unit = SECONDS[resolution.slice(-1)];
  return unit ? Number(resolution.slice(0, -1)) * unit : Number(resolution) * 60;
}

/** The smallest step of a chart's prices, in units of 1 / `pricescale`. */
export function tradeChartPriceMinMove(
  { tickSize }: Pick<MarketMeta, 'tickSize'>,
  pricescale: number,
): number {
  const move = Math.round(Number(tickSize) * pricescale);
  return move > 0 ? move : 1;
}
