/*
 * Checks how markets become the lite app's assets: a fixture of seven markets is turned into
 * caches, ordered by volume, cut into a list and formatted. The markets cover direct and inverted
 * pairs, a zero price, a pair without the stable coin, and a currency that two markets price.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheMake } from '#/features/markets/core/market/marketCache';
import { currencyCacheMake } from '#/shared/currency/core/currencyCache';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  liteAssetListFromOrder,
  liteAssetOrderFromMarkets,
  liteAssetPriceFormat,
} from './liteAssets';

/** Price, change and volume by market; the volume is in the quote currency. */
const FIGURES = {
  BTC_USDT: ['130000.5', '1', '50'],
  ETH_USDT: ['0.00', '1', '90'],
  SOL_BTC: ['0.001', '1', '80'],
  EUR_USDT: ['1.06', '0.1', '20'],
  USDT_EUR: ['0.95', '-0.1', '30'],
  USDT_TRY: ['40', '2', '400'],
  PEPE_USDT: ['0.00001234', '1', '5'],
};

const lives = Object.fromEntries(
  Object.entries(FIGURES).map(([market, [price, dynamic, volume]]) => [
    market,
    { dynamic: dynamic!, market, max: '0', min: '0', price: price!, volume: volume! },
  ]),
);

const markets = marketCacheMake(
  Object.keys(FIGURES).map((market) => {
    // The fixture's keys have the form stock_money, so one string gives both tickers.
    const [stockTicker, moneyTicker] = market.split('_');
    const precisions = { moneyPrecision: market.startsWith('PEPE') ? 8 : 2, stockPrecision: 1 };
    return { ...precisions, market, moneyTicker, stockTicker, tradeMarketName: market };
  }) as MarketMeta[],
);

/**
 * SOL and ETH are enabled here, so their absence from the result comes from the pair and the zero
 * price.
 */
const currencies = currencyCacheMake(
  Object.fromEntries(
    ['BTC', 'ETH', 'SOL', 'EUR', 'TRY', 'PEPE'].map((ticker) => [
      ticker,
      { enabledForConvert: true, tradeTicker: ticker, tradingEnabled: true } as CurrencyMeta,
    ]),
  ),
);

test('each currency is listed once, by its most traded market with the stable coin', () => {
  const order = liteAssetOrderFromMarkets(markets, lives, currencies);
  // Inverted volumes are divided by the price: 30 / 0.95 is about 31.6, ahead of EUR_USDT's 20,
  // and 400 / 40 is 10.
  expect(order).toEqual(['BTC_USDT', 'USDT_EUR', 'EUR_USDT', 'USDT_TRY', 'PEPE_USDT']);

  // EUR_USDT doesn't use up the limit, since EUR is already listed, so PEPE still fits as the
  // fourth.
  const assets = liteAssetListFromOrder(order, markets, lives, currencies, 4);
  expect(assets.map((asset) => [asset.currency, liteAssetPriceFormat(asset)])).toEqual([
    ['BTC', '130,000.50 USDT'],
    ['EUR', '1.052 USDT'],
    ['TRY', '0.025 USDT'],
    ['PEPE', '0.00001234 USDT'],
  ]);
  expect(assets[2]).toMatchObject({ dynamic: '-2', price: '0.025' });
});
