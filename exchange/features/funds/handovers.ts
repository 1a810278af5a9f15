// Money that its owner asks to hand on as a check or a code, and then confirms with a second factor.
import type { Account } from '../../engine/accounts';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { Bonuses } from '../bonuses';
import { Verifications } from '../verification/Verifications';
import { Restrictions } from './restrictions';
import { CONFIRMATION_TIME } from './withdraw';

export type Handover = {
  account: Account;
  amount: Decimal;
  ticker: string;
  createdAt: number;
  isConfirmed: boolean;
};

/** Refuses what can't be confirmed now. */
export function handoverCheck(
  { clock, deposits, ledger, product }: Exchange,
  handover: Handover,
): void {
  const { account, amount, createdAt, isConfirmed, ticker } = handover;
  if (isConfirmed) fail(409, 'This is confirmed already');
  if (clock.now() > createdAt + CONFIRMATION_TIME) fail(410, 'This took too long. Start again');
  if (ledger.isPastOpen) return;
  product(Verifications).require(account);
  product(Restrictions).check(account, 'withdraw', ticker);
  deposits.spendableCheck(account, ticker, amount);
}

/** Everything is checked again: much can change while the user looks for the codes. */
export function handoverDebit(
  exchange: Exchange,
  handover: Handover,
  debit: (money: Pick<Handover, 'account' | 'amount' | 'ticker'>) => void,
): void {
  const { account, amount, ticker } = handover;
  handoverCheck(exchange, handover);
  debit({ account, amount, ticker });
  handover.isConfirmed = true;
  exchange.product(Bonuses).burn(account, ticker, amount);
}
