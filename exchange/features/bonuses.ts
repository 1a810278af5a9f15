/*
 * Gives out bonuses, and takes them back when they expire or when money leaves the exchange. Each
 * bonus is a record of its own with what is `left` of it, while the coins themselves lie in the
 * ledger; `grant` and `take` change both together, so that the two stay in step. Expiry comes from
 * a timer set at the grant, burning from the signal of the withdrawals. The route that foretells a
 * burn asks the same `burnAmount` that the burn itself uses.
 */
import { randomUUID } from 'node:crypto';
import type { BalanceBonus } from '#/features/balance/core/api/balanceBonuses';
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import { DAY, HOUR, secondsOf } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { moneyRead } from '../engine/money/Movements';
import { Records } from '../engine/records';
import type { Seeding } from '../engine/seeding';
import type { Routes } from '../server/routes';

const TICKER = 'USDT_BONUS';
const BURN_DECIMALS = 2;
/** Withdrawals that take money out of the exchange for good; `null` are those to an address. */
const BURNING_TYPES = new Set<string | null>([null, 'kx_pay', 'p2p']);

/**
 * It also serves as the record behind its own ledger entries, for the credit as well as the
 * debits.
 */
export type Bonus = {
  kind: 'bonus';
  id: string;
  account: Account;
  ticker: string;
  /**
   * What was granted. It stays as it is; only `left` goes down.
   */
  amount: Decimal;
  /** What has neither expired nor burned. */
  left: Decimal;
  /** Milliseconds since 1970. */
  createdAt: number;
  expiresAt: number;
};

/** Gifts in the bonus coin. They lie on the main balance until they expire or burn. */
export class Bonuses {
  readonly records = new Records<Bonus>();

  constructor(private readonly exchange: Exchange) {
    // A withdrawal burns once money has left, not when it is opened or sent, so a cancelled one
    // costs no bonus.
    exchange.withdrawals.changed.listen(({ account, amount, status, ticker, type }) => {
      const hasLeft = status === 'success' || status === 'partially';
      if (hasLeft && BURNING_TYPES.has(type)) this.burn(account, ticker, amount);
    });
  }

  /** The first to expire comes first. */
  active(account: Account): Bonus[] {
    // `filter` makes a new array, so sorting doesn't disturb the records, and `burn` can go
    // through it while bonuses run out.
    return this.records
      .of(account)
      .filter(({ left }) => left.gt(0))
      .sort((a, b) => a.expiresAt - b.expiresAt);
  }

  grant(account: Account, value: unknown, lifetime: number): Bonus {
    const { clock, currencies, ledger, scheduler } = this.exchange;
    // The value may come from outside, so it is read and checked like any other amount before
    // something is recorded.
    const { amount } = moneyRead(currencies, TICKER, value);
    const createdAt = clock.now();
    const bonus = this.records.add({
      kind: 'bonus',
      id: randomUUID(),
      account,
      ticker: TICKER,
      amount,
      left: amount,
      createdAt,
      expiresAt: createdAt + lifetime,
    });
    ledger.credit(account, 'main', TICKER, amount, bonus, 'bonus');
    // `left` is read when the timer fires, not now, so only what hasn't burned by then expires. A
    // bonus that has burned whole needs no cancelling: `take` ignores zero.
    scheduler.at(bonus.expiresAt, () => this.take(bonus, bonus.left, 'bonusExpired'));
    return bonus;
  }

  /** A withdrawal burns as much bonus as it is worth. */
  burnAmount(account: Account, ticker: string, amount: Decimal): Decimal {
    // The leading 0 gives the sum a value when there is no active bonus.
    const left = Decimal.sum(0, ...this.active(account).map((bonus) => bonus.left));
    if (left.isZero()) return left;
    const worth = amount.times(this.exchange.markets.rate(ticker));
    // With 75 left, a withdrawal worth 30 burns 30 and one worth 100 burns 75. A worth that rounds
    // to 0.00 burns nothing.
    return Decimal.min(left, worth.toDecimalPlaces(BURN_DECIMALS));
  }

  burn(account: Account, ticker: string, amount: Decimal): void {
    // Never more than all that is left, so the loop always brings `due` down to zero.
    let due = this.burnAmount(account, ticker, amount);
    for (const bonus of this.active(account)) {
      // For 30 due from 25 and 50, the parts are 25 and 5. Once nothing is due, the part is 0 and
      // `take` passes over it.
      const part = Decimal.min(due, bonus.left);
      this.take(bonus, part, 'bonusBurned');
      due = due.minus(part);
    }
  }

  private take(bonus: Bonus, amount: Decimal, type: string): void {
    // Keeps empty entries out of the ledger, and a used-up bonus from being announced again when
    // its timer fires.
    if (amount.isZero()) return;
    const { events, ledger } = this.exchange;
    const { account, id } = bonus;
    ledger.debit(account, 'main', TICKER, amount, bonus, type);
    bonus.left = bonus.left.minus(amount);
    // Sent when nothing is left, whether the last of it expired or burned; a partial burn sends no
    // event.
    if (bonus.left.isZero()) {
      events.emit({ account, name: 'usdtbBonusExpired', payload: { bonusId: id } });
    }
  }
}

export function bonusesRoutes({ get }: Routes, { currencies, product }: Exchange) {
  const bonuses = product(Bonuses);

  get('/v2/bonuses', ({ account }): { data: BalanceBonus[] } => ({
    data: bonuses.active(account).map(({ id, left, expiresAt }) => ({
      id,
      total: left.toFixed(),
      expiresAt: secondsOf(expiresAt),
    })),
  }));

  // Changes nothing. The real burn may differ if the rate or the bonuses change before the
  // withdrawal succeeds.
  get('/v2/bonuses/calculate-burn', ({ account, query }) => {
    const { amount, currency } = moneyRead(currencies, query.ticker, query.amount);
    const burned = bonuses.burnAmount(account, currency.ticker, amount);
    return { data: { willBeBurned: burned.gt(0), amount: burned } };
  });
}

export function bonusesSeed({ product }: Exchange, seed: Seeding) {
  // The 75 are what the account ends up with, the grants of 25 and 50 below included.
  const account = seed.account('bonus', { main: { USDT: '1000', [TICKER]: '75' } });
  // Of its 30 days, 2 days and 4 hours remain; the next one has 21 days.
  seed.ago(27 * DAY + 20 * HOUR, () => product(Bonuses).grant(account, '25', 30 * DAY));
  seed.ago(9 * DAY, () => product(Bonuses).grant(account, '50', 30 * DAY));
}

/**
 * Grants a bonus on demand, through the same `grant` as the seed; `lifetime` is in milliseconds.
 */
export function bonusesControls({ product }: Exchange) {
  return {
    bonus: (
      { amount, lifetime = 30 * DAY }: { amount: string; lifetime?: number },
      { account }: Whose,
    ) => ({
      id: product(Bonuses).grant(account, amount, lifetime).id,
    }),
  };
}

/**
 * The types come from the function above, so a control added there is known to the client without
 * a change here.
 */
declare module '../controlClient' {
  interface Controls extends ReturnType<typeof bonusesControls> {}
}
