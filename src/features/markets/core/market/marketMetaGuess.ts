import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { MarketMeta } from './MarketMeta';
import { marketNameIsFutures } from './marketNames';

/** What a market's name and currencies tell. Steps and openings that aren't named limit nothing. */
function marketMetaNamed<Ticker extends string | undefined>(
  market: string,
  stockTicker: Ticker,
  moneyTicker: Ticker,
) {
  return {
    tradeMarketName: market,
    stockTicker,
    moneyTicker,
    stockName: stockTicker,
    moneyName: moneyTicker,
    stockPrecision: 8,
    moneyPrecision: 8,
    tickSize: '0',
    stepSize: '0',
    isFutures: marketNameIsFutures(market),
    spottedAt: 0,
  };
}

/**
 * A record made from a market's name alone, until the real one is there. What the name doesn't
 * tell counts as not offered. Throws for a text that is no market's name.
 */
export function marketMetaGuess(market: string): MarketMeta {
  const [stockTicker, quote, ...rest] = market.split('_');
  if (!stockTicker || !quote || rest.length > 0) throw new Error(`No market's name: "${market}"`);
  const moneyTicker = marketNameIsFutures(market) ? CURRENCY_STABLE : quote;
  return {
    ...marketMetaNamed(market, stockTicker, moneyTicker),
    market,
    stockImage: '',
    moneyImage: '',
    minAmount: '0',
    minTotal: '0',
    minStepAmount: '0',
    maxLeverage: 1,
    isMargin: false,
    isTradFiFutures: false,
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

/** What a record of the exchange may leave out. */
export function marketMetaStandIn({
  market,
  moneyTicker,
  stockTicker,
}: MarketMeta): Partial<MarketMeta> {
  const guess = marketMetaTryGuess(market);
  return marketMetaNamed(
    market,
    stockTicker ?? guess?.stockTicker,
    moneyTicker ?? guess?.moneyTicker,
  );
}
