import { Decimal } from '../decimal';

/** The share of a balance that counts as collateral, and the largest balance that does; "0" for any. */
type Weight = { weight: string; max: string };

const GROUPS: [weight: string, maxByTicker: Record<string, string>][] = [
  ['1', { USDT: '0', BTC: '0' }],
  ['0.99', { USDC: '0' }],
  ['0.95', { ETH: '0', DAI: '500000' }],
  ['0.9', { SOL: '5000', BNB: '1500', XAUT: '200', KXT: '0' }],
  ['0.85', { XRP: '250000', LTC: '4000', ADA: '500000', LINK: '20000', BCH: '800' }],
  ['0.8', { DOGE: '1000000', AVAX: '8000', TRX: '1000000', DOT: '40000', TON: '50000' }],
  ['0.7', { UNI: '15000', ATOM: '25000', NEAR: '30000', ETC: '6000', XLM: '400000', AAVE: '500' }],
  ['0.5', { SHIB: '2000000000', PEPE: '2000000000' }],
];

/** By ticker. What isn't here counts for nothing. */
export const COLLATERAL_WEIGHTS: ReadonlyMap<string, Weight> = new Map(
  GROUPS.flatMap(([weight, maxByTicker]) =>
    Object.entries(maxByTicker).map(([ticker, max]) => [ticker, { weight, max }] as const),
  ),
);

/** How much of a balance counts as collateral, in its own currency. */
export function collateralCounted(ticker: string, balance: Decimal): Decimal {
  const { weight, max } = COLLATERAL_WEIGHTS.get(ticker) ?? { weight: '0', max: '0' };
  return (max === '0' ? balance : Decimal.min(balance, max)).times(weight);
}
