import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';

type Operation = 'deposit' | 'withdraw';

type Assets = Record<Operation, string[]>;

/** What a customer may not deposit or withdraw. Sub-accounts share their main account's. */
export class Restrictions {
  private readonly byAccount = new Map<Account, Assets>();
  /** Milliseconds since 1970: no crypto leaves the account, nor its sub-accounts, before then. */
  private readonly pauses = new Map<Account, number>();

  constructor(private readonly exchange: Exchange) {}

  assets(account: Account): Assets {
    const main = this.exchange.accounts.mainOf(account);
    const assets = this.byAccount.get(main) ?? { deposit: [], withdraw: [] };
    this.byAccount.set(main, assets);
    return assets;
  }

  /** In seconds; null while withdrawals aren't paused. */
  pauseLeft(account: Account): number | null {
    const both = [account, this.exchange.accounts.mainOf(account)];
    const end = Math.max(...both.map((each) => this.pauses.get(each) ?? 0));
    const left = end - this.exchange.clock.now();
    return left > 0 ? Math.ceil(left / SECOND) : null;
  }

  /** No crypto leaves for at least so many milliseconds. */
  pause(account: Account, duration: number): void {
    const end = this.exchange.clock.now() + duration;
    this.pauses.set(account, Math.max(this.pauses.get(account) ?? 0, end));
  }

  check(account: Account, operation: Operation, ticker: string): void {
    if (this.assets(account)[operation].includes(ticker)) {
      fail(403, `Your account can’t ${operation} ${ticker}`);
    }
    const isFiat = this.exchange.currencies.find((each) => each.ticker === ticker)?.kind === 'fiat';
    if (operation === 'withdraw' && !isFiat && this.pauseLeft(account)) {
      fail(403, 'Crypto withdrawals are paused for your account');
    }
  }
}

export function restrictionsControls({ product }: Exchange) {
  return {
    /** Sets the tickers that the account may not deposit or withdraw. */
    'assets-restrict': (assets: Partial<Assets>, { account }: Whose) => {
      const restriction = product(Restrictions).assets(account);
      restriction.deposit = assets.deposit ?? restriction.deposit;
      restriction.withdraw = assets.withdraw ?? restriction.withdraw;
    },
    /** Pauses its crypto withdrawals for so many milliseconds. */
    'withdrawals-restrict': ({ duration }: { duration: number }, { account }: Whose) => {
      product(Restrictions).pause(account, duration);
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof restrictionsControls> {}
}
