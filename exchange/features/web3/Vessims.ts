/*
 * Keeps the Vessims of accounts beside a list of outside ones, and works out level and reward at
 * each reading instead of storing them. A requested change goes through `record`, which allows one
 * pending change per account and applies it from the scheduler. For statistics an own Vessim is
 * brought into the shape of an outside one by going through the ledger, so both share one
 * calculation. Ids are counted over both collections, so removing an entry would lead to a
 * repeated id.
 */
import type { VessimStatsDetail } from '#/features/vessim/core/vessimRecords';
import type { Account } from '../../engine/accounts';
import { DAY, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { KXT, KxtProgramme } from '../kxt/KxtProgramme';
import { HOLDING_LEVELS, levelReached } from '../kxt/levels';
import { Verifications } from '../verification/Verifications';
import { Wallets } from './Wallets';

/**
 * The primary address counts towards this.
 */
export const ADDRESSES_MOST = 5;
const RECORDING_TIME = 3 * SECOND;
const CYCLE = 30 * DAY;

/** What each holding level earns in a cycle, in percent. */
export const RATES = ['0.5', '0.75', '1', '1.5'].map((percentage, index) => ({
  level: index + 1,
  percentage,
}));

/** Times are milliseconds since 1970. */
type Holding = { amount: Decimal; since: number | null; claimedAt: number | null };

/** The Vessim of somebody who has no account here. */
type OutsideVessim = Holding & { id: number; isVerified: boolean };

type OwnVessim = {
  id: number;
  account: Account;
  createdAt: number;
  address: string;
  addresses: string[];
  tokens: { name: string; description: string; contract: string }[];
  hideHold: boolean;
};

export class Vessims {
  readonly own = new Map<Account, OwnVessim>();
  readonly outside: OutsideVessim[] = [];
  isOpen = true;
  /** Whose change the network is recording, and the address that it brings. */
  private readonly recording = new Map<Account, string | undefined>();

  constructor(private readonly exchange: Exchange) {
    // Lets `Wallets` refuse an address that is bound to another account's Vessim, or about to be.
    exchange.product(Wallets).ownerRules.push((address) => this.ownerOf(address));
  }

  get(account: Account): OwnVessim {
    return this.own.get(account) ?? fail(404, 'You have no Vessim');
  }

  isAvailable(account: Account): boolean {
    return this.isOpen && !this.recording.has(account);
  }

  availabilityRequire(account: Account): void {
    if (!this.isAvailable(account)) fail(409, 'The network is busy. Try again in a moment');
  }

  /** Takes a change, which counts once the network has recorded it. */
  record(account: Account, change: () => void, newAddress?: string): void {
    // Callers may have checked this before an `await`, so it is checked again at the moment the
    // change is taken.
    this.availabilityRequire(account);
    this.recording.set(account, newAddress);
    this.exchange.scheduler.after(RECORDING_TIME, () => {
      // Both steps run in one go, so an address passes from pending to bound without a moment in
      // which it looks free.
      this.recording.delete(account);
      change();
    });
  }

  nextId(): number {
    return this.outside.length + this.own.size + 1;
  }

  create(account: Account, address: string, hideHold: boolean): OwnVessim {
    const createdAt = this.exchange.clock.now();
    // Taken when the Vessim is created, not when it is requested, so two accounts waiting at once
    // don't get the same id.
    const id = this.nextId();
    const vessim = { id, account, createdAt, address, addresses: [], tokens: [], hideHold };
    this.own.set(account, vessim);
    return vessim;
  }

  /** Of all but those who hide their hold; `viewer` sees their own all the same. */
  statistics(viewer: Account | null = null): VessimStatsDetail[] {
    const verifications = this.exchange.product(Verifications);
    const own = [...this.own.values()]
      .filter(({ account, hideHold }) => !hideHold || account === viewer)
      .map((vessim) => ({
        ...this.holding(vessim),
        id: vessim.id,
        isVerified: verifications.isVerified(vessim.account),
      }));
    // The spread makes a new array, so sorting leaves `outside` in its own order. Of equal
    // amounts, outside ones come first.
    return [...this.outside, ...own]
      .sort((a, b) => b.amount.cmp(a.amount))
      .map((each) => this.detail(each));
  }

  private ownerOf(address: string): Account | undefined {
    const holder = [...this.own.values()].find(
      (each) => each.address === address || each.addresses.includes(address),
    );
    // An address still being recorded already counts as taken by its account.
    return holder?.account ?? [...this.recording].find(([, each]) => each === address)?.[0];
  }

  /** It counts from when the hold last reached a level, or from the Vessim's creation. */
  private holding({ account, createdAt }: OwnVessim): Holding {
    const amount = this.exchange.product(KxtProgramme).realHold(account);
    let since: number | null = null;
    // Relies on entries coming oldest first. Reached on day 10 and topped up on day 20, the hold
    // still counts from day 10; a fall below the lowest level on day 30 clears that, and a return
    // on day 40 starts anew. For a Vessim created on day 15, the first start would be day 15.
    for (const { at, holding, ticker, wallet } of this.exchange.ledger.entries(account)) {
      if (wallet !== 'hold' || ticker !== KXT) continue;
      const hasLevel = levelReached(HOLDING_LEVELS, holding.available);
      since = hasLevel ? (since ?? Math.max(at, createdAt)) : null;
    }
    return { amount, since, claimedAt: null };
  }

  private detail({ amount, claimedAt, id, isVerified, since }: OutsideVessim) {
    const holdLevel = levelReached(HOLDING_LEVELS, amount)?.level ?? 0;
    const now = this.exchange.clock.now();
    // Only full cycles count: 95 days make 3. Without a claim or a start the difference is zero.
    const cycles = Math.floor((now - (claimedAt ?? since ?? now)) / CYCLE);
    // Level 0 looks up index -1, finds nothing and earns 0. The rate compounds: 1000 at 0.75
    // percent over 3 cycles becomes 1022.669171875, and the reward is cut to 22.66917187.
    const growth = new Decimal(RATES[holdLevel - 1]?.percentage ?? 0).div(100).plus(1).pow(cycles);
    const earned = amount.times(growth).minus(amount);
    return {
      vessimId: idNumber(id),
      holdLevel,
      holdAmount: amount.toFixed(),
      claimableReward: earned.toDecimalPlaces(8, Decimal.ROUND_DOWN).toFixed(),
      holdingSince: since && secondsOf(since),
      lastClaimedAt: claimedAt && secondsOf(claimedAt),
      isVerified,
    };
  }
}
