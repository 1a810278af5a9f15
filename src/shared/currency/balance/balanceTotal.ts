/*
 * Applies what the account events, the spot stream and the collateral stream pushed to the totals
 * of each currency. Touched entries are copied first, then each stream sets its own part, and the
 * sums are made once at the end. The given balances are never changed. What bots hold isn't
 * pushed, so it stays as it was in the last snapshot.
 */
import { Decimal } from '#/shared/other/decimal';
import { type CurrencyCache, currencyCacheTickerFromTrade } from '../core/currencyCache';
import { CURRENCY_KXT } from '../core/currencyConstants';
import { type BalanceCollateralRecord, balanceCollateralSum } from './balanceCollateral';
import { type BalanceSpotChanges, balanceSpotSum } from './balanceSpot';
import { type BalanceUpdateEvent, balanceUpdateLocked, holdTicker } from './balanceUpdateEvent';

type BalanceTotalEntry = {
  /** Null while the exchange can't tell what the bots hold. */
  bots?: string | null;
  earn: string;
  hold?: string;
  locked?: string;
  main: string;
  margin: string;
  pendingDeposit?: string;
  spot: string;
  total: string;
};

export type BalanceTotal = Record<string, BalanceTotalEntry>;

export function balanceTotalCacheEntry(ticker: string): BalanceTotalEntry {
  const entry = { bots: '0', earn: '0', main: '0', margin: '0', spot: '0', total: '0' };
  return ticker === CURRENCY_KXT ? { ...entry, hold: '0' } : entry;
}

/** Sums the entry up again, in place; what is locked or pending is part of `main` already. */
function balanceTotalCacheEntrySync(entry: BalanceTotalEntry): void {
  const { earn, bots, hold, main, margin, spot } = entry;
  entry.total = Decimal.sum(earn, bots ?? 0, hold ?? 0, main, margin, spot).toString();
}

/** What the three streams pushed since it was last applied. */
export type BalanceTotalChanges = {
  events: BalanceUpdateEvent[];
  spot?: BalanceSpotChanges;
  collateral?: BalanceCollateralRecord[];
};

export function balanceTotalApply(
  balances: BalanceTotal,
  { events, spot = {}, collateral = [] }: BalanceTotalChanges,
  currencies: CurrencyCache,
): BalanceTotal {
  const touched: BalanceTotal = {};
  const entryTouch = (ticker: string) => {
    // Copied once per ticker, so later changes of the same batch build on earlier ones.
    touched[ticker] ??= { ...(balances[ticker] ?? balanceTotalCacheEntry(ticker)) };
    return touched[ticker];
  };

  for (const event of events) {
    // What is on hold arrives under a ticker of its own but belongs to the entry of the currency
    // itself.
    if (event.ticker === holdTicker(CURRENCY_KXT)) entryTouch(CURRENCY_KXT).hold = event.balance;
    else mainEventApply(entryTouch(event.ticker), event);
  }
  for (const [tradeTicker, change] of Object.entries(spot)) {
    const ticker = currencyCacheTickerFromTrade(currencies, tradeTicker);
    entryTouch(ticker).spot = balanceSpotSum(change);
  }
  for (const record of collateral) {
    const ticker = currencyCacheTickerFromTrade(currencies, record.a);
    entryTouch(ticker).margin = balanceCollateralSum(record);
  }

  const entries = Object.values(touched);
  entries.forEach(balanceTotalCacheEntrySync);
  // Without changes the same object comes back, so a comparison by reference sees no update.
  return entries.length > 0 ? { ...balances, ...touched } : balances;
}

function mainEventApply(entry: BalanceTotalEntry, event: BalanceUpdateEvent): void {
  // Must be read before `main` is overwritten. With main 10, a balance of 7 and an amount of 3,
  // `moved` is -3 and `earn` grows by 3. If the same event comes again, `moved` is 0 and `earn`
  // stays.
  const moved = Decimal.sub(event.balance, entry.main);
  if (event.type === 'investment' && event.amount && !moved.isZero()) {
    // What leaves the main balance starts to earn, and the other way round.
    const earn = new Decimal(entry.earn);
    entry.earn = (
      moved.isNegative() ? earn.plus(event.amount) : earn.minus(event.amount)
    ).toString();
  }
  entry.main = event.balance;
  entry.locked = balanceUpdateLocked(event, entry.locked);
}
