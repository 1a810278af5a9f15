/*
 * Runs a simulated mining pool that is kept in memory. After `open`, `dayPay` rewards the fpps
 * accounts for each day's mean hashrate, while `blockFind` splits each block among the pplns
 * accounts and leaves their rewards pending until `blockEnd` confirms or cancels them. Both ways
 * create rewards with `rewardAdd`, which takes the fee, and settle them with `pay`, which credits
 * the owner and gives a referrer a share of that fee. Worker statuses are worked out from
 * hashrates when needed; only the status last seen is kept, for the alerts.
 */
import { randomUUID } from 'node:crypto';
import type { MiningPoolBlock } from '#/features/miningPool/core/api/miningPoolRewards';
import type {
  MiningPoolPayoutScheme,
  MiningPoolRewardStatus,
  MiningPoolWatcherLinkPermission,
  MiningPoolWorkerStatus,
} from '#/shared/api/core/enums/miningPoolEnums';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { noise, seedOf } from '../../engine/market/noise';
import { Notices } from '../../engine/notices';
import { type Alert, hashrateOfDay, SLOT, statusOf, TERA, type Worker } from './hashrates';

/** BTC that one TH/s earns in a day, before the fee. */
export const FPPS_RATE = '0.00000052';
/** In percent, as are the fees of the currencies and the referrer's share of the pool's fee. */
export const SCHEME_FEES = { fpps: '2', pplns: '1' };
export const CURRENCY_FEES = { BTC: '0', USDT: '0.2' };
export const REFERRAL_SHARE = '20';
export const ACCOUNTS_LIMIT = 5;
export const CONFIRMATION_TIME = 16 * HOUR;

/**
 * One block is found for each such period, at a drawn moment.
 */
const BLOCK_PERIOD = 12 * HOUR;
const RESERVED_NAMES = ['summary', 'performance', 'overview', 'landing'];

type RewardTicker = keyof typeof CURRENCY_FEES;

/**
 * The BTC amount and the fee are final from the start. While it is pending, `ticker` and the USDT
 * amount are provisional: `pay` sets both anew.
 */
export type Reward = {
  kind: 'miningPoolReward';
  id: string;
  createdAt: number;
  scheme: MiningPoolPayoutScheme;
  block: Block | null;
  status: MiningPoolRewardStatus;
  ticker: RewardTicker;
  /** What it comes to in each currency; it is paid in `ticker`. */
  amounts: Record<RewardTicker, Decimal>;
  /** What the pool kept, in BTC. */
  fee: Decimal;
};

/**
 * Rewards refer to the block object itself, and `blockEnd` finds them by that identity, so a block
 * must not be copied.
 */
export type Block = Omit<MiningPoolBlock, 'createdAt'> & { foundAt: number };

/**
 * The account and `Pool.referrals` share one object, so `earned` shows in both, and the entry
 * outlives a deleted account.
 */
type Referral = {
  id: string;
  name: string;
  createdAt: number;
  earned: Decimal;
  referrer: Account;
};

export type PoolAccount = {
  name: string;
  owner: Account;
  note: string;
  scheme: MiningPoolPayoutScheme;
  isFppsAllowed: boolean;
  ticker: RewardTicker;
  /** Where rewards go instead of the main balance. */
  address: string | null;
  /**
   * The default for workers that connect later; each present worker carries its own alert.
   */
  alertPercent: number | null;
  workers: Worker[];
  /** The oldest first. */
  rewards: Reward[];
  referral: Referral | null;
};

export type WatcherLink = {
  id: string;
  name: string;
  accounts: PoolAccount[];
  permissions: MiningPoolWatcherLinkPermission[];
  /** Infinity for never. */
  endsAt: number;
};

/**
 * Rounds down to 8 places, the smallest unit of BTC, so that rounding never pays out more than was
 * earned.
 */
const cut = (amount: Decimal) => amount.toDecimalPlaces(8, Decimal.ROUND_DOWN);
const percentOf = (amount: Decimal, percent: string) => amount.times(percent).div(100);

/** The GH/s of the miners who have no account with this exchange. */
export function othersHashrate(moment: number): number {
  // The moment counts only by its day number. A noise of 0.5 gives 12e9 exactly.
  return Math.round(12e9 * (0.94 + 0.12 * noise(7, Math.floor(moment / DAY))));
}

export class Pool {
  /** The oldest first, as are blocks and referrals. */
  readonly accounts = new Map<string, PoolAccount>();
  readonly blocks: Block[] = [];
  readonly referrals: Referral[] = [];
  readonly links = new Map<string, WatcherLink>();
  /**
   * What each worker's status was at the last look. Without an entry there is nothing to compare,
   * so a first look sends no notice.
   */
  private readonly toldStatuses = new Map<Worker, MiningPoolWorkerStatus>();
  /**
   * Accounts that already have a repeating check, so that none gets a second.
   */
  private readonly watched = new Set<PoolAccount>();

  constructor(private readonly exchange: Exchange) {}

  /** From now on blocks are found and days are paid. */
  open(): void {
    const { scheduler } = this.exchange;
    scheduler.every(DAY, () => this.dayPay());
    scheduler.every(BLOCK_PERIOD, () => {
      // The delay counts from the start of the period: a noise of 0.25 finds the block 3 hours
      // into it.
      const delay = Math.floor(noise(11, this.blocks.length) * BLOCK_PERIOD);
      scheduler.after(delay, () => this.blockFind());
    });
  }

  of(owner: Account): PoolAccount[] {
    return [...this.accounts.values()].filter((each) => each.owner === owner);
  }

  /**
   * The text says why the account cannot go yet; undefined means that nothing is in the way.
   */
  owes(account: Account): string | undefined {
    const now = this.exchange.clock.now();
    const isEarning = this.of(account).some(
      ({ rewards, workers }) =>
        workers.some((worker) => statusOf(worker, now) !== 'offline') ||
        rewards.some(({ status }) => status === 'pending'),
    );
    return isEarning
      ? 'The mining pool still has rewards for you. Disconnect your workers and wait until all is paid, then try again.'
      : undefined;
  }

  /**
   * Someone else's account gives the same 404 as a missing one.
   */
  get(owner: Account, name: unknown): PoolAccount {
    const account = this.accounts.get(String(name));
    return account?.owner === owner ? account : fail(404, 'No such pool account');
  }

  /**
   * Worked out from the id and stored nowhere, which is why `create` compares the code of each
   * account in turn. A negative number would bring a minus sign, which is dropped: -35 gives MPZ.
   */
  referralCodeOf({ id }: Account): string {
    return `MP${seedOf(`pool/${id}`).toString(36).replace('-', '').toUpperCase()}`;
  }

  create(owner: Account, name: unknown, referralCode?: unknown): PoolAccount {
    const { accounts, clock } = this.exchange;
    if (typeof name !== 'string' || !/^[a-z\d]{3,20}$/.test(name))
      return failField('name', 'Use 3 to 20 lower-case letters or digits');
    if (this.accounts.has(name) || RESERVED_NAMES.includes(name))
      failField('name', 'This name is taken');
    if (this.of(owner).length >= ACCOUNTS_LIMIT)
      fail(409, `You can have ${ACCOUNTS_LIMIT} pool accounts at most`);
    // Comes after the checks of name and limit, so that a refused account leaves no referral
    // behind. One's own code is treated as unknown, and an empty one as none.
    let referral = null;
    if (referralCode) {
      const referrer =
        accounts
          .all()
          .find((each) => each !== owner && this.referralCodeOf(each) === referralCode) ??
        failField('referralCode', 'Unknown referral ID');
      referral = {
        id: randomUUID(),
        name,
        createdAt: clock.now(),
        earned: new Decimal(0),
        referrer,
      };
      this.referrals.push(referral);
    }
    const account: PoolAccount = {
      name,
      owner,
      note: '',
      scheme: 'pplns',
      isFppsAllowed: false,
      ticker: 'BTC',
      address: null,
      alertPercent: null,
      workers: [],
      rewards: [],
      referral,
    };
    this.accounts.set(name, account);
    return account;
  }

  /**
   * Both checks come before the first change, so a refusal leaves everything as it was. Afterwards
   * the name is free again.
   */
  delete(account: PoolAccount): void {
    const now = this.exchange.clock.now();
    if (account.workers.some((worker) => statusOf(worker, now) !== 'offline'))
      fail(409, 'Disconnect its workers first');
    if (account.rewards.some(({ status }) => status === 'pending'))
      fail(409, 'Wait until its pending rewards are paid');
    this.accounts.delete(account.name);
    // Links hold the account objects too. A link that loses its last account is deleted with it; a
    // Map allows that during a loop.
    for (const link of this.links.values()) {
      link.accounts = link.accounts.filter((each) => each !== account);
      if (link.accounts.length === 0) this.links.delete(link.id);
    }
  }

  /** Connects the worker, or changes what it does. `rate` is in GH/s. */
  workerSet(account: PoolAccount, name: string, rate: number, isSteady: boolean): Worker {
    let worker = account.workers.find((each) => each.name === name);
    if (!worker) {
      // A new worker takes over the account's percentage. Its seed includes the account's name, so
      // workers of the same name in two accounts get seeds of their own.
      const alert = account.alertPercent === null ? null : { percent: account.alertPercent };
      worker = { name, seed: seedOf(`${account.name}.${name}`), settings: [], isSteady, alert };
      account.workers.push(worker);
    }
    // Appended, never overwritten: `hashrateAt` looks up the setting that held at a given moment,
    // and past figures must not change. A rate of 0 disconnects the worker.
    worker.settings.push({ from: this.exchange.clock.now(), rate });
    return worker;
  }

  alertSet(account: PoolAccount, workers: Worker[], alert: Alert): void {
    this.watching(account, () => {
      for (const worker of workers) worker.alert = alert;
    });
  }

  /** Makes a change, and from then on tells the owner of each worker that turns low or offline. */
  watching(account: PoolAccount, change: () => void): void {
    // Records the statuses before the change. Without this a worker new to `toldStatuses` that
    // turns low through the change would have no earlier status, and its owner would hear nothing.
    this.statusesTell(account);
    change();
    this.statusesTell(account);
    if (this.watched.has(account)) return;
    this.watched.add(account);
    // Each check reads the account's workers anew, so those that connect later are covered.
    this.exchange.scheduler.every(SLOT, () => this.statusesTell(account));
  }

  private statusesTell({ name, owner, workers }: PoolAccount): void {
    const { clock, product } = this.exchange;
    for (const worker of workers) {
      const [before, status] = [this.toldStatuses.get(worker), statusOf(worker, clock.now())];
      this.toldStatuses.set(worker, status);
      // A return to online is recorded silently, so that the next fall is told again. Low to
      // offline is told too, as is offline to low.
      if (!before || status === before || status === 'online') continue;
      const who = `${name}.${worker.name}`;
      product(Notices).send(owner, {
        kind: 'worker_alert',
        title: { en: 'Worker alert', uk: 'Сповіщення про воркер', zh: '矿机提醒' },
        text:
          status === 'low'
            ? {
                en: `${who} is below its alert limit.`,
                uk: `${who}: хешрейт нижчий за поріг сповіщення.`,
                zh: `${who} 的算力低于提醒阈值。`,
              }
            : { en: `${who} is offline.`, uk: `${who} не в мережі.`, zh: `${who} 已离线。` },
        route: `korvex://mining-pool/workers?accountName=${name}`,
      });
    }
  }

  blockFind(): Block {
    const { clock, scheduler } = this.exchange;
    const foundAt = clock.now();
    // One draw decides both height and amount: 0.5 puts the block 71 above the last one and gives
    // 0.03 + 3.125 = 3.155 BTC.
    const chance = noise(13, this.blocks.length);
    const height = (this.blocks.at(-1)?.height ?? 921_000) + 1 + Math.floor(chance * 140);
    const amount = new Decimal(Math.floor(chance * 6e6)).div(1e8).plus('3.125');
    const block: Block = { height, foundAt, amount: amount.toFixed(), status: 'pending' };
    this.blocks.push(block);
    // The scheme at this moment decides who shares in the block; a later change of scheme does not
    // alter these rewards.
    const shares = this.under('pplns').map((account) => ({
      account,
      rate: hashrateOfDay(account.workers, foundAt),
    }));
    // Miners from outside are part of the total, so accounts get only their own portion. With 3e9
    // here and 12e9 elsewhere, an amount of 3.155 leaves 0.631 BTC before the fee.
    const total = Decimal.sum(othersHashrate(foundAt), ...shares.map(({ rate }) => rate));
    for (const { account, rate } of shares)
      this.rewardAdd(account, amount.times(rate).div(total), block);
    // Longer than the period between blocks, so more than one block can be pending at a time.
    scheduler.after(CONFIRMATION_TIME, () => this.blockEnd(block, 'confirmed'));
    return block;
  }

  blockEnd(block: Block, status: 'confirmed' | 'orphaned'): void {
    // The first ending counts: if a block was orphaned early, its scheduled confirmation does
    // nothing.
    if (block.status !== 'pending') return;
    block.status = status;
    for (const account of this.accounts.values()) {
      // An account may have no reward here, because it joined later, has another scheme or earned
      // too little.
      const reward = account.rewards.findLast((each) => each.block === block);
      if (reward && status === 'confirmed') this.pay(account, reward);
      else if (reward) reward.status = 'canceled';
    }
  }

  private under(scheme: MiningPoolPayoutScheme): PoolAccount[] {
    return [...this.accounts.values()].filter((each) => each.scheme === scheme);
  }

  private dayPay(): void {
    for (const account of this.under('fpps')) {
      // One millisecond back, because the mean includes its end and would otherwise take in the
      // slot that has just begun. At midnight this covers the 288 slots of the day before.
      const mean = hashrateOfDay(account.workers, this.exchange.clock.now() - 1);
      // GH/s become TH/s first: 100,000 GH/s are 100 TH/s and earn 0.000052 BTC before the fee.
      const reward = this.rewardAdd(account, mean.div(TERA).times(FPPS_RATE), null);
      if (reward) this.pay(account, reward);
    }
  }

  private amountsOf(btc: Decimal): Reward['amounts'] {
    // At the rate of this moment: 0.001 BTC at 60,000 are worth 60 USDT, less 0.2 percent, so
    // 59.88.
    const worth = btc.times(this.exchange.markets.rate('BTC'));
    return { BTC: btc, USDT: cut(worth.minus(percentOf(worth, CURRENCY_FEES.USDT))) };
  }

  private rewardAdd(account: PoolAccount, gross: Decimal, block: Block | null): Reward | undefined {
    const { scheme, ticker } = account;
    const fee = percentOf(gross, SCHEME_FEES[scheme]);
    const btc = cut(gross.minus(fee));
    // Less than 0.00000001 BTC after the fee leaves no reward at all, so callers must expect
    // undefined.
    if (btc.isZero()) return undefined;
    const createdAt = this.exchange.clock.now();
    const reward: Reward = {
      kind: 'miningPoolReward',
      id: randomUUID(),
      createdAt,
      scheme,
      block,
      status: 'pending',
      ticker,
      amounts: this.amountsOf(btc),
      fee,
    };
    account.rewards.push(reward);
    return reward;
  }

  /** In the currency and to the place that the account names at this moment. */
  private pay({ address, owner, referral, ticker }: PoolAccount, reward: Reward): void {
    const { deposits, ledger } = this.exchange;
    // Changes the reward in place, so the account's list shows it as paid. USDT is worked out
    // again at today's rate, not that of the block.
    Object.assign(reward, {
      amounts: this.amountsOf(reward.amounts.BTC),
      status: 'successful',
      ticker,
    });
    // With an outside address the ledger is not touched, yet the reward counts as paid and the
    // referrer still gets a share.
    if (address === null) ledger.credit(owner, 'main', ticker, reward.amounts[ticker], reward);
    if (!referral) return;
    // A share of the pool's fee, not of the owner's reward: a fee of 0.00000104 BTC gives
    // 0.000000208.
    const amount = percentOf(reward.fee, REFERRAL_SHARE);
    const type = 'mining_pool_referral';
    const share = deposits.creditShare({ account: referral.referrer, ticker: 'BTC', amount, type });
    // Adds what was really credited, which need not equal `amount`, and nothing if there was no
    // credit.
    if (share) referral.earned = referral.earned.plus(share.amount);
  }
}
