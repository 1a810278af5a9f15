/*
 * Takes a withdrawal in two steps: a draft that moves nothing, then a confirmation with a second
 * factor that sends it. Each draft is kept with a condition of its own, which is checked together
 * with the general permissions at both steps. Other kinds of payment can open requests here with
 * their own condition. A draft that isn't confirmed in time is cancelled by a timer.
 */
import type { WithdrawDraft } from '#/features/withdraw/core/api/withdrawals';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import { MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { type MovementDraft, moneyRead } from '../../engine/money/Movements';
import { destinationRead, feeCharge, withdrawalLimitCheck } from '../../engine/money/networks';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import { ConfirmedActions } from '../../server/confirmedActions';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { Verifications } from '../verification/Verifications';
import { Whitelists } from '../whitelist';
import { Allowances } from './allowances';
import { Restrictions } from './restrictions';

/** How long a withdrawal waits for its confirmation. */
export const CONFIRMATION_TIME = 15 * MINUTE;

/**
 * The draft, the registered check and the confirmation all use this type; they have to agree for
 * the codes to fit.
 */
const EMAIL_CODE_TYPE = 'withdraw';

/** What a withdrawal stands on besides the rules for all. */
type Condition = {
  /** Refuses when it no longer holds. */
  check: () => void;
  /** The withdrawal is confirmed. */
  onConfirmed?: () => void;
};

/** Withdrawals that their owner asks for, and then confirms with a second factor. */
export class WithdrawalRequests {
  /**
   * Keyed by the withdrawal object itself. A withdrawal that was not opened through this class has
   * no entry and can't be confirmed here.
   */
  private readonly conditions = new Map<Withdrawal, Condition>();

  constructor(private readonly exchange: Exchange) {}

  /** Moves nothing. */
  open(draft: MovementDraft, condition: Condition): { data: WithdrawDraft } {
    const { scheduler, withdrawals } = this.exchange;
    // Both checks come before the withdrawal is opened, so a refused draft leaves no record and no
    // timer.
    this.permissionCheck(draft);
    condition.check();
    const withdrawal = withdrawals.open(draft);
    this.conditions.set(withdrawal, condition);
    scheduler.after(CONFIRMATION_TIME, () => {
      // The timer also fires for withdrawals confirmed meanwhile, which must not be cancelled.
      if (withdrawal.status === 'unconfirmed') withdrawals.cancel(withdrawal);
    });
    const { amount, fee, id } = withdrawal;
    // The fee comes out of the amount: 100 with a fee of 1 delivers 99.
    const receive = amount.minus(fee).toFixed();
    return { data: { id, type: EMAIL_CODE_TYPE, fee: fee.toFixed(), receive } };
  }

  /** Everything is checked again: much can change while the user looks for the codes. */
  check(withdrawal: Withdrawal): Condition {
    const condition = this.conditions.get(withdrawal) ?? fail(404, 'Not found');
    // Tested before the next line, which would otherwise report an expired draft as confirmed.
    if (withdrawal.status === 'canceled') fail(410, 'This withdrawal has expired. Start again');
    if (withdrawal.status !== 'unconfirmed') fail(409, 'This withdrawal is confirmed already');
    this.permissionCheck(withdrawal);
    condition.check();
    return condition;
  }

  /**
   * Nothing is awaited between the check and the sending, so two confirmations can't both pass.
   * The callback comes last: if sending throws, no free withdrawal is used and no invoice is
   * marked paid.
   */
  confirm(withdrawal: Withdrawal): void {
    const { onConfirmed } = this.check(withdrawal);
    this.exchange.withdrawals.send(withdrawal);
    onConfirmed?.();
  }

  /** What holds for everything that leaves the exchange for an address. */
  permissionCheck({ account, address, network, ticker }: MovementDraft): void {
    const { product } = this.exchange;
    product(Verifications).require(account);
    product(Restrictions).check(account, 'withdraw', ticker);
    // Whitelists hold crypto addresses only.
    if (!network?.isBank && !product(Whitelists).allows(account, ticker, address ?? '')) {
      failField('address', 'Your whitelist is on, and this recipient is not in it');
    }
  }
}

/**
 * For a bank network the destination address is the IBAN. The holder's name must have 2 to 70
 * characters after trimming.
 */
function bankDetailsRead(iban: string, body: Record<string, unknown>) {
  const holder = String(body.holder ?? '').trim();
  if (!p2pIbanIsValid(iban)) failField('address', 'Enter a valid IBAN');
  if (holder.length < 2 || holder.length > 70) failField('holder', 'Enter the holder’s full name');
  return { holder };
}

export function withdrawRoutes({ post }: Routes, exchange: Exchange) {
  const { currencies, networks, product, withdrawals } = exchange;
  const requests = product(WithdrawalRequests);
  const allowances = product(Allowances);

  post('/v2/withdraw', ({ account, body }) => {
    const { amount, currency } = moneyRead(currencies, body.ticker, body.amount);
    const { precision, ticker } = currency;
    const network = networks.get(ticker, body.network);
    const destination = destinationRead(network, body);
    if (network.isBank && !product(Verifications).opens(account, 'fiat')) {
      fail(403, 'Withdrawals to a bank need a further identity check');
    }
    const details = network.isBank ? bankDetailsRead(destination.address, body) : {};
    // A function and not a value, since it is asked now and again at confirmation.
    const hasFreeLeft = () => allowances.left(account, 'freeWithdrawals') > 0;
    const isFree = !network.isBank && hasFreeLeft();
    const fee = isFree ? '0' : feeCharge(network.withdrawFee, amount, precision);

    return requests.open(
      { account, amount, details, fee, network, ticker, ...destination },
      {
        check: () => {
          withdrawalLimitCheck(network, amount);
          // Two drafts can both be opened on the last free withdrawal. Once one is confirmed, the
          // other is refused, as its owner was shown a fee of 0.
          if (isFree && !hasFreeLeft()) fail(409, 'The fee has changed. Start again');
        },
        onConfirmed: () => {
          // Counted at confirmation, so a draft that expires costs nothing.
          if (isFree) allowances.use(account, 'freeWithdrawals');
        },
      },
    );
  });

  product(ConfirmedActions).checkWith(EMAIL_CODE_TYPE, (account, id) =>
    requests.check(withdrawals.get(account, id)),
  );

  post('/v2/withdraw/:id/confirm', async (call) => {
    // Looked up under the caller's account before any code is examined.
    const withdrawal = withdrawals.get(call.account, call.params.id);
    const purpose = { type: EMAIL_CODE_TYPE, typeId: withdrawal.id };
    await twoFaConfirm(call, exchange, 'factorAndEmail', purpose);
    // Time passes while the codes are verified, so confirm runs all its checks after that wait.
    requests.confirm(withdrawal);
  });
}
