import type { MarketState } from '#/shared/api/core/enums/marketEnums';

/** A market as the exchange describes it. Decimals are texts. */
export type MarketMeta = {
  /** The name, such as "BTC_USDT" or "BTC_PERP": the key of the market everywhere. */
  market: string;
  /** The name on the trade socket. */
  tradeMarketName: string;
  /** What is traded, and what it is paid with: prices and totals are in the latter. */
  stockTicker: string;
  moneyTicker: string;
  stockName: string;
  moneyName: string;
  stockImage: string;
  moneyImage: string;
  /** Decimals of amounts and prices where `stepSize` and `tickSize` are "0". */
  stockPrecision: number;
  moneyPrecision: number;
  /** The steps of prices and amounts. */
  tickSize: string;
  stepSize: string;
  /** The smallest order, in base and in quote currency. */
  minAmount: string;
  minTotal: string;
  /** Amounts picked as a share of the maximum are cut to this step of the base currency. */
  minStepAmount: string;
  maxLeverage?: number;
  isFutures: boolean;
  isMargin: boolean;
  isTradFiFutures: boolean;
  /** Listing time in seconds; trading begins then. */
  spottedAt: number;
  /** Delisting time in seconds. */
  delistAt: number | null;
  /** The market that replaces this one after its delisting. */
  nextPair?: string | null;
  /** Active when missing. */
  state?: MarketState;
  isHighRisk?: boolean;
  isHighVolatility?: boolean;
  /** A notice of the exchange about the market. */
  banner?: { translationKey: string; link?: string } | null;
};

export function marketMetaHasAlias({ market, tradeMarketName }: MarketMeta): boolean {
  return tradeMarketName !== market;
}

export function marketIsCryptoFutures({
  isFutures,
  isTradFiFutures,
}: Pick<MarketMeta, 'isFutures' | 'isTradFiFutures'>): boolean {
  return isFutures && !isTradFiFutures;
}
