import {
  CURRENCY_BTC,
  CURRENCY_BTC_TRADE,
  CURRENCY_KXT,
  CURRENCY_STABLE,
} from '#/shared/currency/core/currencyConstants';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { marketWithBaseStableCoin, tradeMarketWithBaseStableCoin } from './marketNames';

/** Height of a row in a list of markets; lists rely on it. */
export const MARKET_CELL_HEIGHT = 64;
export const MARKET_BTC_PERP = 'BTC_PERP';
/** The futures market on gold, the first one of traditional finance. */
export const MARKET_GOLD_PERP = 'XAU_PERP';
// Not used yet: for lists that need no live figures.
export const MARKET_DYNAMIC_LIST_INTERVAL = DURATION_MINUTE;

// The region's stable coin is fixed after the first render: read these when they are needed and
// never copy them into a constant of a module.
export let MARKET_BTC_STABLE = `${CURRENCY_BTC}_${CURRENCY_STABLE}`;
export let MARKET_KXT_STABLE = `${CURRENCY_KXT}_${CURRENCY_STABLE}`;
/** The first of them as the trade socket spells it. */
export let MARKET_BTC_STABLE_TRADE = `${CURRENCY_BTC_TRADE}_${CURRENCY_STABLE}`;

export function marketConstantsDefine(): void {
  MARKET_BTC_STABLE = marketWithBaseStableCoin(CURRENCY_BTC);
  MARKET_KXT_STABLE = marketWithBaseStableCoin(CURRENCY_KXT);
  MARKET_BTC_STABLE_TRADE = tradeMarketWithBaseStableCoin(CURRENCY_BTC_TRADE);
}
