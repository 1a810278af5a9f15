import { DAY, secondsOf } from './clock';
import { LAUNCH_TOKENS } from './launchTokens';

/** What the exchange itself knows of a currency. Prices are in USDT at the price path's anchor. */
export type Currency = {
  ticker: string;
  tradeTicker: string;
  name: string;
  kind: 'fiat' | 'stable' | 'coin' | 'bonus' | 'demo' | 'commodity' | 'launch';
  price: number;
  /** Typical move of one day, as a share of the price. */
  volatility: number;
  /** The real currency whose price play money has. */
  follows?: string;
  /** Decimals of an amount. */
  precision: number;
  color: string;
  isBorrowEnabled: boolean;
  /** Unix time in seconds of its delisting. */
  delistedAt: number | null;
};

type Row = [ticker: string, name: string, price: number, volatility: number, color: string];

const COINS: Row[] = [
  ['BTC', 'Bitcoin', 97_250, 0.022, '#f7931a'],
  ['ETH', 'Ethereum', 3_410, 0.03, '#627eea'],
  ['KXT', 'Korvex Token', 24.6, 0.02, '#2f6bff'],
  ['SOL', 'Solana', 192, 0.04, '#9945ff'],
  ['BNB', 'BNB', 655, 0.025, '#f0b90b'],
  ['XRP', 'XRP', 2.28, 0.04, '#23292f'],
  ['ADA', 'Cardano', 0.92, 0.04, '#0033ad'],
  ['DOGE', 'Dogecoin', 0.325, 0.05, '#c2a633'],
  ['TRX', 'TRON', 0.251, 0.025, '#ef0027'],
  ['DOT', 'Polkadot', 7.1, 0.04, '#e6007a'],
  ['LTC', 'Litecoin', 104, 0.035, '#345d9d'],
  ['AVAX', 'Avalanche', 38.4, 0.045, '#e84142'],
  ['LINK', 'Chainlink', 22.7, 0.045, '#2a5ada'],
  ['UNI', 'Uniswap', 13.6, 0.05, '#ff007a'],
  ['ATOM', 'Cosmos', 6.75, 0.045, '#2e3148'],
  ['TON', 'Toncoin', 5.62, 0.035, '#0098ea'],
  ['NEAR', 'NEAR Protocol', 5.2, 0.05, '#00c08b'],
  ['SHIB', 'Shiba Inu', 0.0000218, 0.05, '#ffa409'],
  ['PEPE', 'Pepe', 0.0000177, 0.07, '#3d8130'],
  ['XAUT', 'Tether Gold', 2_640, 0.008, '#c9a45c'],
  ['BCH', 'Bitcoin Cash', 448, 0.035, '#0ac18e'],
  ['ETC', 'Ethereum Classic', 26.3, 0.04, '#328332'],
  ['XLM', 'Stellar', 0.37, 0.045, '#14b6e7'],
  ['AAVE', 'Aave', 318, 0.05, '#9391f7'],
];

const STABLES: Row[] = [
  ['USDT', 'Tether', 1, 0, '#26a17b'],
  ['USDC', 'USD Coin', 1, 0.0001, '#2775ca'],
  ['DAI', 'Dai', 1, 0.0002, '#f5ac37'],
];

const FIATS: Row[] = [
  ['USD', 'US Dollar', 1, 0, '#3c8d5a'],
  ['EUR', 'Euro', 1.0425, 0.004, '#1f4fa3'],
  ['GBP', 'Pound Sterling', 1.2535, 0.004, '#7a3e9d'],
  ['UAH', 'Ukrainian Hryvnia', 0.02385, 0.002, '#2b7fd4'],
  ['TRY', 'Turkish Lira', 0.0284, 0.003, '#d2323c'],
  ['AUD', 'Australian Dollar', 0.6225, 0.005, '#12766b'],
  ['GEL', 'Georgian Lari', 0.356, 0.002, '#b8403a'],
  ['PLN', 'Polish Zloty', 0.2445, 0.004, '#c74a5b'],
];

/** On its way out: it has no market any more, and can only be converted or withdrawn. */
const DELISTED: Row[] = [['OMG', 'OMG Network', 0.34, 0.05, '#1a53f0']];

/** Play money for trying bots; it is worth nothing. */
const DEMOS: Row[] = [
  ['DBTC', 'Demo Bitcoin', 97_250, 0.022, '#b98a4e'],
  ['DECL', 'Demo ECL', 2.5, 0.04, '#7d76b8'],
  ['DUSDT', 'Demo Tether', 1, 0, '#5d9487'],
];

const LAUNCHED = LAUNCH_TOKENS.map(
  ({ color, name, price, ticker }): Row => [ticker, name, price, 0, color],
);

/** Followed by futures; nobody holds them. */
const COMMODITIES: Row[] = [
  ['XAU', 'Gold', 2_640, 0.008, '#d4a72c'],
  ['XAG', 'Silver', 29.6, 0.014, '#8d99a6'],
  ['WTI', 'Crude oil', 71.7, 0.018, '#3a4350'],
  ['NGAS', 'Natural gas', 3.62, 0.03, '#2f7fb5'],
  ['COPPER', 'Copper', 4.02, 0.012, '#b0643a'],
];

/** What the trade engine calls a currency, where its name there differs. */
const TRADE_TICKERS: Record<string, string> = { ATOM: 'COSMOS' };

const FOLLOWED: Record<string, string> = { DBTC: 'BTC' };

const NOT_BORROWED = new Set(['KXT', 'PEPE', 'SHIB', 'XAUT']);

function rowsRead(rows: Row[], kind: Currency['kind'], precision: number): Currency[] {
  return rows.map(([ticker, name, price, volatility, color]) => ({
    ticker,
    tradeTicker: TRADE_TICKERS[ticker] ?? ticker,
    name,
    kind,
    price,
    volatility,
    follows: FOLLOWED[ticker],
    precision,
    color,
    isBorrowEnabled: kind !== 'fiat' && kind !== 'demo' && !NOT_BORROWED.has(ticker),
    delistedAt: null,
  }));
}

/** Every listed currency, in the order in which it is shown. */
export function currenciesMake(now: number): Currency[] {
  const [usdt, ...stables] = rowsRead(STABLES, 'stable', 8);
  const bonus: Currency = {
    ...usdt!,
    ticker: 'USDT_BONUS',
    tradeTicker: 'USDTB',
    name: 'USDT Bonus',
    kind: 'bonus',
    isBorrowEnabled: false,
  };
  const delistedAt = secondsOf((Math.floor(now / DAY) + 21) * DAY);
  return [
    usdt!,
    ...rowsRead(COINS, 'coin', 8),
    ...rowsRead(DELISTED, 'coin', 8).map((each) => ({
      ...each,
      isBorrowEnabled: false,
      delistedAt,
    })),
    ...stables,
    ...rowsRead(FIATS, 'fiat', 2),
    bonus,
    ...rowsRead(DEMOS, 'demo', 8),
    ...rowsRead(LAUNCHED, 'launch', 8).map((each) => ({ ...each, isBorrowEnabled: false })),
  ];
}

export function commoditiesMake(): Currency[] {
  return rowsRead(COMMODITIES, 'commodity', 8);
}

/** Gifts and play money stay where they are: nobody can transfer them or take them out. */
export function currencyIsMovable(currencies: Currency[], ticker: unknown): boolean {
  const kind = currencies.find((each) => each.ticker === ticker)?.kind;
  return kind !== 'bonus' && kind !== 'demo';
}
