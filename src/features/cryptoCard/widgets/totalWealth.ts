/*
 * Values each balance in the stable coin and adds the results up twice, by asset and by wallet.
 * Both views use the same rates, so they agree as long as an entry's total equals the sum of its
 * wallets.
 */
import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { Decimal } from '#/shared/other/decimal';

const WALLETS = ['main', 'spot', 'margin', 'earn', 'bots', 'hold'] as const;
export type CryptoCardWealthWallet = (typeof WALLETS)[number];

/** Every worth is in the stable coin; the lists leave out what is worth nothing, the largest first. */
export type CryptoCardWealth = {
  total: Decimal;
  assets: { ticker: string; amount: string; worth: Decimal }[];
  wallets: { wallet: CryptoCardWealthWallet; worth: Decimal }[];
};

function ranked<Row extends { worth: Decimal }>(rows: Row[]): Row[] {
  // The filter returns a new array, so sorting leaves the caller's rows alone. Equal worths keep
  // their order.
  return rows.filter(({ worth }) => !worth.isZero()).sort((a, b) => b.worth.comparedTo(a.worth));
}

export function cryptoCardTotalWealth(
  balances: BalanceTotal,
  rates: CurrencyRates,
): CryptoCardWealth {
  const entries = Object.entries(balances);
  const assets = entries.map(([ticker, { total }]) => ({
    ticker,
    amount: total,
    worth: balanceEquivalent(total, ticker, rates),
  }));
  // A wallet's null balance counts as 0. The leading 0 gives the sum an argument even without
  // entries.
  const wallets = WALLETS.map((wallet) => ({
    wallet,
    worth: Decimal.sum(
      0,
      ...entries.map(([ticker, entry]) => balanceEquivalent(entry[wallet] ?? 0, ticker, rates)),
    ),
  }));
  return {
    total: Decimal.sum(0, ...assets.map(({ worth }) => worth)),
    assets: ranked(assets),
    wallets: ranked(wallets),
  };
}
