/*
 * Moves money between two customers in steps: create checks and records a transfer, confirm
 * freezes the sender's money, and complete or cancel ends it. A timer started by confirm picks one
 * of those two if nobody has done so earlier. The status and the withdrawal kept in confirmed
 * carry a transfer through these steps, and the same checks run at creation and at confirmation.
 * Worths fixed at confirmation add up to the day's volume, which limits what can still be sent.
 */
import { randomUUID } from 'node:crypto';
import type {
  QuickTransferStatus,
  QuickTransferTransactionRecord,
} from '#/features/quickTransfer/core/quickTransferRecords';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import { Notices } from '../../engine/notices';
import { Records } from '../../engine/records';
import { Bonuses } from '../bonuses';
import { Descriptions } from '../descriptions';
import { Restrictions } from '../funds/restrictions';
import { Verifications } from '../verification/Verifications';
import { Contacts } from './Contacts';

/** In USDT. */
export const DAY_LIMIT = '10000';
/** How long a confirmed transfer can be taken back. */
export const PENDING_TIME = 30 * SECOND;
const CONFIRMATION_TIME = 15 * MINUTE;
const TYPE = 'quick_send';

type QuickSend = {
  id: string;
  /** The sender. */
  account: Account;
  receiver: Account;
  ticker: string;
  amount: Decimal;
  message: string | null;
  /**
   * Goes from 'created' to 'pending' to 'completed'; 'cancelled' can follow either of the first
   * two, and nothing follows the last two.
   */
  status: QuickTransferStatus;
  createdAt: number;
  /** From its confirmation on: what holds the money, and its worth in USDT then. */
  confirmed?: { withdrawal: Withdrawal; worth: Decimal };
};

const dayOf = (moment: number) => Math.floor(moment / DAY);

/** Money from one customer's main wallet to another's, without a fee. */
export class QuickSends {
  readonly records = new Records<QuickSend>();
  /** What a test wants counted on top of a day's transfers. */
  private readonly extraVolumes = new Map<Account, { day: number; worth: Decimal }>();
  private readonly contacts: Contacts;

  constructor(private readonly exchange: Exchange) {
    this.contacts = exchange.product(Contacts);
  }

  /** What has been sent since 00:00 UTC, or is about to be. */
  volume(account: Account): Decimal {
    const today = dayOf(this.exchange.clock.now());
    const extra = this.extraVolumes.get(account);
    // The day is that of the confirmation, not of the creation: a transfer created before midnight
    // and confirmed after it counts for the new day. Pending ones count, unconfirmed ones don't,
    // and cancelling gives the amount back to the limit.
    const worths = this.records
      .of(account)
      .flatMap(({ confirmed, status }) =>
        confirmed && status !== 'cancelled' && dayOf(confirmed.withdrawal.createdAt) === today
          ? [confirmed.worth]
          : [],
      );
    // An extra volume set on an earlier day no longer counts.
    return Decimal.sum(extra?.day === today ? extra.worth : 0, ...worths);
  }

  volumeSet(account: Account, volume: string): void {
    // The old extra must go first, or volume would include it. With 1500 really sent, setting 9000
    // stores 7500, and volume then gives 9000.
    this.extraVolumes.delete(account);
    const worth = new Decimal(volume).minus(this.volume(account));
    this.extraVolumes.set(account, { day: dayOf(this.exchange.clock.now()), worth });
  }

  /** Reserves nothing. */
  create(account: Account, receiver: Account, body: Record<string, unknown>): QuickSend {
    const { clock, currencies, product } = this.exchange;
    const kind = currencies.find(({ ticker }) => ticker === body.currency)?.kind;
    if (kind !== 'coin' && kind !== 'stable') failField('currency', 'This currency can’t be sent');
    const { amount, currency } = moneyRead(currencies, body.currency, body.amount);
    const transfer: QuickSend = {
      id: randomUUID(),
      account,
      receiver,
      ticker: currency.ticker,
      amount,
      message: product(Descriptions).read(body.message),
      status: 'created',
      createdAt: clock.now(),
    };
    // Checked before the chat is opened and the transfer is stored, so a refused one leaves
    // neither behind.
    this.check(transfer);
    this.contacts.open(account, receiver, body.color);
    return this.records.add(transfer);
  }

  /** Everything is checked again: much can change while the user looks for the codes. */
  confirmableCheck(transfer: QuickSend): void {
    if (transfer.status !== 'created') {
      failField('transaction', 'This transfer can’t be confirmed any more', 409);
    }
    // A transfer exactly 15 minutes old still passes. One that is too old keeps the status
    // 'created' and is refused at each attempt.
    if (this.exchange.clock.now() > transfer.createdAt + CONFIRMATION_TIME) {
      failField('transaction', 'This took too long. Start again', 410);
    }
    this.check(transfer);
  }

  confirm(transfer: QuickSend): void {
    const { accounts, clock, scheduler, withdrawals } = this.exchange;
    const { account, amount, id, receiver, ticker } = transfer;
    // This has to run before confirmed is set: afterwards the volume would include this very
    // transfer, and it would count twice against the limit.
    this.confirmableCheck(transfer);
    const details = this.detailsOf(transfer, receiver);
    const withdrawal = withdrawals.open({ account, amount, details, id, ticker, type: TYPE });
    withdrawals.freeze(withdrawal);
    // The worth is stored, so later changes of the rate don't alter the day's volume.
    transfer.confirmed = { withdrawal, worth: this.worthOf(transfer) };
    transfer.status = 'pending';
    this.contacts.open(account, receiver).activeAt = clock.now();
    scheduler.after(PENDING_TIME, () => {
      // The transfer may have been completed or cancelled before the time was up; going on would
      // then fail in unendedCheck.
      if (withdrawals.isFinished(withdrawal)) return;
      // Whoever had their account frozen meanwhile may not have sent it themselves.
      const isMeant = accounts.stateOf(account) === 'open';
      // Reachability is asked here so that an unreachable receiver leads to a cancellation, where
      // complete would merely fail and leave the money frozen.
      if (isMeant && this.contacts.isReachable(account, receiver)) this.complete(transfer);
      else this.cancel(transfer);
    });
  }

  complete(transfer: QuickSend): void {
    const { clock, deposits, ledger, product, withdrawals } = this.exchange;
    const { account, amount, confirmed, receiver, ticker } = transfer;
    // All refusals come before the ledger is touched. The receiver is checked again because
    // complete can also be called without the timer.
    this.unendedCheck(transfer);
    if (!confirmed) failField('transaction', 'This transfer isn’t confirmed', 409);
    this.receiverCheck(transfer);
    const details = this.detailsOf(transfer, account);
    // The sender's withdrawal and the receiver's deposit belong to one ledger operation. The
    // status changes only after it, so an error thrown from here leaves the transfer pending.
    ledger.whole(() => {
      withdrawals.settle(confirmed.withdrawal);
      deposits.credit({ account: receiver, amount, details, ticker, type: TYPE });
    });
    transfer.status = 'completed';
    this.contacts.open(receiver, account).activeAt = clock.now();
    // With a ledger that is past open, the transfer ends here: no bonus is burned and no notice
    // goes out.
    if (ledger.isPastOpen) return;
    product(Bonuses).burn(account, ticker, amount);
    const money = `${amount.toFixed()} ${ticker}`;
    product(Notices).send(receiver, {
      kind: 'deposit',
      title: { en: 'Transfer received', uk: 'Отримано переказ', zh: '已收到转账' },
      text: {
        en: `${account.nickname} sent you ${money}.`,
        uk: `${account.nickname} надсилає вам ${money}.`,
        zh: `${account.nickname} 向您转账 ${money}。`,
      },
      route: 'korvex://quicksend/main',
    });
  }

  cancel(transfer: QuickSend): void {
    this.unendedCheck(transfer);
    // A transfer that was never confirmed holds no money, so only its status changes.
    if (transfer.confirmed) this.exchange.withdrawals.cancel(transfer.confirmed.withdrawal);
    transfer.status = 'cancelled';
  }

  /** The receiver knows only of what has arrived. */
  visibleGet(viewer: Account, id: string): QuickSend {
    const [received] = this.records.list(
      (each) => each.id === id && each.receiver === viewer && each.status === 'completed',
    );
    return received ?? this.records.get(viewer, id);
  }

  history(viewer: Account, other: Account): QuickSend[] {
    // The sender sees whatever was confirmed, pending and cancelled transfers included; the
    // receiver sees completed ones only.
    return this.records.list(({ account, confirmed, receiver, status }) =>
      account === viewer
        ? receiver === other && confirmed !== undefined
        : account === other && receiver === viewer && status === 'completed',
    );
  }

  record(viewer: Account, transfer: QuickSend): QuickTransferTransactionRecord {
    const { account, amount, createdAt, id, message, receiver, status, ticker } = transfer;
    // The chat is the viewer's own with the other side. Asking for its id opens one if there is
    // none, so even reading a record can add a chat.
    const isSent = account === viewer;
    return {
      id,
      chatId: this.contacts.open(viewer, isSent ? receiver : account).id,
      amount: amount.toFixed(),
      currency: ticker,
      message,
      sender: account.nickname,
      receiver: receiver.nickname,
      receiverId: receiver.externalId,
      status,
      direction: isSent ? 'send' : 'receive',
      createdAt: secondsOf(createdAt),
    };
  }

  /**
   * Each side's entry names the opposite person: confirm passes the receiver for the withdrawal,
   * complete the sender for the deposit.
   */
  private detailsOf({ id, message }: QuickSend, counterpart: Account) {
    return { counterpart: counterpart.nickname, message, transferId: id };
  }

  private worthOf({ amount, ticker }: QuickSend): Decimal {
    return amount.times(this.exchange.markets.rate(ticker));
  }

  /**
   * Lets both 'created' and 'pending' through; complete refuses the former itself by looking at
   * confirmed.
   */
  private unendedCheck({ status }: QuickSend): void {
    if (status === 'completed') failField('transaction', 'This transfer was already sent', 409);
    if (status === 'cancelled') failField('transaction', 'This transfer was cancelled', 409);
  }

  /** Whoever has left the exchange, or is kept out of it, gets no money there. */
  private receiverCheck({ account, receiver }: QuickSend): void {
    if (!this.contacts.isReachable(account, receiver)) fail(404, 'This user doesn’t exist');
  }

  private check(transfer: QuickSend): void {
    const { deposits, ledger, product } = this.exchange;
    const { account, amount, receiver, ticker } = transfer;
    // Skips every check below, the daily limit included.
    if (ledger.isPastOpen) return;
    product(Verifications).require(account);
    product(Restrictions).check(account, 'withdraw', ticker);
    this.receiverCheck(transfer);
    if (this.contacts.isBlockedEitherWay(account, receiver)) {
      fail(403, 'You can’t send to this user');
    }
    deposits.spendableCheck(account, ticker, amount);
    // After 9400.50 USDT today, 599.50 are left, and a transfer worth exactly that passes. The
    // floor of 0 matters when volumeSet has put the volume above the limit; the message would
    // otherwise name a negative amount.
    const left = Decimal.max(new Decimal(DAY_LIMIT).minus(this.volume(account)), 0);
    if (this.worthOf(transfer).gt(left)) {
      failField('amount', `You can send ${left.toDecimalPlaces(2).toFixed()} USDT more today`);
    }
  }
}
