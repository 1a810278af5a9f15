import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { MarketMeta } from './MarketMeta';
import { marketNameIsFutures } from './marketNames';

/**
 * A record made from a market's name alone, until the real one is there. What the name doesn't
 * tell counts as not offered. Throws for a text that is no market's name.
 */
export function marketMetaGuess(market: string): MarketMeta {
  const [stockTicker, quote, ...rest] = market.split('_');
  if (!stockTicker || !quote || rest.length > 0) throw new Error(`No market's name: "${market}"`);
  const isFutures = marketNameIsFutures(market);
  const moneyTicker = isFutures ? CURRENCY_STABLE : quote;
  return {
    market,
    tradeMarketName: market,
    stockTicker,
    moneyTicker,
    stockName: stockTicker,
    moneyName: moneyTicker,
    stockImage: '',
    moneyImage: '',
    stockPrecision: 8,
    moneyPrecision: 8,
    tickSize: '0',
    stepSize: '0',
    minAmount: '0',
    minTotal: '0',
    minStepAmount: '0',
    maxLeverage: 1,
    isFutures,
    isMargin: false,
    isTradFiFutures: false,
    spottedAt: 0,
    delistAt: null,
  };
}

export function marketMetaTryGuess(market: string): MarketMeta | undefined {
  try {
    return marketMetaGuess(market);
  } catch {
    return undefined;
  }
}

/** What a market's name tells already. Steps and openings that aren't named limit nothing. */
export function marketMetaStandIn({
  market,
  moneyTicker,
  stockTicker,
}: MarketMeta): Partial<MarketMeta> {
  const guess = marketMetaTryGuess(market);
  const money = moneyTicker ?? guess?.moneyTicker;
  const stock = stockTicker ?? guess?.stockTicker;
  return {
    isFutures: marketNameIsFutures(market),
    moneyName: money,
    moneyPrecision: 8,
    moneyTicker: money,
    spottedAt: 0,
    stepSize: '0',
    stockName: stock,
    stockPrecision: 8,
    stockTicker: stock,
    tickSize: '0',
    tradeMarketName: market,
  };
}
