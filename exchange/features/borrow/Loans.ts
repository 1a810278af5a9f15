import { BorrowFullyRepayErrorCode } from '#/features/borrow/core/borrowEnums';
import { HistoryBorrowOrigin } from '#/features/borrow/core/historyBorrow';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { LedgerEntry } from '../../engine/ledger';
import { Records } from '../../engine/records';
import type { Cancel } from '../../engine/scheduler';
import { Signal } from '../../engine/signal';
import { COLLATERAL_WEIGHTS } from '../../engine/trading/collateralWeights';
import { KxtProgramme } from '../kxt/KxtProgramme';

/** The regions' settings tell the app the same. */
const DAILY_FEE = new Decimal('0.000274');
const DECIMALS = 8;
const FEE_DECIMALS = 30;
/** Who pays the debt that they were told so long ago owes nothing more. */
const TOLD_FOR = 5 * MINUTE;
const ZERO = new Decimal(0);

type LoanState = {
  origin: HistoryBorrowOrigin;
  /** Below zero when more was borrowed. */
  change: Decimal;
  fundingPaid: Decimal;
  /** The daily fee of that moment. */
  fee: Decimal;
  transferId?: string;
  at: number;
};

/** A debt in one currency, from its first unit to its last. The ledger knows its amount. */
export type Loan = {
  kind: 'loan';
  id: number;
  account: Account;
  ticker: string;
  /** The fee for the time before `since` that isn't paid yet, nor cut to what can be paid. */
  accrued: Decimal;
  /** Since then, `owed` has been owed. */
  since: number;
  owed: Decimal;
  /** The oldest first. */
  states: LoanState[];
  createdAt: number;
  finishedAt: number | null;
};

/** Follows what the ledger has as `borrowed`: charges for it, collects it, and keeps its story. */
export class Loans {
  readonly records = new Records<Loan>();
  readonly changed = new Signal<Loan>();
  /** The running ones, each with what stops its funding. */
  private readonly running = new Map<Loan, Cancel>();
  private lastId = 0;

  constructor(private readonly exchange: Exchange) {
    const { ledger, markets, trading } = exchange;
    trading.collateral.fundingOwed = (account, ticker) => {
      const loan = this.find(account, ticker);
      return loan ? this.funding(loan) : ZERO;
    };
    ledger.changed.listen((entry) => this.follow(entry));
    markets.beat.listen(() => {
      for (const { account } of this.running.keys()) this.coverCheck(account);
    });
  }

  /** The running ones, the oldest first. */
  of(account: Account): Loan[] {
    return [...this.running.keys()].filter((loan) => loan.account === account);
  }

  /** Who owes something. */
  debtors(): Account[] {
    return [...this.running.keys()].map(({ account }) => account);
  }

  find(account: Account, ticker: unknown): Loan | undefined {
    return this.of(account).find((loan) => loan.ticker === ticker);
  }

  dailyFee(account: Account): Decimal {
    const discount = this.exchange.product(KxtProgramme).holdingLevel(account)?.fundingDiscount;
    return DAILY_FEE.minus(DAILY_FEE.times(discount ?? 0));
  }

  principal({ account, ticker }: Loan): Decimal {
    return this.exchange.ledger.holding(account, 'margin', ticker).borrowed;
  }

  funding(loan: Loan): Decimal {
    return this.accruedNow(loan).accrued.toDecimalPlaces(DECIMALS);
  }

  debt(loan: Loan): Decimal {
    return this.principal(loan).plus(this.funding(loan));
  }

  /** How far the borrowed currency's price may go, in USDT, while all others stand still; 0 for any. */
  liquidationPrice({ account, ticker }: Loan): Decimal {
    const { markets, trading } = this.exchange;
    const factor = trading.collateral.breakingFactor(account, ticker) ?? ZERO;
    return factor.times(markets.rate(ticker)).toSignificantDigits(6);
  }

  repayFromSpot(loan: Loan): void {
    const { ledger, transfers } = this.exchange;
    const { account, ticker } = loan;
    const amount = Decimal.min(this.debt(loan), ledger.holding(account, 'spot', ticker).available);
    if (!this.isAll(loan, amount)) {
      fail(422, 'Not enough balance', { code: BorrowFullyRepayErrorCode.NotEnoughBalance });
    }
    transfers.make({ account, from: 'spot', to: 'margin', ticker, amount });
  }

  /** Sells as much of the collateral as the debt needs. */
  close(loan: Loan): void {
    const sales = this.sales(loan);
    if (Decimal.sum(0, ...sales.map(({ gain }) => gain)).lt(this.debt(loan))) {
      fail(422, 'Your collateral doesn’t cover this loan');
    }
    this.sell(loan, sales, HistoryBorrowOrigin.Closed);
  }

  /** Sells what collateral there is for the debt, without asking. */
  liquidate(loan: Loan): void {
    this.sell(loan, this.sales(loan), HistoryBorrowOrigin.Liquidation);
  }

  private follow({ account, change, record, ticker, wallet }: LedgerEntry): void {
    if (wallet !== 'margin' || record.kind === 'loan') return;
    const loan = this.find(account, ticker);
    if (change.borrowed.gt(0)) {
      const transferId = record.kind === 'transfer' ? String(record.id) : undefined;
      const take = { change: change.borrowed.neg(), fundingPaid: ZERO, transferId };
      this.note(loan ?? this.open(account, ticker), HistoryBorrowOrigin.AmountChange, take);
    } else if (loan && change.available.gt(0)) {
      const { AmountChange, PnlClaim } = HistoryBorrowOrigin;
      this.repay(loan, change.available, record.kind === 'position' ? PnlClaim : AmountChange);
    }
  }

  private open(account: Account, ticker: string): Loan {
    const { clock, scheduler } = this.exchange;
    this.lastId += 1;
    const loan = this.records.add({
      kind: 'loan',
      id: this.lastId,
      account,
      ticker,
      accrued: ZERO,
      since: clock.now(),
      owed: ZERO,
      states: [],
      createdAt: clock.now(),
      finishedAt: null,
    });
    // Funding reaches the ledger only when it is paid: a jump of the clock writes no entries. What
    // it costs a day may change.
    const accrue = () => this.accrue(loan);
    this.running.set(loan, scheduler.every(HOUR, accrue, loan.createdAt + HOUR));
    return loan;
  }

  private fee({ account, owed }: Loan, time: number): Decimal {
    const fee = owed.times(this.dailyFee(account)).times(time).div(DAY);
    return fee.toDecimalPlaces(FEE_DECIMALS, Decimal.ROUND_UP);
  }

  /** Whole minutes count, so that a debt can be read and paid before it grows. */
  private accruedNow(loan: Loan): Pick<Loan, 'accrued' | 'since'> {
    const minutes = Math.floor((this.exchange.clock.now() - loan.since) / MINUTE);
    const time = Math.max(minutes, 0) * MINUTE;
    return { accrued: loan.accrued.plus(this.fee(loan, time)), since: loan.since + time };
  }

  /** Whether a payment ends the loan. */
  private isAll(loan: Loan, amount: Decimal): boolean {
    const told = this.debt(loan).minus(this.fee(loan, TOLD_FOR));
    return amount.gte(Decimal.max(told, this.principal(loan)));
  }

  /** Call it after each change of the debt, too. */
  private accrue(loan: Loan): void {
    Object.assign(loan, this.accruedNow(loan), { owed: this.principal(loan) });
  }

  /** Money that has come into the collateral pays the funding first, then the principal. */
  private repay(loan: Loan, amount: Decimal, origin: HistoryBorrowOrigin): void {
    const { clock, ledger } = this.exchange;
    const { account, id, ticker } = loan;
    const owed = this.principal(loan);
    const funding = this.funding(loan);
    const paying = this.isAll(loan, amount) ? amount.minus(owed) : amount;
    const fundingPaid = Decimal.min(paying, funding);
    const change = Decimal.min(amount.minus(fundingPaid), owed);
    this.accrue(loan);
    loan.accrued = loan.accrued.minus(fundingPaid);
    ledger.whole(() => {
      if (fundingPaid.gt(0)) {
        ledger.debit(account, 'margin', ticker, fundingPaid, { kind: 'loanFunding', id });
      }
      if (change.gt(0)) {
        const repaid = { available: change.neg(), borrowed: change.neg() };
        ledger.write(account, 'margin', ticker, repaid, loan, 'repay');
      }
    });
    if (this.principal(loan).isZero()) {
      this.running.get(loan)?.();
      this.running.delete(loan);
      loan.finishedAt = clock.now();
    }
    this.note(loan, origin, { change, fundingPaid });
  }

  private note(
    loan: Loan,
    origin: HistoryBorrowOrigin,
    state: Pick<LoanState, 'change' | 'fundingPaid' | 'transferId'>,
  ): void {
    const at = this.exchange.clock.now();
    this.accrue(loan);
    loan.states.push({ ...state, origin, fee: this.dailyFee(loan.account), at });
    this.changed.emit(loan);
  }

  /** What would be sold for the debt, the best collateral first, and what each sale would bring. */
  private sales(loan: Loan) {
    const { ledger, markets } = this.exchange;
    const debtRate = markets.rate(loan.ticker);
    let left = this.debt(loan);
    return [...COLLATERAL_WEIGHTS.keys()].flatMap((ticker) => {
      const { available } = ledger.holding(loan.account, 'margin', ticker);
      if (left.isZero() || available.isZero()) return [];
      const rate = markets.rate(ticker);
      const worth = available.times(rate).div(debtRate).toDecimalPlaces(DECIMALS);
      const gain = Decimal.min(left, worth);
      const cost = gain.times(debtRate).div(rate).toDecimalPlaces(DECIMALS, Decimal.ROUND_UP);
      left = left.minus(gain);
      return gain.isZero() ? [] : [{ ticker, cost: Decimal.min(cost, available), gain }];
    });
  }

  private sell(loan: Loan, sales: ReturnType<Loans['sales']>, origin: HistoryBorrowOrigin): void {
    const { ledger } = this.exchange;
    const gained = Decimal.sum(0, ...sales.map(({ gain }) => gain));
    if (gained.isZero()) return;
    ledger.whole(() => {
      for (const { cost, ticker } of sales) {
        ledger.debit(loan.account, 'margin', ticker, cost, loan);
      }
      ledger.credit(loan.account, 'margin', loan.ticker, gained, loan);
    });
    this.repay(loan, gained, origin);
  }

  /**
   * Closes loans, the largest first, until the rest is covered again. Positions go before loans,
   * and what the collateral can't pay stays owed.
   */
  private coverCheck(account: Account): void {
    const { markets, trading } = this.exchange;
    const isCovered = () => {
      const { equity, maintenance } = trading.collateral.state(account);
      return equity.gt(maintenance);
    };
    if (trading.collateral.list(account).length > 0 || isCovered()) return;
    trading.run(() => {
      for (const order of trading.orders(account)) if (order.mode !== 'spot') trading.end(order);
    });
    const worth = (loan: Loan) => this.debt(loan).times(markets.rate(loan.ticker));
    for (const loan of this.of(account).sort((a, b) => worth(b).cmp(worth(a)))) {
      if (!isCovered()) this.liquidate(loan);
    }
  }
}
