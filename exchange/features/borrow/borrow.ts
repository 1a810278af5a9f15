/*
 * Serves an account's loans over HTTP and as a live topic, and seeds the loans of the demo
 * accounts. The routes look a loan up by account and currency, leave the work to `Loans`, and turn
 * its records into the shapes that clients expect. The terms routes produce a PDF, either for a
 * loan that could be taken or for a borrowing already in the records. The topic sends the open
 * positions at the start and then when their content differs from what was last sent.
 */
import type { BorrowPositionRecord } from '#/features/borrow/core/api/borrowActive';
import { type HistoryBorrow, HistoryBorrowStatus } from '#/features/borrow/core/historyBorrow';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { moneyRead } from '../../engine/money/Movements';
import type { Seeding } from '../../engine/seeding';
import { removersJoin } from '../../engine/signal';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import type { Topics } from '../../server/topics';
import { transferWithLoan } from '../balanceTransfer';
import { agreementMake } from './agreement';
import { type Loan, Loans } from './Loans';

/** Funding and prices change a loan's figures without an entry in the ledger. */
const PUSH_EVERY = 2 * SECOND;

/**
 * Shows an open loan as a negative position: owing 1 ETH gives an amount of -1. A loan in a stable
 * currency reports a liquidation price of 0. The time of change is that of the last state, so the
 * loan must have at least one.
 */
function positionRecord(loan: Loan, { currencies, product }: Exchange): BorrowPositionRecord {
  const loans = product(Loans);
  const { kind, tradeTicker } = currencies.find(({ ticker }) => ticker === loan.ticker)!;
  return {
    amount: loans.principal(loan).neg().toFixed(),
    asset: tradeTicker,
    ctime: secondsOf(loan.createdAt),
    liq_price: kind === 'stable' ? '0' : loans.liquidationPrice(loan).toFixed(),
    mtime: secondsOf(loan.states.at(-1)!.at),
    unrealized_funding: loans.funding(loan).toFixed(),
  };
}

function historyRecord({ createdAt, finishedAt, id, states, ticker }: Loan): HistoryBorrow {
  // A state's change is negative when money was borrowed and positive when it was repaid. Keeping
  // just the borrowed side makes `amount` the total ever taken: changes of -1, -0.5 and 1.5 give
  // 1.5, not 0.
  const taken = states.map(({ change }) => Decimal.max(change.neg(), 0));
  return {
    id: idNumber(id),
    ticker,
    status: finishedAt === null ? HistoryBorrowStatus.Active : HistoryBorrowStatus.Finished,
    amount: Decimal.sum(...taken).toFixed(),
    paidFunding: Decimal.sum(...states.map(({ fundingPaid }) => fundingPaid)).toFixed(),
    createdAt: secondsOf(createdAt),
    finishedAt: finishedAt && secondsOf(finishedAt),
    states: states.toReversed().map(({ at, change, fundingPaid, origin, transferId }) => ({
      origin,
      change: change.toFixed(),
      funding: fundingPaid.toFixed(),
      transferId,
      createdAt: secondsOf(at),
    })),
  };
}

export function borrowRoutes({ get, post }: Routes, exchange: Exchange, { stream }: Topics) {
  const { clock, currencies, ledger, markets } = exchange;
  const loans = exchange.product(Loans);
  // Finds the caller's open loan in the currency named by the body. A second close or repayment
  // therefore ends in 404, since the first has already finished the loan.
  const loanRead = ({ account, body }: Pick<Call, 'account' | 'body'>) =>
    loans.find(account, body.currency) ?? fail(404, 'This loan is no longer open');

  post('/v2/trade/borrow/positions/close', (call) => loans.close(loanRead(call)));

  post('/v2/trade/borrow/positions/spot-close', (call) => loans.repayFromSpot(loanRead(call)));

  get('/v2/trade/borrow/positions/history', (call) =>
    pageMake(call, loans.records.of(call.account).filter(historyFilter(call)).map(historyRecord)),
  );

  get('/v2/borrow/terms', async ({ account, query, reply }) => {
    const { amount, currency } = moneyRead(currencies, query.ticker, query.amount);
    const { isBorrowEnabled, ticker } = currency;
    if (!isBorrowEnabled) failField('ticker', `${ticker} can’t be borrowed`);
    // As in a transfer, what the collateral holds of the currency isn't lent.
    const lent = amount.minus(ledger.holding(account, 'margin', ticker).available);
    if (lent.lte(0)) failField('amount', 'Your collateral holds all of this');
    const terms = { account, amount: lent, at: clock.now(), fee: loans.dailyFee(account), ticker };
    return reply.type('application/pdf').send(await agreementMake(terms));
  });

  get('/v2/borrow/terms/:id', async ({ account, params, reply }) => {
    // Each borrowing has its own agreement, so the search goes through the states of the account's
    // loans, finished ones included, and matches the transfer that booked it. The ticker is copied
    // in because it belongs to the loan and not to the state.
    const take =
      loans.records
        .of(account)
        .flatMap(({ states, ticker }) => states.map((state) => ({ ...state, ticker })))
        .find(({ transferId }) => transferId === params.id) ?? fail(404, 'Not found');
    // The state supplies the time, fee, ticker and transfer id as they were recorded. Its change
    // is below zero for a borrowing, so it is negated to print a positive amount.
    const pdf = await agreementMake({ ...take, account, amount: take.change.neg() });
    return reply.type('application/pdf').send(pdf);
  });

  stream('borrow_positions', ({ account, push }) => {
    let told = '';
    let toldAt = 0;
    const tell = () => {
      const records = loans.of(account).map((loan) => positionRecord(loan, exchange));
      const content = JSON.stringify(records);
      // Comparing the serialized records keeps unchanged figures from being sent again. `toldAt`
      // moves on even then, so the next look is also a full interval away.
      if (content !== told) push({ records });
      told = content;
      toldAt = clock.now();
    };
    tell();
    return removersJoin([
      // A loan is booked before the money leaves: its figures are right once the request is done.
      loans.changed.listen((loan) => loan.account === account && setImmediate(tell)),
      markets.beat.listen(() => {
        // `Math.abs` covers a clock that was set back: a plain difference would be negative and
        // hold back updates until the clock had caught up with `toldAt`.
        if (Math.abs(clock.now() - toldAt) >= PUSH_EVERY) tell();
      }),
    ]);
  });
}

/**
 * The family account has repaid one loan, and owes another against its bitcoin. The demo account's
 * loans are over: one was repaid, one closed with the collateral, and one liquidated.
 */
export function borrowSeed(exchange: Exchange, seed: Seeding): void {
  const loans = exchange.product(Loans);
  const { family, main } = exchange.demo;
  const borrow = (account: Account, ticker: string, amount: string) =>
    transferWithLoan(exchange, { account, to: 'main', ticker, amount: new Decimal(amount) });
  // The lookup finds open loans, so each loan has to be borrowed at an earlier moment than the one
  // at which it is ended here.
  const end = (account: Account, ticker: string, how: 'close' | 'liquidate' | 'repayFromSpot') =>
    loans[how](loans.find(account, ticker)!);
  // The collateral has to be there before the family account borrows against it below.
  seed.balances(family, { margin: { BTC: '0.25' } });
  seed.ago(210 * DAY, () => borrow(main, 'ETH', '0.08'));
  seed.ago(208 * DAY, () => end(main, 'ETH', 'liquidate'));
  seed.ago(118 * DAY, () => borrow(main, 'SOL', '3'));
  seed.ago(115 * DAY, () => end(main, 'SOL', 'close'));
  seed.ago(40 * DAY, () => borrow(family, 'USDT', '800'));
  seed.ago(33 * DAY, () => end(family, 'USDT', 'repayFromSpot'));
  seed.ago(24 * DAY, () => borrow(main, 'ETH', '0.15'));
  // This joins the ETH loan that is still open, so one repayment from spot ends both borrowings,
  // 0.2 ETH and the funding.
  seed.ago(22 * DAY, () => borrow(main, 'ETH', '0.05'));
  seed.ago(19 * DAY, () => end(main, 'ETH', 'repayFromSpot'));
  seed.ago(12 * DAY + HOUR / 10, () => borrow(family, 'USDT', '2000'));
}
