import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';

type Operation = 'deposit' | 'withdraw';

type Restriction = Record<Operation, string[]> & {
  /** Milliseconds since 1970: no crypto leaves before then. */
  pausedUntil: number;
};

/** What a customer may not deposit or withdraw. Sub-accounts share their main account's. */
export class Restrictions {
  private readonly byAccount = new Map<Account, Restriction>();

  constructor(private readonly exchange: Exchange) {}

  of(account: Account): Restriction {
    const main = this.exchange.accounts.mainOf(account);
    const restriction = this.byAccount.get(main) ?? { deposit: [], withdraw: [], pausedUntil: 0 };
    this.byAccount.set(main, restriction);
    return restriction;
  }

  assets(account: Account): Record<Operation, string[]> {
    const { deposit, withdraw } = this.of(account);
    return { deposit, withdraw };
  }

  /** In seconds since 1970; null while withdrawals aren't paused. */
  pauseEnd(account: Account): number | null {
    const { pausedUntil } = this.of(account);
    return pausedUntil > this.exchange.clock.now() ? secondsOf(pausedUntil) : null;
  }

  /** No crypto leaves for at least so many milliseconds. */
  pause(account: Account, duration: number): void {
    const restriction = this.of(account);
    const end = this.exchange.clock.now() + duration;
    restriction.pausedUntil = Math.max(restriction.pausedUntil, end);
  }

  check(account: Account, operation: Operation, ticker: string): void {
    if (this.of(account)[operation].includes(ticker)) {
      fail(403, `Your account can’t ${operation} ${ticker}`);
    }
    const isFiat = this.exchange.currencies.find((each) => each.ticker === ticker)?.kind === 'fiat';
    if (operation === 'withdraw' && !isFiat && this.pauseEnd(account)) {
      fail(403, 'Crypto withdrawals are paused for your account');
    }
  }
}

export function restrictionsControls({ clock, product }: Exchange) {
  return {
    /** Sets the tickers that the account may not deposit or withdraw. */
    'assets-restrict': (assets: Partial<Record<Operation, string[]>>, { account }: Whose) => {
      const restriction = product(Restrictions).of(account);
      restriction.deposit = assets.deposit ?? restriction.deposit;
      restriction.withdraw = assets.withdraw ?? restriction.withdraw;
    },
    /** Pauses its crypto withdrawals for so many milliseconds. */
    'withdrawals-restrict': ({ duration }: { duration: number }, { account }: Whose) => {
      product(Restrictions).of(account).pausedUntil = clock.now() + duration;
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof restrictionsControls> {}
}
