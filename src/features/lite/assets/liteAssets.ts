// The currencies of the lite app: whatever a spot market prices in the stable coin.

import { investPricePrecision } from '#/features/autoInvest/utils/autoInvestFormat';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  type MarketCache,
  marketCacheGetMeta,
  marketCacheGetValues,
} from '#/features/markets/core/market/marketCache';
import type { MarketDynamic, MarketDynamicMap } from '#/features/markets/core/market/marketDynamic';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyIsEnabledForConvert } from '#/shared/currency/core/currencyMeta';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';

export type LiteAsset = {
  currency: string;
  currencyImage: string;
  currencyName: string;
  /** Of one unit, in the stable coin. */
  price: string;
  /** The price's change in percent. */
  dynamic: string;
  /** Decimals of the price. */
  precision: number;
  isFiat: boolean;
  /** The market that the price comes from. */
  market: string;
};

export const LiteAssetTab = { All: 'all', Crypto: 'crypto', Fiat: 'fiat' } as const;
export type LiteAssetTab = EnumValue<typeof LiteAssetTab>;

function liteAssetFromMarket(
  market: MarketMeta,
  live: MarketDynamic | undefined,
  currencies: CurrencyCache,
): LiteAsset | undefined {
  const isInverted = market.moneyTicker !== CURRENCY_STABLE;
  if (isInverted && market.stockTicker !== CURRENCY_STABLE) return undefined;
  if (market.isFutures || !live || Number(live.price) === 0) return undefined;

  const ticker = isInverted ? market.moneyTicker : market.stockTicker;
  const currency = currencyCacheGetMeta(currencies, ticker);
  if (!currency || !currencyIsEnabledForConvert(currency)) return undefined;
  const asset = { currency: ticker, isFiat: currency.isFiat, market: market.market };
  return isInverted
    ? {
        ...asset,
        currencyImage: market.moneyImage,
        currencyName: market.moneyName,
        price: Decimal.div(1, live.price).toFixed(),
        dynamic: Decimal.mul(live.dynamic, -1).toFixed(),
        precision: market.stockPrecision,
      }
    : {
        ...asset,
        currencyImage: market.stockImage,
        currencyName: market.stockName,
        price: live.price,
        dynamic: live.dynamic,
        precision: market.moneyPrecision,
      };
}

/** The names of the markets that give an asset, the most traded first. */
export function liteAssetOrderFromMarkets(
  markets: MarketCache,
  lives: MarketDynamicMap,
  currencies: CurrencyCache,
): string[] {
  // A volume is in the quote currency, and only the stable coin's can be compared.
  const volumeOf = ({ market, moneyTicker }: MarketMeta) => {
    const { price, volume } = lives[market] ?? {};
    return Number(volume ?? 0) / (moneyTicker === CURRENCY_STABLE ? 1 : Number(price ?? 1));
  };
  return marketCacheGetValues(markets)
    .filter((market) => liteAssetFromMarket(market, lives[market.market], currencies))
    .sort((a, b) => volumeOf(b) - volumeOf(a))
    .map(({ market }) => market);
}

/** Two markets can price one currency: the first in the order counts. */
export function liteAssetListFromOrder(
  order: string[],
  markets: MarketCache,
  lives: MarketDynamicMap,
  currencies: CurrencyCache,
  limit = Number.POSITIVE_INFINITY,
): LiteAsset[] {
  const assets = new Map<string, LiteAsset>();
  for (const name of order) {
    if (assets.size >= limit) break;
    const market = marketCacheGetMeta(markets, name);
    const asset = market && liteAssetFromMarket(market, lives[name], currencies);
    if (asset && !assets.has(asset.currency)) assets.set(asset.currency, asset);
  }
  return [...assets.values()];
}

export function liteAssetMatchesSearch(asset: LiteAsset, text: string): boolean {
  const search = text.trim().toLowerCase();
  return [asset.currency, asset.currencyName].some((name) => name.toLowerCase().includes(search));
}

export function liteAssetMatchesTab({ isFiat }: LiteAsset, tab: LiteAssetTab): boolean {
  if (tab === LiteAssetTab.All) return true;
  return tab === (isFiat ? LiteAssetTab.Fiat : LiteAssetTab.Crypto);
}

/** A market's own decimals are too few for the price of an inverted one: they would leave 0.0. */
export function liteAssetPriceFormat({ precision, price }: LiteAsset): string {
  const needed = investPricePrecision(price);
  return formatMoney(price, CURRENCY_STABLE, {
    ...(needed > precision ? { prec: needed } : { exact: true, prec: precision }),
  });
}
