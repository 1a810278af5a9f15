import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { Currency } from '../currencies';
import { Decimal } from '../decimal';

/** How a market is traded, besides spot. */
type MarketKind = 'spot' | 'futures' | 'tradFi';

/** What the exchange warns of on a market. */
export type MarketFlags = Pick<MarketMeta, 'banner' | 'isHighRisk' | 'isHighVolatility'> & {
  /** Takes no orders for the time being. */
  isDisabled?: boolean;
};

export type Market = MarketFlags & {
  /** "BTC_USDT", "BTC_PERP". */
  name: string;
  /** The name on the trade socket. */
  tradeName: string;
  kind: MarketKind;
  /** The tickers of what is traded and what it is paid with. */
  stock: string;
  money: string;
  /** Decimals of the price; the tick is the last of them. */
  moneyPrecision: number;
  /** Decimals of the amount; the step is the last of them. */
  stockPrecision: number;
  minAmount: string;
  minTotal: string;
  isMargin: boolean;
  maxLeverage: number;
  /** Seconds since 1970: when trading begins and when it ends. */
  spottedAt: number;
  delistAt: number | null;
  nextPair: string | null;
  /** Whether the list of all markets names it. */
  isListed: boolean;
  /** What is traded on an ordinary day, in USDT; 0 for a market that nobody trades. */
  turnover: number;
};

const DAY = 86_400;
const HOUR = 3600;
const LISTED = Date.UTC(2022, 0, 1) / 1000;
const LISTED_LATE = Date.UTC(2024, 8, 10) / 1000;
const LATE = new Set(['TON', 'PEPE', 'XAUT', 'NEAR', 'AAVE']);

const QUOTED: [money: string, stocks: string][] = [
  ['USDC', 'BTC ETH SOL XRP DOGE ADA LTC LINK AVAX TON'],
  ['BTC', 'ETH KXT SOL BNB XRP ADA DOGE DOT LTC LINK BCH XLM ATOM AAVE'],
  ['ETH', 'KXT SOL BNB LINK UNI AAVE'],
  ['EUR', 'BTC ETH KXT SOL XRP ADA DOGE LTC USDT USDC'],
  ['UAH', 'USDT BTC ETH KXT SOL'],
  ['TRY', 'USDT BTC ETH XRP'],
  ['GEL', 'USDT'],
  ['PLN', 'USDT BTC'],
];
const FIATS_FOR_USDT = new Set(['EUR', 'GBP', 'AUD']);
const FUTURES =
  'BTC ETH SOL KXT BNB XRP ADA DOGE TRX DOT LTC AVAX LINK UNI ATOM TON NEAR SHIB PEPE BCH ETC XLM AAVE';
const MARGIN = new Set('BTC ETH SOL BNB XRP ADA DOGE LTC LINK AVAX'.split(' '));
const HIGH_LEVERAGE = new Set(['BTC', 'ETH']);
/** Daily turnover in USDT of the busiest market; the next ones have less and less. */
const TURNOVER = 900_000_000;

const power = (exponent: number) => new Decimal(10).pow(exponent).toFixed();

type Draft = {
  stock: Currency;
  money: Currency;
  kind?: MarketKind;
  rank: number;
};

function marketMake({ stock, money, kind = 'spot', rank }: Draft): Market {
  const price = stock.price / money.price;
  const isFutures = kind !== 'spot';
  const moneyPrecision = Math.max(isFutures ? 1 : 2, 5 - Math.ceil(Math.log10(price)));
  const stockPrecision = Math.max(0, Math.ceil(Math.log10(stock.price)) + 1);
  const quote = isFutures ? 'PERP' : money.ticker;
  const isMargin = kind === 'spot' && money.ticker === 'USDT' && MARGIN.has(stock.ticker);
  const leverage = HIGH_LEVERAGE.has(stock.ticker) ? 100 : 50;
  return {
    name: `${stock.ticker}_${quote}`,
    tradeName: `${stock.tradeTicker}_${quote}`,
    kind,
    stock: stock.ticker,
    money: money.ticker,
    moneyPrecision,
    stockPrecision,
    minAmount: power(Math.max(-stockPrecision, -Math.ceil(Math.log10(stock.price)))),
    minTotal: new Decimal(5).times(power(-Math.round(Math.log10(money.price)))).toFixed(),
    isMargin,
    maxLeverage: isFutures ? leverage : isMargin ? 10 : 1,
    spottedAt: LATE.has(stock.ticker) ? LISTED_LATE : LISTED,
    delistAt: null,
    nextPair: null,
    isListed: true,
    turnover: TURNOVER / (1 + rank) ** 1.15 / (money.ticker === 'USDT' ? 1 : 12),
  };
}

function isUsdtPair({ delistedAt, kind, ticker }: Currency): boolean {
  if (delistedAt) return false;
  return kind === 'coin' || ticker === 'USDC' || ticker === 'DAI' || FIATS_FOR_USDT.has(ticker);
}

/** Markets in a state of their own, so that every state can be seen. */
function oddMarketsSet(markets: Market[], today: number): void {
  const change = (name: string, fields: Partial<Market>) =>
    Object.assign(markets.find((market) => market.name === name)!, fields);
  change('DOT_BTC', { delistAt: today + 6 * DAY + 10 * HOUR, nextPair: 'DOT_USDT' });
  change('AAVE_ETH', { spottedAt: today + 2 * DAY + 12 * HOUR });
  change('DAI_USDT', { turnover: 0 });
  change('UNI_ETH', { isDisabled: true, nextPair: 'UNI_USDT' });
  change('PEPE_USDT', { isHighRisk: true });
  change('SHIB_USDT', { isHighVolatility: true });
  change('TON_USDT', {
    banner: {
      translationKey: 'trade.banner.networkUpgrade',
      link: 'https://korvex.com/blog/network-upgrade',
    },
  });
  change('BTC_PLN', { isListed: false });
}

/** Every traded pair, in the order in which it is shown. `now` is in seconds. */
export function marketsMake(
  currencies: Currency[],
  commodities: Currency[],
  now: number,
): Market[] {
  const of = (ticker: string) => currencies.find((each) => each.ticker === ticker)!;
  const usdt = of('USDT');
  const spot = currencies
    .filter(isUsdtPair)
    .map((stock, rank) => marketMake({ stock, money: usdt, rank }));
  const quoted = QUOTED.flatMap(([money, stocks]) =>
    stocks
      .split(' ')
      .map((stock, rank) => marketMake({ stock: of(stock), money: of(money), rank })),
  );
  const futures = FUTURES.split(' ').map((stock, rank) =>
    marketMake({ stock: of(stock), money: usdt, kind: 'futures', rank }),
  );
  const tradFi = commodities.map((stock, index) =>
    marketMake({ stock, money: usdt, kind: 'tradFi', rank: 6 + index }),
  );
  // Only bots trade here, with play money.
  const demo = {
    ...marketMake({ stock: of('DBTC'), money: of('DUSDT'), rank: 0 }),
    isListed: false,
  };
  const markets = [...spot, ...quoted, ...futures, ...tradFi, demo];
  oddMarketsSet(markets, Math.floor(now / DAY) * DAY);
  return markets;
}
