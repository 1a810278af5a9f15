import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { Decimal } from '#/shared/other/decimal';
import { BOT_DEMO_MARKET } from './botConstants';

export function botMarketIsDemo(market: string): boolean {
  return market.split('_').some((ticker) => DEMO_TOKENS.has(ticker));
}

export function botCreateInitialMarket(routeMarket: string | undefined, isDemoMode: boolean) {
  return routeMarket || (isDemoMode ? BOT_DEMO_MARKET : MARKET_BTC_STABLE);
}

/** How far one price lies from another, in percent; 0 when there is no price to start from. */
export function getPriceChangePercent(from: string | number, to: string | number): number {
  const start = new Decimal(from);
  return start.isZero() ? 0 : new Decimal(to).minus(start).times(100).div(start).toNumber();
}
