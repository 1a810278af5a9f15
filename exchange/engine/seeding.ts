import type { Account, AccountDraft } from './accounts';
import { DAY, HOUR } from './clock';
import { Decimal } from './decimal';
import type { Exchange } from './Exchange';
import type { LedgerEntry, Wallet } from './ledger';
import { depositDestination, outsideDestination } from './money/networks';

/** What is available, by wallet and ticker. */
export type Balances = Partial<Record<Wallet, Record<string, string>>>;

/** Gives a product something true to show when the exchange starts. */
export type Seed = (exchange: Exchange, seed: Seeding) => void;

/** Accounts were opened this long ago, unless their seed says otherwise. */
export const ACCOUNT_AGE = 370 * DAY;

/** Stands in for an account's money until it is known how much of it the seeds need. */
const ADVANCE = { kind: 'advance', id: 0 };

/** These end on the amounts that were named; in the others, products may have put more. */
const EXACT_WALLETS = new Set<Wallet>(['main', 'spot', 'margin']);

/** The main wallet comes last: it supplies the others. */
const WALLETS: Wallet[] = ['spot', 'margin', 'earn', 'bots', 'hold', 'main'];

/**
 * Writes the past. Seeds spend and earn as they like, through the products' real rules; in the
 * end each account's first deposits are made just so large that no balance was ever below zero
 * and that today's are those that were named.
 */
export class Seeding {
  private readonly named = new Map<Account, Balances>();
  private readonly done = new Set<Seed>();
  private readonly today: number;

  constructor(private readonly exchange: Exchange) {
    this.today = exchange.clock.now();
  }

  /** Acts so many milliseconds ago, after whatever was due by then. */
  ago<Result>(age: number, act: () => Result): Result {
    const moment = this.today - Math.round(age);
    this.exchange.scheduler.run(moment);
    return this.exchange.clock.at(moment, act);
  }

  /** `<name>@korvex.test`, with the demo account's password; opened unless a seed has done so. */
  account(
    name: string,
    balances: Balances = {},
    { age = ACCOUNT_AGE, ...draft }: Partial<AccountDraft> & { age?: number } = {},
  ): Account {
    const { accounts, demo } = this.exchange;
    const email = `${name}@korvex.test`;
    const { passwordHash } = demo.main;
    const account =
      accounts.byEmail(email) ??
      accounts.create(
        { email, passwordHash, nickname: name, isSeeded: true, ...draft },
        this.today - age,
      );
    this.balances(account, balances);
    return account;
  }

  /** Names what is available today. What a named wallet doesn't name is zero. */
  balances(account: Account, balances: Balances): void {
    const named = this.named.get(account) ?? {};
    this.named.set(account, named);
    for (const wallet of WALLETS) {
      if (balances[wallet]) named[wallet] = { ...named[wallet], ...balances[wallet] };
      for (const [ticker, amount] of Object.entries(balances[wallet] ?? {})) {
        this.advance(account, wallet, ticker, amount);
      }
    }
  }

  /**
   * Lends money for what the seeds do next. Nothing of it stays in the past; a negative amount takes it
   * back. Losses that are too large for what is named would end in loans.
   */
  advance(account: Account, wallet: Wallet, ticker: string, amount: string): void {
    const available = new Decimal(amount);
    this.exchange.ledger.write(account, wallet, ticker, { available }, ADVANCE);
  }

  /** Runs another product's seed now, unless it has run. */
  needs(seed: Seed): void {
    if (this.done.has(seed)) return;
    this.done.add(seed);
    seed(this.exchange, this);
    this.exchange.scheduler.run();
  }

  run(seeds: Seed[]): void {
    const { accounts, ledger } = this.exchange;
    ledger.isPastOpen = true;
    for (const seed of seeds) this.needs(seed);
    for (const account of accounts.all()) {
      ledger.replay(account, ({ record }) => record.kind !== ADVANCE.kind);
      const firstAt = ledger.entries(account)[0]?.at ?? this.today;
      const openedAt = Math.min(account.createdAt, firstAt - 1);
      for (const wallet of WALLETS) {
        this.walletEven(account, wallet, wallet === 'main' ? openedAt - 1 : openedAt);
        ledger.replay(account);
      }
    }
    ledger.isPastOpen = false;
  }

  private walletEven(account: Account, wallet: Wallet, openedAt: number): void {
    const { clock, ledger } = this.exchange;
    const named = this.named.get(account)?.[wallet];
    const entries = ledger.entries(account).filter((entry) => entry.wallet === wallet);
    const tickers = [...Object.keys(named ?? {}), ...entries.map(({ ticker }) => ticker)];
    for (const ticker of new Set(tickers)) {
      const own = entries.filter((entry) => entry.ticker === ticker);
      const { lowest, last } = courseOf(own);
      const wanted = new Decimal(named?.[ticker] ?? 0);
      const opening = Decimal.max(wanted.minus(last), lowest.neg());
      const surplus = opening.plus(last).minus(wanted);
      if (opening.gt(0)) clock.at(openedAt, () => this.bring(account, wallet, ticker, opening));
      if (surplus.gt(0) && named && EXACT_WALLETS.has(wallet)) {
        const moment = Math.min(own.at(-1)!.at + HOUR, clock.now());
        clock.at(moment, () => this.takeAway(account, wallet, ticker, surplus));
      }
    }
  }

  private bring(account: Account, to: Wallet, ticker: string, amount: Decimal): void {
    const { deposits, ledger, transfers, withdrawals } = this.exchange;
    const draft = { account, ticker, amount };
    if (to === 'main') deposits.credit({ ...draft, ...this.way(ticker, account) });
    else if (to === 'hold') {
      ledger.credit(account, to, ticker, amount, withdrawals.debit({ ...draft, type: 'hold' }));
    } else transfers.make({ ...draft, from: 'main', to });
  }

  private takeAway(account: Account, from: Wallet, ticker: string, amount: Decimal): void {
    const { transfers, withdrawals } = this.exchange;
    if (from === 'main') withdrawals.debit({ account, ticker, amount, ...this.way(ticker) });
    else transfers.make({ account, from, to: 'main', ticker, amount });
  }

  /** A currency's first network, with an address of an account's or of a stranger's. */
  private way(ticker: string, owner?: Account) {
    const [network] = this.exchange.networks.of(ticker);
    if (!network) return {};
    return {
      network,
      ...(owner ? depositDestination(network, owner) : outsideDestination(network)),
    };
  }
}

function courseOf(entries: LedgerEntry[]) {
  const zero = new Decimal(0);
  return {
    lowest: entries.reduce((low, { holding }) => Decimal.min(low, holding.available), zero),
    last: entries.at(-1)?.holding.available ?? zero,
  };
}
