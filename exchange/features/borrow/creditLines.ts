/*
 * Lends a fixed amount of USDT to an account and charges a fee for it each period until the line
 * is closed. Opening pays into spot and schedules the charge, which is taken from spot or carried
 * over when the balance is too small. While a line runs, its ratio to the worth of the spot and
 * margin balances limits what may leave them: transfers are checked through a listener, and other
 * code can ask `isBacked` or `backingCheck`. The routes show lines and their transactions, and a
 * control can pin the ratio.
 */
import type { InstitutionalLoanCreditLine } from '#/features/institutionalLoan/core/institutionalLoan';
import {
  CreditLineFundingType,
  CreditLineFundingVolumeSource,
  CreditLineStatus,
  CreditLineTransactionOperation,
  CreditLineTransactionStatus,
} from '#/shared/api/core/enums/creditLineEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { amountRead, type Wallet } from '../../engine/ledger';
import { Records } from '../../engine/records';
import type { Cancel } from '../../engine/scheduler';
import type { Seeding } from '../../engine/seeding';
import { collateralCounted } from '../../engine/trading/collateralWeights';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { Portfolios } from '../analytics/Portfolios';

const TICKER = 'USDT';
const PERIOD_DAYS = 30;
const PERIOD = PERIOD_DAYS * DAY;
/**
 * A part of the amount lent for a whole period, not for a day or a year: 10,000 USDT cost 90 in 30
 * days.
 */
const FUNDING_RATE = '0.009';
/** Who trades this much within a period pays the lower rate for it. */
const KPI = { fundingRate: '0.004', target: '250000' };
export const MARGIN_CALL_LTV = '0.7';
/**
 * The margin call level is also the limit that `isBacked` enforces, while the liquidation level is
 * just reported from here.
 */
const LEVELS = { marginCallLTV: MARGIN_CALL_LTV, liquidationLTV: '0.85' };
/** What next to nothing behind a loan is said to be. */
const LTV_MOST = new Decimal('99.99');

type Transaction = {
  id: number;
  operation: CreditLineTransactionOperation;
  status: CreditLineTransactionStatus;
  amount: Decimal;
  createdAt: number;
};

/** What a balance gains, or loses when it is below zero. */
type Change = { wallet: Wallet; ticker: string; amount: Decimal };

/**
 * The object itself identifies the line: it is the key in `charges` and the reason given to the
 * ledger when the loan is paid out and taken back. It must be changed in place and not replaced by
 * a copy.
 */
type CreditLine = {
  kind: 'creditLine';
  id: number;
  account: Account;
  ticker: string;
  amount: Decimal;
  unpaid: Decimal;
  /** When the running period began. */
  periodAt: number;
  /** In place of the ratio that the balances give. */
  pinnedLtv?: Decimal;
  /** The newest first. */
  transactions: Transaction[];
  createdAt: number;
  closedAt: number | null;
};

/** Funds lent to institutional customers for trading: paid into spot, and paid for from there. */
export class CreditLines {
  readonly records = new Records<CreditLine>();
  /**
   * Holds the way to stop each running line's charge. Its keys serve as the list of running lines,
   * so an entry has to go when its line closes.
   */
  private readonly charges = new Map<CreditLine, Cancel>();
  private lastId = 0;
  private lastTransactionId = 0;

  constructor(private readonly exchange: Exchange) {
    // Runs when a transfer is asked for, and stops it by throwing. Within one account both sides
    // count, so moving between spot and margin can even out. Towards another account the money is
    // simply lost to the line.
    exchange.transfers.asked.listen(({ account, amount, from, ticker, to, toAccount }) => {
      const left = { wallet: from, ticker, amount: amount.neg() };
      const arrived = { wallet: to, ticker, amount };
      this.backingCheck(account, toAccount === account ? [left, arrived] : [left]);
    });
  }

  /** The account's running one. */
  active(account: Account): CreditLine | undefined {
    // Returns the first line without an end, so it relies on an account having no more than one
    // running.
    return this.records.of(account).find(({ closedAt }) => closedAt === null);
  }

  running(): CreditLine[] {
    return [...this.charges.keys()];
  }

  open(account: Account, amount: string): CreditLine {
    const { clock, ledger, scheduler } = this.exchange;
    this.lastId += 1;
    const line = this.records.add({
      kind: 'creditLine',
      id: this.lastId,
      account,
      ticker: TICKER,
      amount: new Decimal(amount),
      unpaid: new Decimal(0),
      periodAt: clock.now(),
      transactions: [],
      createdAt: clock.now(),
      closedAt: null,
    });
    ledger.credit(account, 'spot', TICKER, amount, line);
    this.note(line, CreditLineTransactionOperation.Deposit, line.amount, true);
    // The first charge falls one period after the opening, so the fee is paid in arrears. A line
    // opened 72 days ago has had two charges and is 12 days into its third period.
    const charge = scheduler.every(PERIOD, () => this.charge(line), line.createdAt + PERIOD);
    this.charges.set(line, charge);
    return line;
  }

  /** Takes back what was lent, with what is still unpaid for it. */
  close(line: CreditLine): void {
    const { clock, ledger } = this.exchange;
    const { account, amount, id, ticker, unpaid } = line;
    // The money moves before the line's own state changes. If a debit throws, the line is still
    // running, its charge is still scheduled and `unpaid` is kept.
    ledger.whole(() => {
      ledger.debit(account, 'spot', ticker, amount, line);
      if (unpaid.gt(0)) {
        ledger.debit(account, 'spot', ticker, unpaid, { kind: 'creditLineFunding', id });
      }
    });
    line.unpaid = new Decimal(0);
    // Stops the charge and then drops the line from `charges`, so no further fee falls due and
    // `running` no longer lists it.
    this.charges.get(line)?.();
    this.charges.delete(line);
    line.closedAt = clock.now();
    this.note(line, CreditLineTransactionOperation.Close, amount, true);
  }

  /** Whether enough stays behind the account's credit line. What adds to it always may. */
  isBacked(account: Account, changes: Change[]): boolean {
    const line = this.active(account);
    if (!line || this.exchange.ledger.isPastOpen) return true;
    const gain = Decimal.sum(0, ...changes.map((change) => this.worthGained(account, change)));
    const rest = this.collateral(line).plus(gain);
    // For a loan of 10,000 the rest must be above 10,000 / 0.7, about 14,286. A gain of zero or
    // more passes even when the line is already below that, so a customer can always add
    // collateral.
    return gain.gte(0) || rest.times(LEVELS.marginCallLTV).gt(line.amount);
  }

  backingCheck(account: Account, changes: Change[]): void {
    if (!this.isBacked(account, changes)) {
      failField('amount', 'Your credit line needs this as collateral');
    }
  }

  record(line: CreditLine): InstitutionalLoanCreditLine {
    const { Active, Closed, Unpaid } = CreditLineStatus;
    // A closed line shows no collateral and a ratio of 0, whatever the account holds now.
    const collateral = line.closedAt ? new Decimal(0) : this.collateral(line);
    return {
      id: idNumber(line.id),
      ticker: line.ticker,
      amount: line.amount.toFixed(),
      status: line.closedAt ? Closed : line.unpaid.gt(0) ? Unpaid : Active,
      collateral: collateral.toFixed(2),
      currentLTV: line.closedAt ? '0' : this.ltv(line, collateral).toDecimalPlaces(4).toFixed(),
      ...LEVELS,
      fundingType: CreditLineFundingType.KpiBased,
      fundingRate: FUNDING_RATE,
      fundingPeriodDays: PERIOD_DAYS,
      nextFundingAt: secondsOf(line.periodAt + PERIOD),
      unpaidFunding: line.unpaid.toFixed(),
      fundingVolumeSource: CreditLineFundingVolumeSource.SpotFutures,
      kpi: { ...KPI, volume: this.volume(line).toFixed() },
      createdAt: secondsOf(line.createdAt),
      closedAt: line.closedAt && secondsOf(line.closedAt),
    };
  }

  /** What was lent, as a part of what is behind it. */
  ltv(line: CreditLine, collateral = this.collateral(line)): Decimal {
    // Avoids a division by zero when nothing is left, and caps a ratio that a tiny remainder would
    // make huge.
    return collateral.isZero() ? LTV_MOST : Decimal.min(line.amount.div(collateral), LTV_MOST);
  }

  /** What the trading balances are worth. */
  private collateral({ account, amount, pinnedLtv }: CreditLine): Decimal {
    // Works back from the pinned ratio: 10,000 at 0.8 gives 12,500. The backing check and the
    // record both read this, so they agree with the pinned figure.
    if (pinnedLtv) return amount.div(pinnedLtv);
    const { ledger, markets, trading } = this.exchange;
    // Frozen amounts count as well, so funds held back in spot still support the line.
    const spot = ledger
      .wallet(account, 'spot')
      .map(([ticker, { available, frozen }]) => available.plus(frozen).times(markets.rate(ticker)));
    // Debts can exceed what is held, and the floor of 0 keeps the ratio from turning negative.
    return Decimal.max(Decimal.sum(trading.collateral.state(account).equity, ...spot), 0);
  }

  /** What a change does to the worth of the trading balances; other balances count for nothing. */
  private worthGained(account: Account, { amount, ticker, wallet }: Change): Decimal {
    const { ledger, markets } = this.exchange;
    if (wallet === 'spot') return amount.times(markets.rate(ticker));
    if (wallet !== 'margin') return new Decimal(0);
    // What is owed counts in full, what is held by its weight: money repays debts first, and what
    // isn't there is borrowed.
    const { available, borrowed, frozen } = ledger.holding(account, wallet, ticker);
    // Values one margin balance in its own currency. A positive part is weighted together with
    // what is frozen, and a negative part is a debt at full value.
    const worth = (own: Decimal) =>
      collateralCounted(ticker, Decimal.max(own, 0).plus(frozen)).plus(Decimal.min(own, 0));
    const own = available.minus(borrowed);
    // Taking the difference of two whole balances handles a change that crosses zero: with 100
    // held, taking 300 loses the weighted 100 and adds a debt of 200.
    return worth(own.plus(amount)).minus(worth(own)).times(markets.rate(ticker));
  }

  private volume({ account, periodAt }: CreditLine): Decimal {
    const portfolios = this.exchange.product(Portfolios);
    // The end lies in the future while the period runs, so the figure grows until the charge.
    const { futures, spot } = portfolios.volumes(account, periodAt, periodAt + PERIOD);
    return Decimal.sum(spot.maker, spot.taker, futures.maker, futures.taker);
  }

  /** What can't be collected is asked for again with the next period's fee. */
  private charge(line: CreditLine): void {
    const { ledger } = this.exchange;
    const { account, id, ticker } = line;
    // The volume has to be read before `periodAt` moves on below, or the rate would depend on the
    // new, empty period. At 250,000 or more, a line of 10,000 costs 40 instead of 90.
    const rate = this.volume(line).gte(KPI.target) ? KPI.fundingRate : FUNDING_RATE;
    const due = line.amount.times(rate).plus(line.unpaid);
    // The fee is taken whole or not at all. After one failure the next request is for 90 + 90 =
    // 180, and no interest is added to the part carried over.
    const isPaid = ledger.holding(account, 'spot', ticker).available.gte(due);
    if (isPaid) ledger.debit(account, 'spot', ticker, due, { kind: 'creditLineFunding', id });
    line.unpaid = isPaid ? new Decimal(0) : due;
    // Moves by exactly one period, paid or not, so periods join without a gap and `nextFundingAt`
    // stays right.
    line.periodAt += PERIOD;
    this.note(line, CreditLineTransactionOperation.Funding, due, isPaid);
  }

  private note(
    line: CreditLine,
    operation: CreditLineTransactionOperation,
    amount: Decimal,
    isDone: boolean,
  ): void {
    const { FailedInsufficientFunds, Success } = CreditLineTransactionStatus;
    // The counter is shared by the lines of all accounts, so an id is unique across them but not
    // consecutive within one line.
    this.lastTransactionId += 1;
    line.transactions.unshift({
      id: this.lastTransactionId,
      operation,
      status: isDone ? Success : FailedInsufficientFunds,
      amount,
      createdAt: this.exchange.clock.now(),
    });
  }
}

export function creditLinesRoutes({ get }: Routes, { product }: Exchange) {
  const lines = product(CreditLines);

  get('/trading-automation/credit-lines', (call) => {
    const found = lines.records.of(call.account).filter(historyFilter(call));
    return pageMake(
      call,
      found.map((line) => lines.record(line)),
    );
  });

  get('/trading-automation/credit-lines/active', ({ account }) => {
    const line = lines.active(account);
    return { data: line ? lines.record(line) : null };
  });

  get('/trading-automation/credit-lines/:id', ({ account, params }) => ({
    data: lines.record(lines.records.get(account, params.id)),
  }));

  get('/trading-automation/credit-lines/:id/transactions', (call) => {
    const { transactions } = lines.records.get(call.account, call.params.id);
    // Copies each row to give the time in seconds; the stored transactions keep the engine's time.
    const rows = transactions.map((each) => ({ ...each, createdAt: secondsOf(each.createdAt) }));
    return pageMake(call, rows);
  });
}

export function creditLinesSeed({ demo, product }: Exchange, seed: Seeding): void {
  const lines = product(CreditLines);
  seed.ago(72 * DAY, () => lines.open(demo.family, '10000'));
  // `seed.ago` hands back the line that its callback opened, and the next step closes that same
  // object 95 days later, after three charges.
  const ended = seed.ago(320 * DAY, () => lines.open(demo.main, '5000'));
  seed.ago(225 * DAY, () => lines.close(ended));
}

export function creditLinesControls({ product }: Exchange) {
  return {
    /** Holds the loan-to-value ratio of the account's credit line; `null` lets it move again. */
    'credit-line-ltv': ({ ltv }: { ltv: string | null }, { account }: Whose) => {
      const line = product(CreditLines).active(account) ?? fail(404, 'No credit line');
      // `undefined` removes the pin, and the ratio follows the balances again from the next time
      // it is read.
      line.pinnedLtv = ltv === null ? undefined : amountRead(ltv, 'ltv');
    },
  };
}

/**
 * Adds this control to the shared `Controls` type, so its name and argument are checked where it
 * is called.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof creditLinesControls> {}
}
