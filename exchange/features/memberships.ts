/*
 * Gives accounts a VIP level from their balance and their volume of the last 30 days, and turns it
 * into fee discounts. Ledger changes and added volume mark an account as due; once a day `review`
 * works out the level of those due and stores it in `tiers`. The fee rule and the routes read that
 * stored level through `levelOf`, so between reviews it stands whatever the balance does.
 */
import type {
  VipMembership,
  VipMembershipInfo,
  VipMembershipSettings,
} from '#/features/vipProgram/core/api/vipMembership';
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import { DAY } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import { amountRead, type Wallet } from '../engine/ledger';
import type { Seeding } from '../engine/seeding';
import { type FeeDiscounts, feesOf } from '../engine/trading/fees';
import type { Routes } from '../server/routes';
import { Portfolios } from './analytics/Portfolios';
import { countedAmount } from './balances';

/** Volumes count for this long. */
const WINDOW = 30 * DAY;
const WALLETS: Wallet[] = ['main', 'spot', 'margin', 'earn', 'bots', 'hold'];

/** Each level's balance and spot volume, in thousands of USDT. */
const TARGETS = [
  [0, 0],
  [100, 1000],
  [250, 2500],
  [500, 5000],
  [1000, 10_000],
  [1500, 25_000],
  [2000, 50_000],
  [3000, 100_000],
  [5000, 250_000],
  [7500, 500_000],
  [10_000, 1_000_000],
] as const;

/**
 * Grows evenly with the level: level 2 gives 16 for maker and 10 for taker, level 10 gives 80 and
 * 50.
 */
const discountsOf = (tier: number): FeeDiscounts => ({
  maker: String(8 * tier),
  taker: String(5 * tier),
});

/**
 * The index is the level, which `levelOf` relies on, and the rows must rise, as `review` takes the
 * last one that is met. Row 3, [500, 5000], becomes a balance of 500,000, a spot volume of
 * 5,000,000 and a futures volume of 25,000,000. Only levels 1 to 5 can be reached by lending, with
 * the balance target as the lending target.
 */
const LEVELS = TARGETS.map(
  ([balance, volume], tier) =>
    ({
      tier,
      balanceTarget: String(balance * 1000),
      cryptoLendingTarget: tier > 0 && tier <= 5 ? String(balance * 1000) : null,
      futures: {
        minVolumeTarget: String(volume * 5000),
        ...feesOf({ kind: 'futures' }, discountsOf(tier)),
      },
      spot: {
        minVolumeTarget: String(volume * 1000),
        ...feesOf({ kind: 'spot' }, discountsOf(tier)),
      },
    }) satisfies VipMembership,
);

type Volume = { account: Account; at: number; kind: 'futures' | 'spot'; amount: Decimal };

/** The VIP programme. Levels are given at midnight UTC; sub-accounts share their main account's. */
export class Memberships {
  /** Volume that was made outside this exchange's books. */
  readonly volumes: Volume[] = [];
  readonly requests: Record<string, unknown>[] = [];
  /**
   * An account without an entry has level 0.
   */
  private readonly tiers = new Map<Account, number>();
  /** Whose level the next midnight may change: money has moved, or prices alone could do it. */
  private readonly due = new Set<Account>();

  constructor(private readonly exchange: Exchange) {
    const { ledger, scheduler, trading } = exchange;
    // The rule looks the level up when it is called, so a new level needs no new rule.
    trading.feeDiscountRules.push((account) => discountsOf(this.levelOf(account).tier));
    // Changes made while `isPastOpen` is set mark nobody.
    ledger.changed.listen(({ account }) => void (ledger.isPastOpen || this.due.add(account)));
    scheduler.every(DAY, () => {
      // `review` adds or deletes the account being visited. A Set allows both during a loop:
      // adding a present member does not visit it twice, and deleting it skips no other.
      for (const account of this.due) this.review(account);
    });
  }

  levelOf(account: Account): VipMembership {
    return LEVELS[this.tiers.get(this.exchange.accounts.mainOf(account)) ?? 0]!;
  }

  /**
   * Works on the account it is given; a caller who has a sub-account must pass its main account,
   * as the info route does.
   */
  standing(account: Account) {
    const { clock, product } = this.exchange;
    // Because of the added 1, a volume given exactly 30 days ago falls just short of `now -
    // WINDOW` and no longer counts.
    const now = clock.now() + 1;
    const { futures, margin, spot } = product(Portfolios).volumes(account, now - WINDOW, now);
    const given = (kind: Volume['kind']) =>
      this.volumes
        .filter((each) => each.account === account && each.kind === kind && each.at >= now - WINDOW)
        .map(({ amount }) => amount);
    // Margin trades count as spot volume, and maker and taker sides are added up.
    const spotVolume = Decimal.sum(
      spot.maker,
      spot.taker,
      margin.maker,
      margin.taker,
      ...given('spot'),
    );
    const futuresVolume = Decimal.sum(futures.maker, futures.taker, ...given('futures'));
    return {
      balance: this.worth(account, WALLETS).toFixed(2),
      cryptoLendingTotal: this.worth(account, ['earn']).toFixed(2),
      futures: { volume: futuresVolume.toFixed() },
      spot: { volume: spotVolume.toFixed() },
      volume: spotVolume.plus(futuresVolume).toFixed(),
    } satisfies VipMembershipInfo;
  }

  /** A level needs its balance and any one of its other targets. */
  review(account: Account): void {
    const balance = this.worth(account, WALLETS);
    // Level 0 asks for nothing, so a second match means that the balance reaches level 1. Below
    // that no volume could help, and the costlier `standing` is left out.
    const within = LEVELS.filter(({ balanceTarget }) => balance.gte(balanceTarget));
    const info = within.length > 1 ? this.standing(account) : undefined;
    // The highest level wins: 300,000 with a spot volume of 5,000,000 has levels 0 to 2 within its
    // balance, and level 2 is met because 5,000,000 is over 2,500,000.
    const met =
      info &&
      within.findLast(
        ({ cryptoLendingTarget, futures, spot }) =>
          new Decimal(info.spot.volume).gte(spot.minVolumeTarget) ||
          new Decimal(info.futures.volume).gte(futures.minVolumeTarget) ||
          (cryptoLendingTarget !== null &&
            new Decimal(info.cryptoLendingTotal).gte(cryptoLendingTarget)),
      );
    this.tiers.set(account, met?.tier ?? 0);
    // From 50,000, half of level 1's target, an account stays due, since rising prices could lift
    // it without a ledger change. Whoever has a level is above that, so its lapse is noticed as
    // well.
    if (balance.times(2).gte(LEVELS[1]!.balanceTarget)) this.due.add(account);
    else this.due.delete(account);
  }

  /**
   * The level itself waits for the next `review`.
   */
  volumeAdd(account: Account, kind: Volume['kind'], amount: unknown): void {
    this.volumes.push({ account, amount: amountRead(amount), at: this.exchange.clock.now(), kind });
    this.due.add(account);
  }

  private worth(account: Account, wallets: Wallet[]): Decimal {
    const { ledger, markets } = this.exchange;
    const worths = wallets.flatMap((wallet) =>
      ledger
        .wallet(account, wallet)
        .map(([ticker, holding]) => countedAmount(wallet, holding).times(markets.rate(ticker))),
    );
    // The 0 gives the sum an argument when the wallets are empty.
    return Decimal.sum(0, ...worths);
  }
}

/** Nothing for level 0. */
export function membershipOf(account: Account, { product }: Exchange): VipMembership | undefined {
  const level = product(Memberships).levelOf(account);
  return level.tier > 0 ? level : undefined;
}

export function membershipsRoutes({ get, post }: Routes, exchange: Exchange) {
  const { accounts, captcha, product } = exchange;
  const memberships = product(Memberships);

  get('/v2/memberships', () => ({ data: LEVELS }));

  get('/v2/memberships/info', ({ account }) => ({
    data: memberships.standing(accounts.mainOf(account)),
  }));

  // Null keeps the field in the JSON, where undefined would vanish.
  get('/v2/memberships/settings', ({ account }): { data: VipMembershipSettings } => ({
    data: { activeMembership: membershipOf(account, exchange) ?? null },
  }));

  post('/v2/membership-requests', ({ body }) => {
    captcha.check(body);
    const { balance, email, name, telegram, volume, whatsapp } = body;
    // `telegram` and `whatsapp` may be left out.
    for (const [field, value] of Object.entries({ name, email, balance, volume })) {
      if (typeof value !== 'string' || value.trim() === '') failField(field, 'Fill in this field');
    }
    memberships.requests.push({ balance, email, name, telegram, volume, whatsapp });
  });
}

export function membershipsSeed({ product }: Exchange, seed: Seeding) {
  const memberships = product(Memberships);
  const vip = seed.account('vip', { main: { USDT: '640000' } });
  memberships.volumeAdd(vip, 'spot', '6200000');
  memberships.volumeAdd(vip, 'futures', '11400000');
  // Gives the level at once instead of at midnight: 640,000 and a spot volume of 6,200,000 make
  // level 3.
  memberships.review(vip);
}

export function membershipsControls({ product }: Exchange) {
  return {
    /** Counts so much trading volume, in USDT, for the account's VIP level. */
    'vip-volume': (
      { amount, kind = 'spot' }: { amount: string; kind?: Volume['kind'] },
      { account }: Whose,
    ) => product(Memberships).volumeAdd(account, kind, amount),
  };
}

declare module '../controlClient' {
  // Merges these controls into the client's type, so that calls by name are type-checked.
  interface Controls extends ReturnType<typeof membershipsControls> {}
}
