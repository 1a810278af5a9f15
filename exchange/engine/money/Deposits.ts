import type { Account } from '../accounts';
import { SECOND } from '../clock';
import { Decimal } from '../decimal';
import { fail } from '../fail';
import { failShortBalance } from '../ledger';
import {
  type HeldStatus,
  type Movement,
  type MovementDraft,
  type MovementStatus,
  Movements,
  moneyRead,
} from './Movements';
import { feeCharge, type Network } from './networks';
import { transactionHashMake } from './networkTable';

/** "credited_pending" shows in the balance but can't be spent; "uncredited" can only go back. */
export type DepositHold = HeldStatus | 'credited_pending' | 'uncredited';

export type Deposit = Movement<'deposit', MovementStatus | DepositHold> & {
  confirmations: { actual: number; required: number } | null;
};

type Arrival = Omit<MovementDraft, 'ticker' | 'fee'> & {
  network: Network;
  /** Where it stops after its confirmations, in place of being credited. */
  hold?: DepositHold;
};

/** All confirmations of a deposit take this long, on any network. */
export const CONFIRMING_TIME = 6 * SECOND;

/** Money that enters main balances. */
export class Deposits extends Movements<Deposit> {
  /** Credits at once: a purchase, cashback, a prize, a gift. */
  credit(draft: MovementDraft): Deposit {
    return this.settle(this.make(draft));
  }

  /**
   * The same for what a product has worked out, such as a share of fees. The deposit has what came of
   * it; what is less than the currency's smallest unit comes with the next one.
   */
  creditShare(draft: MovementDraft & { amount: Decimal }): Deposit | null {
    const { account, ticker } = draft;
    const amount = this.books.ledger.share(account, 'main', ticker, draft.amount);
    return amount.isZero() ? null : this.credit({ ...draft, amount });
  }

  /** A deposit that is expected: nothing moves until it is settled. */
  open(draft: MovementDraft, status: 'pending' | 'unconfirmed' = 'pending'): Deposit {
    return this.statusSet(this.make(draft), status);
  }

  /** Money arrives on a network, and is credited after its confirmations. */
  receive({ hold, ...draft }: Arrival): Deposit {
    const { ticker, confirmations, depositFee, depositLimit, isDepositable, memo } = draft.network;
    const { amount, currency } = moneyRead(this.books.currencies, ticker, draft.amount);
    const fee = feeCharge(depositFee, amount, currency.precision);
    const deposit = this.make({ ...draft, ticker, fee });
    const isCreditable =
      isDepositable && amount.gte(depositLimit.minAmount) && (!memo.required || deposit.memo);
    const end = isCreditable ? hold : 'uncredited';
    const steps = Math.max(1, confirmations);
    const confirm = (actual: number): Deposit => {
      if (deposit.confirmations) deposit.confirmations.actual = actual;
      if (actual < steps) {
        const step = Math.floor(CONFIRMING_TIME / steps);
        return this.statusSet(deposit, 'pending', [step, () => confirm(actual + 1)]);
      }
      return end ? this.hold(deposit, end) : this.settle(deposit);
    };
    // Confirmations count from the arrival, even if the clock has ticked since.
    return this.books.clock.at(deposit.createdAt, () => confirm(0));
  }

  /** Credits the amount less the fee; with `part`, only so much of it has come. */
  settle(deposit: Deposit, part?: unknown): Deposit {
    this.unfinishedCheck(deposit);
    if (deposit.status !== 'credited_pending') {
      if (part !== undefined) this.reduce(deposit, part);
      this.book(deposit);
    }
    if (deposit.confirmations) deposit.confirmations.actual = deposit.confirmations.required;
    return this.statusSet(deposit, deposit.requestedAmount ? 'partially' : 'success');
  }

  /** It stays so until it is settled or cancelled. */
  hold(deposit: Deposit, status: DepositHold | 'pending'): Deposit {
    this.uncreditedCheck(deposit);
    if (status === 'credited_pending') this.book(deposit);
    return this.statusSet(deposit, status);
  }

  cancel(deposit: Deposit): Deposit {
    this.uncreditedCheck(deposit);
    return this.statusSet(deposit, 'canceled');
  }

  /** The part of a main balance that shows but can't be spent yet. */
  pendingAmount(account: Account, ticker: string): Decimal {
    return this.list(
      (each) =>
        each.status === 'credited_pending' && each.account === account && each.ticker === ticker,
    ).reduce((sum, { amount, fee }) => sum.plus(amount).minus(fee), new Decimal(0));
  }

  /** Refuses an amount that the main balance can't part with. */
  spendableCheck(account: Account, ticker: string, amount: Decimal): void {
    const { ledger } = this.books;
    if (ledger.isPastOpen) return;
    const { available } = ledger.holding(account, 'main', ticker);
    if (amount.plus(this.pendingAmount(account, ticker)).gt(available)) failShortBalance();
  }

  private make(draft: MovementDraft): Deposit {
    const deposit = this.draftRead(draft);
    const chain = draft.network?.isBank ? null : draft.network;
    return {
      ...deposit,
      kind: 'deposit',
      status: 'pending',
      transactionHash: chain ? transactionHashMake(chain.code, deposit.id) : null,
      confirmations: chain ? { actual: 0, required: chain.confirmations } : null,
    };
  }

  private uncreditedCheck(deposit: Deposit): void {
    this.unfinishedCheck(deposit);
    if (deposit.status === 'credited_pending') fail(409, 'This deposit is credited already');
  }

  private book(deposit: Deposit): void {
    const { account, ticker, amount, fee } = deposit;
    this.books.ledger.credit(account, 'main', ticker, amount.minus(fee), deposit);
  }
}
