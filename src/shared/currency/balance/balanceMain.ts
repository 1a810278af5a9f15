import { Decimal } from '#/shared/other/decimal';
import { CURRENCY_KXT } from '../core/currencyConstants';
import { isZeroBalance } from './balanceAmount';
import { type BalanceUpdateEvent, balanceUpdateLocked, holdTicker } from './balanceUpdateEvent';

/** Fields beyond these are kept as the exchange sends them. */
type BalanceMainEntry = {
  amount: string;
  /** Absent when nothing is locked. */
  locked?: string;
  /** The part of `amount` that can't be spent yet. */
  pendingDepositAmount?: string;
  /** Held in the hold programme; only for the exchange's own token. */
  hold?: string;
};

export type BalanceMain = Record<string, BalanceMainEntry>;

export function balanceMainApply(balances: BalanceMain, events: BalanceUpdateEvent[]): BalanceMain {
  if (events.length === 0) return balances;
  const next = { ...balances };
  for (const event of events) {
    if (event.ticker === holdTicker(CURRENCY_KXT)) {
      next[CURRENCY_KXT] = { amount: '0', ...next[CURRENCY_KXT], hold: event.balance };
      continue;
    }
    const previous = next[event.ticker];
    const locked = balanceUpdateLocked(event, previous?.locked);
    next[event.ticker] = { ...previous, amount: event.balance, locked };
  }
  return next;
}

/** What can be spent now: the amount without a deposit that is still pending. */
export function balanceMainSpendable(entry: BalanceMainEntry | undefined): string {
  if (!entry) return '0';
  const { amount, pendingDepositAmount } = entry;
  if (pendingDepositAmount == null || isZeroBalance(pendingDepositAmount)) return amount;
  return Decimal.max(0, new Decimal(amount).minus(pendingDepositAmount)).toString();
}
