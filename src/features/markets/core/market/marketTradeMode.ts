import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import { type MarketMeta, marketIsCryptoFutures } from './MarketMeta';
import { MARKET_BTC_PERP, MARKET_BTC_STABLE, MARKET_GOLD_PERP } from './marketConstants';
import { TradeMode, type TradeModeCollateral } from './TradeMode';

type MarketKind = Pick<MarketMeta, 'isFutures' | 'isMargin' | 'isTradFiFutures'>;

/** Whether the market can be traded in the mode. */
export function marketMetaIsTradeMode(market: MarketKind, mode: TradeMode): boolean {
  switch (mode) {
    case TradeMode.Spot:
      return !market.isFutures;
    case TradeMode.Margin:
      return market.isMargin && !market.isFutures;
    case TradeMode.Futures:
      return marketIsCryptoFutures(market);
    case TradeMode.TradFi:
      return market.isTradFiFutures;
  }
}

/** The mode of margin-type orders and positions on the market. */
export function marketIntoCollateralMode(market: MarketKind): TradeModeCollateral {
  if (market.isTradFiFutures) return TradeMode.TradFi;
  return market.isFutures ? TradeMode.Futures : TradeMode.Margin;
}

/**
 * The mode in which a market is traded. A margin market has two: spot where the fallback is spot,
 * margin for callers that deal with positions.
 */
export function marketIntoTradeMode(market: MarketKind, fallback: TradeMode): TradeMode {
  if (market.isFutures) return marketIntoCollateralMode(market);
  return market.isMargin && fallback !== TradeMode.Spot ? TradeMode.Margin : TradeMode.Spot;
}

function marketDefaultName(mode: TradeMode): string {
  switch (mode) {
    case TradeMode.Futures:
      return MARKET_BTC_PERP;
    case TradeMode.TradFi:
      return MARKET_GOLD_PERP;
    default:
      return MARKET_BTC_STABLE;
  }
}

/** The market to begin with in a mode, one of the given ones if they are known. */
export function marketFromTradeMode(mode: TradeMode, markets?: MarketMeta[]): string {
  const name = marketDefaultName(mode);
  const offered = markets?.filter((market) => marketMetaIsTradeMode(market, mode)) ?? [];
  const isOffered = offered.some(({ market }) => market === name);
  return isOffered ? name : (offered[0]?.market ?? name);
}

/** Spot trading is part of the exchange itself and always on. */
export function tradeModeIntoFeature(mode: TradeMode, features: FeatureMap): FeatureStatus {
  return mode === TradeMode.Spot ? FeatureStatus.Enabled : (features[mode] ?? FeatureStatus.Hidden);
}

export function marketIntoFeature(market: MarketKind, features: FeatureMap): FeatureStatus {
  return tradeModeIntoFeature(marketIntoTradeMode(market, TradeMode.Spot), features);
}
