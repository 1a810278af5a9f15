/*
 * Moves KXT between the main and hold wallets and derives from the balances which levels an
 * account has and what they bring. An unhold becomes a queued request that is released at once for
 * a fee, or by the scheduler after 30 days unless it is canceled first. Queued tokens remain in
 * the hold wallet, so realHold subtracts them before a level is read or a further unhold is
 * allowed. Trading and Allowances get their figures through functions that the constructor hands
 * them, and Launchpad replaces tied.
 */
import { randomUUID } from 'node:crypto';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { Records } from '../../engine/records';
import { Allowances } from '../funds/allowances';
import { HOLDING_LEVELS, levelReached, OWNING_LEVELS } from './levels';

export const KXT = 'KXT';
export const UNHOLD_TIME = 30 * DAY;
/**
 * A share of the amount, not a percentage: an instant unhold of 5 KXT costs 0.5.
 */
const EARLY_UNHOLD_FEE = '0.1';

/** While it waits, its amount stays in the hold wallet and no longer counts for a level. */
export type UnholdRequest = {
  id: string;
  account: Account;
  amount: Decimal;
  /**
   * In KXT, and zero for a request that waits its full time.
   */
  fee: Decimal;
  status: 'queued' | 'released' | 'canceled';
  /** Milliseconds since 1970. */
  createdAt: number;
  releaseAt: number;
};

/** Holding and owning the token. Levels are never stored: they are read off the ledger. */
export class KxtProgramme {
  readonly requests = new Records<UnholdRequest>();
  /** The part of the hold that open launchpad votes rest on; it can't be released. */
  tied: (account: Account) => Decimal = () => new Decimal(0);

  /**
   * Creating the programme is what connects it: until then, trading has no KXT discount rule and
   * Allowances no daily figures from here. Both functions read the level anew at each call, so a
   * change of balance counts at once.
   */
  constructor(private readonly exchange: Exchange) {
    exchange.trading.feeDiscountRules.push((account) => this.feeDiscounts(account));
    exchange.product(Allowances).daily = (account) => {
      const level = this.holdingLevel(account);
      return {
        depositAddresses: level?.depositAddresses,
        freeAmlChecks: Number(level?.freeAmlChecks ?? 0),
        freeWithdrawals: Number(level?.freeWithdrawals ?? 0),
      };
    };
  }

  /** The newest first. */
  queue(account: Account): UnholdRequest[] {
    return this.requests.of(account).filter(({ status }) => status === 'queued');
  }

  queued(account: Account): Decimal {
    // The leading 0 gives the sum a first argument, so an empty queue yields 0.
    return Decimal.sum(0, ...this.queue(account).map(({ amount }) => amount));
  }

  /** What is held and not on its way out. */
  realHold(account: Account): Decimal {
    return this.available(account, 'hold').minus(this.queued(account));
  }

  holdingLevel(account: Account) {
    // With 200 on hold and 160 of it queued, the real hold is 40, which is below the first level,
    // so the result is undefined.
    return levelReached(HOLDING_LEVELS, this.realHold(account));
  }

  owningLevel(account: Account) {
    // Takes the whole hold wallet, so moving tokens into hold or queueing them for release doesn't
    // lower this level.
    const owned = this.available(account, 'main').plus(this.available(account, 'hold'));
    return levelReached(OWNING_LEVELS, owned);
  }

  /** In percent. The maker's discounts of the two ladders don't add up: the larger one holds. */
  feeDiscounts(account: Account) {
    const owning = this.owningLevel(account);
    const held = this.holdingLevel(account)?.makerFeeDiscount ?? 0;
    return {
      maker: Decimal.max(held, owning?.makerFeeDiscount ?? 0).toFixed(),
      taker: owning?.takerFeeDiscount ?? '0',
    };
  }

  /** As the settings tell them: free withdrawals and checks are those that are left today. */
  benefits(account: Account): ApiUser['benefits'] {
    const allowances = this.exchange.product(Allowances);
    const holding = this.holdingLevel(account);
    const owning = this.owningLevel(account);
    // Without a level, the number is 0 and the matching part is undefined.
    return {
      holdingLevel: holding?.level ?? 0,
      owningLevel: owning?.level ?? 0,
      holding: holding && {
        referralRate: Number(holding.referralRate),
        makerFeeDiscount: Number(holding.makerFeeDiscount),
        freeWithdrawals: allowances.left(account, 'freeWithdrawals'),
        freeAmlChecks: allowances.left(account, 'freeAmlChecks'),
        depositAddresses: holding.depositAddresses,
        fundingDiscount: holding.fundingDiscount,
        cryptoLendingBenefit: holding.cryptoLendingBenefit,
      },
      owning: owning && {
        makerFeeDiscount: Number(owning.makerFeeDiscount),
        takerFeeDiscount: Number(owning.takerFeeDiscount),
      },
    };
  }

  hold(account: Account, amount: unknown): void {
    const { ledger, withdrawals } = this.exchange;
    ledger.whole(() => {
      // The debit comes first because its record carries the amount as it was read; the credit
      // takes over that amount and refers to the record.
      const hold = withdrawals.debit({ account, ticker: KXT, amount, type: 'hold' });
      ledger.credit(account, 'hold', KXT, hold.amount, hold);
    });
  }

  unhold(account: Account, value: unknown, isInstant: boolean): UnholdRequest {
    const { clock, currencies, scheduler } = this.exchange;
    const { amount, currency } = moneyRead(currencies, KXT, value);
    if (amount.gt(this.realHold(account))) failField('amount', 'You don’t hold that much KXT');
    // The first check has passed, so here the tokens are held but votes rest on them. With 1000
    // held and 200 tied, up to 800 can go.
    if (amount.gt(this.realHold(account).minus(this.tied(account)))) {
      failField('amount', 'Some of this KXT is in use in Launchpad');
    }
    const createdAt = clock.now();
    // Once added, the request counts as queued and lowers the real hold, so the same tokens can't
    // be asked for twice. The fee is rounded up: even the smallest amount costs one unit of the
    // last decimal.
    const request = this.requests.add({
      id: randomUUID(),
      account,
      amount,
      fee: amount
        .times(isInstant ? EARLY_UNHOLD_FEE : 0)
        .toDecimalPlaces(currency.precision, Decimal.ROUND_UP),
      status: 'queued',
      createdAt,
      releaseAt: createdAt + (isInstant ? 0 : UNHOLD_TIME),
    });
    if (isInstant) this.release(request);
    else scheduler.at(request.releaseAt, () => this.release(request));
    return request;
  }

  cancel(account: Account, id: unknown): void {
    const request = this.requests.get(account, id);
    // The scheduled release isn't taken off the schedule; the changed status is what makes it do
    // nothing later.
    if (request.status !== 'queued') fail(409, 'This request is no longer in the queue');
    request.status = 'canceled';
  }

  private release(request: UnholdRequest): void {
    // Reached for a request that was canceled while its release was still scheduled.
    if (request.status !== 'queued') return;
    const { deposits, ledger, withdrawals } = this.exchange;
    const { account, amount, fee } = request;
    ledger.whole(() => {
      // The full amount reaches the main wallet before the fee is debited, so the fee can be paid
      // from the tokens just released, even if the wallet was empty.
      const unhold = deposits.credit({ account, ticker: KXT, amount, type: 'unhold' });
      ledger.debit(account, 'hold', KXT, amount, unhold);
      if (fee.gt(0)) withdrawals.debit({ account, ticker: KXT, amount: fee, type: 'unhold' });
    });
    request.status = 'released';
  }

  private available(account: Account, wallet: 'main' | 'hold'): Decimal {
    return this.exchange.ledger.holding(account, wallet, KXT).available;
  }
}
