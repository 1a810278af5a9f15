/*
 * Lets an account have an uncredited deposit sent back, and keeps the requests in memory, by
 * deposit. The route checks the deposit and the destination, waits for the confirmation codes and
 * only then calls `request`, which stores a refund as Processing and sets a timer that completes
 * it. The control ends a refund sooner through `finish`, the same method that the timer uses. A
 * refund leaves Processing once, for Completed or Canceled, and `record` turns the requests of a
 * deposit into what the history shows.
 */
import { randomUUID } from 'node:crypto';
import type { HistoryDeposit } from '#/features/history/money/core/historyDeposits';
import {
  HistoryDepositRefundOverallStatus,
  HistoryDepositRefundRecordStatus,
} from '#/features/history/money/core/historyMoneyEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { MINUTE, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Deposit } from '../../engine/money/Deposits';
import { destinationRead } from '../../engine/money/networks';
import { transactionHashMake } from '../../engine/money/networkTable';
import { ConfirmedActions } from '../../server/confirmedActions';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { WithdrawalRequests } from '../funds/withdraw';

const { Canceled, Completed, Processing } = HistoryDepositRefundRecordStatus;

/** From a request until the money has gone back. */
const REFUND_TIME = 2 * MINUTE;

const EMAIL_CODE_TYPE = 'deposit_refund';

type Refund = {
  id: string;
  address: string;
  memo: string | null;
  status: HistoryDepositRefundRecordStatus;
  createdAt: number;
};

/** Sends back what was never credited, so no balance changes. */
export class DepositRefunds {
  /**
   * The key is the deposit object itself, not its id, so a lookup has to use the same object that
   * the request was made with.
   */
  private readonly refunds = new Map<Deposit, Refund[]>();

  constructor(private readonly exchange: Exchange) {}

  /** The newest last. */
  of(deposit: Deposit): readonly Refund[] {
    // A deposit without requests gives an empty list, for which `every` in `canRequest` is true:
    // that lets the first request through.
    return this.refunds.get(deposit) ?? [];
  }

  /** Whether money is still to come, or to be sent back to where it came from. */
  owes(account: Account): string | undefined {
    const { deposits } = this.exchange;
    // An uncredited deposit counts as open only while `canRequest` accepts it. For every other
    // status `isFinished` decides.
    const isOpen = deposits
      .of(account)
      .some((each) =>
        each.status === 'uncredited' ? this.canRequest(each) : !deposits.isFinished(each),
      );
    return isOpen ? 'A deposit isn’t finished yet. See your history, then try again.' : undefined;
  }

  canRequest(deposit: Deposit): boolean {
    // A canceled refund leaves room for another one, while one that is Processing or Completed
    // blocks it. So a deposit has at most one refund under way, which `finish` relies on. The
    // comparison with `false` below also refuses a deposit without a network, where `isBank` comes
    // out as undefined.
    const isOpen = this.of(deposit).every(({ status }) => status === Canceled);
    return deposit.status === 'uncredited' && deposit.network?.isBank === false && isOpen;
  }

  requestableCheck(deposit: Deposit): void {
    if (!this.canRequest(deposit)) fail(409, 'This deposit can’t be sent back now');
  }

  /** What a withdrawal to the same place would be checked for, but for its least amount. */
  destinationCheck(deposit: Deposit, body: Record<string, unknown>) {
    const { account, amount, network, ticker } = deposit;
    // `canRequest` already refuses a deposit without a network; naming it here as well tells the
    // compiler that `network` is set from here on.
    if (!network || !this.canRequest(deposit)) fail(409, 'This deposit can’t be sent back now');
    const destination = destinationRead(network, body);
    const draft = { account, amount, network, ticker, ...destination };
    this.exchange.product(WithdrawalRequests).permissionCheck(draft);
    return destination;
  }

  request(deposit: Deposit, destination: Pick<Refund, 'address' | 'memo'>): Refund {
    const { clock, scheduler } = this.exchange;
    // Checked again because the route waits for the codes after `destinationCheck`, and another
    // request may have been stored meanwhile. Nothing is awaited between this check and the `set`
    // below, so two requests can't both pass.
    this.requestableCheck(deposit);
    const refund = {
      ...destination,
      id: randomUUID(),
      status: Processing,
      createdAt: clock.now(),
    };
    // A new array replaces the old one, so a list that `of` gave out earlier doesn't grow. The
    // refund objects in it are shared, and their status changes in place.
    this.refunds.set(deposit, [...this.of(deposit), refund]);
    // The timer looks at its own refund first. If that one was canceled and a second was requested
    // a minute later, calling `finish` without the condition would complete the second one too
    // early.
    scheduler.after(REFUND_TIME, () => {
      if (refund.status === Processing) this.finish(deposit, Completed);
    });
    return refund;
  }

  /** Ends the request that is under way. */
  finish(deposit: Deposit, status: HistoryDepositRefundRecordStatus): void {
    // Once a refund has ended it is no longer found here, so a second call fails with 409 and
    // can't overwrite the outcome.
    const refund = this.of(deposit).find((each) => each.status === Processing);
    if (!refund) fail(409, 'No refund is under way');
    refund.status = status;
  }

  /** As the history tells it; nothing for a deposit that nobody has to send back. */
  record(deposit: Deposit): HistoryDeposit['refund'] {
    const { amount, network, status } = deposit;
    const refunds = this.of(deposit);
    if (status !== 'uncredited' || !network) return undefined;
    // The order of the questions below matters: a completed refund outweighs one under way, and
    // that outweighs canceled ones. Canceled followed by Processing gives InProcess; only canceled
    // requests, or none, give NotReturned.
    const has = (wanted: string) => refunds.some((refund) => refund.status === wanted);
    const { FundsReturned, InProcess, NotReturned } = HistoryDepositRefundOverallStatus;
    return {
      overallStatus: has(Completed) ? FundsReturned : has(Processing) ? InProcess : NotReturned,
      canRequest: this.canRequest(deposit),
      records: refunds.map((refund) => ({
        id: refund.id,
        status: refund.status,
        amount: amount.toFixed(),
        address: refund.address,
        memo: refund.memo ?? undefined,
        transactionHash:
          refund.status === Completed ? transactionHashMake(network.code, refund.id) : undefined,
        createdAt: secondsOf(refund.createdAt),
      })),
    };
  }
}

export function depositRefundRoutes({ post }: Routes, exchange: Exchange) {
  const refunds = exchange.product(DepositRefunds);

  // Registered under the type that the route names in its `purpose`, with the deposit's id as the
  // `typeId`. Both sides have to use the same pair.
  exchange
    .product(ConfirmedActions)
    .checkWith(EMAIL_CODE_TYPE, (account, id) =>
      refunds.requestableCheck(exchange.deposits.get(account, id)),
    );

  post('/v2/history/deposits/:id/refund', async (call) => {
    const deposit = exchange.deposits.get(call.account, call.params.id);
    // Before the codes too, so that a refusal doesn't use them up.
    const destination = refunds.destinationCheck(deposit, call.body);
    const purpose = { type: EMAIL_CODE_TYPE, typeId: deposit.id };
    await twoFaConfirm(call, exchange, 'factorAndEmail', purpose);
    refunds.request(deposit, destination);
  });
}

type RefundEnd = {
  /** Of the deposit; the account's latest with a refund under way when absent. */
  id?: string;
  status: 'completed' | 'canceled';
};

export function depositRefundControls({ deposits, product }: Exchange) {
  return {
    /** Settles or cancels a refund that is under way. */
    'deposit-refund': ({ id, status }: RefundEnd, { account }: Whose) => {
      const refunds = product(DepositRefunds);
      const isUnderWay = (deposit: Deposit) =>
        refunds.of(deposit).some((refund) => refund.status === Processing);
      // Without an id the first match is taken, which is the latest only as long as `deposits.of`
      // lists the newest first. No match ends in 404, while a deposit named by id that has no
      // refund under way ends in 409 from `finish`.
      const deposit = id ? deposits.get(account, id) : deposits.of(account).find(isUnderWay);
      refunds.finish(deposit ?? fail(404, 'No refund is under way'), status);
    },
  };
}

/**
 * Merges into the shared interface, so the name and the arguments of the control are typed from
 * the function above.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof depositRefundControls> {}
}
