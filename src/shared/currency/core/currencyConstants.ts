export const CURRENCY_BTC = 'BTC';
export const CURRENCY_ETH = 'ETH';
export const CURRENCY_USDT = 'USDT';
/** The exchange's own token. */
export const CURRENCY_KXT = 'KXT';
export const CURRENCY_USDC = 'USDC';
export const CURRENCY_EUR = 'EUR';
export const CURRENCY_TRY = 'TRY';
export const CURRENCY_USD = 'USD';
export const CURRENCY_XAUT = 'XAUT';
// Not used yet: for rules of one currency, like the next two.
export const CURRENCY_ADA = 'ADA';
export const CURRENCY_GBP = 'GBP';
export const CURRENCY_UAH = 'UAH';
/** BTC as market names spell it. */
export const CURRENCY_BTC_TRADE = 'BTC';

// The region's coins are fixed once, after the first render: read them when they are needed and
// never copy them into a constant of a module.
export let CURRENCY_STABLE = 'USDT';
/** What AML checks are priced in: the stable coin of the moment. */
export { CURRENCY_STABLE as AML_FEE_CURRENCY };
/** The stable coin as market names spell it. */
export let CURRENCY_STABLE_TRADE = 'USDT';
export let CURRENCY_BONUS = 'USDT_BONUS';

export function currencyConstantsDefine({ stable, bonus }: { stable: string; bonus: string }) {
  CURRENCY_STABLE = stable;
  CURRENCY_STABLE_TRADE = stable;
  CURRENCY_BONUS = bonus;
}
