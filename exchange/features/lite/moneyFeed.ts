import {
  LiteHistoryMoneyDetailsType as Details,
  LiteHistoryDirection as Direction,
  LiteHistoryMoneyKind as Kind,
  type LiteHistoryMoneyDetailsType,
  type LiteHistoryMoneyKind,
  LiteHistorySign as Sign,
  LiteHistoryMoneyStatus as Status,
} from '#/features/lite/history/core/liteHistoryEnums';
import type { LiteHistoryMoneyRecord } from '#/features/lite/history/core/liteHistoryMoney';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Wallet } from '../../engine/ledger';
import type { Deposit } from '../../engine/money/Deposits';
import type { Transfer } from '../../engine/money/Transfers';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { Bonuses } from '../bonuses';
import { Bots } from '../bots/Bots';
import { Codes } from '../codes';
import { type MainMovement, mainMovements, movementAmount } from '../history/moneyMovements';

type Described = Omit<LiteHistoryMoneyRecord, 'id' | 'ticker' | 'amount' | 'createdAt'>;

const IN = { direction: Direction.Received, sign: Sign.Plus };
const OUT = { direction: Direction.Sent, sign: Sign.Minus };
/** The money stays the user's. */
const MOVED = { direction: Direction.Transferred, sign: Sign.None };

const STATUSES = new Map<string, Status>([
  ['canceled', Status.Cancelled],
  ['partially', Status.Completed],
  ['success', Status.Completed],
  ['uncredited', Status.Uncredited],
]);

const DEPOSIT_KINDS = new Map<string | null, LiteHistoryMoneyKind>([
  ['affiliateReward', Kind.AffiliateReward],
  ['crypto_buy', Kind.BuyCrypto],
  ['p2p', Kind.P2pDeposit],
  ['quick_send', Kind.QuicksendIn],
  ['referralReward', Kind.ReferralReward],
  ['unhold', Kind.FromKxtBoost],
]);

const WITHDRAWAL_KINDS = new Map<string | null, LiteHistoryMoneyKind>([
  ['hold', Kind.ToKxtBoost],
  ['p2p', Kind.P2pWithdraw],
  ['quick_send', Kind.QuicksendOut],
]);

/** What a transfer is called by the other balance, when it leaves the main one and when it comes. */
const TRANSFER_KINDS: Partial<Record<Wallet, [LiteHistoryMoneyKind, LiteHistoryMoneyKind]>> = {
  bots: [Kind.ToBot, Kind.FromBot],
  margin: [Kind.ToCollateral, Kind.FromCollateral],
  spot: [Kind.ToSpot, Kind.FromSpot],
};

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : null);

function methodOf({ details, network }: Deposit | Withdrawal): Described['method'] {
  const label = textOf(details.method) ?? network?.name;
  return label ? { label, last4: textOf(details.card) } : undefined;
}

class LiteMoneyFeed {
  constructor(private readonly exchange: Exchange) {}

  /** The newest first. */
  of(account: Account): (LiteHistoryMoneyRecord & { movement: MainMovement })[] {
    return mainMovements(this.exchange, account).flatMap((movement) => {
      const described = this.describe(account, movement);
      if (!described) return [];
      const { createdAt, id, ticker } = movement;
      const amount = this.amountOf(account, movement).toFixed();
      return [{ id, ticker, amount, createdAt: secondsOf(createdAt), ...described, movement }];
    });
  }

  /** Nothing for what has a list of its own beside this one, or only in the pro history. */
  private describe(account: Account, movement: MainMovement): Described | undefined {
    const { id, list, money } = movement;
    if (money?.kind === 'transfer') return this.transfer(account, money);
    if (money) return this.outside(money);
    const details = (type: LiteHistoryMoneyDetailsType, of: string | null = id) => ({
      details: { id: of, type },
      status: Status.Completed,
    });
    if (list === 'code') return this.code(account, id);
    if (list === 'miningPool') {
      return { ...IN, kind: Kind.MiningPoolReward, ...details(Details.MiningPoolReward) };
    }
    if (list === 'bonus') {
      return { ...IN, kind: Kind.Other, subType: 'bonus', ...details(Details.Deposit, null) };
    }
    return undefined;
  }

  /** What a record has moved may have come back since. */
  private amountOf(account: Account, movement: MainMovement) {
    const { product } = this.exchange;
    const { id, list } = movement;
    if (list === 'code') return product(Codes).records.list((code) => code.id === id)[0]!.amount;
    if (list === 'bonus') return product(Bonuses).records.get(account, id).amount;
    return movementAmount(movement);
  }

  private code(account: Account, id: string): Described {
    const [code] = this.exchange.product(Codes).records.list((each) => each.id === id);
    const isOwn = code!.account === account;
    const type = isOwn ? Details.Withdraw : Details.Deposit;
    return {
      ...(isOwn ? OUT : IN),
      kind: isOwn ? Kind.CodeCreated : Kind.CodeActivated,
      // Its creator has taken the money back.
      status: code!.status === 'inactive' ? Status.Cancelled : Status.Completed,
      details: { id, type },
    };
  }

  private transfer(account: Account, transfer: Transfer): Described {
    const { from, id, product, to, toAccount } = transfer;
    const status = Status.Completed;
    const details = { id, type: Details.Transfer };
    if (transfer.account !== toAccount) {
      const isOut = transfer.account === account;
      const sign = isOut ? Sign.Minus : Sign.Plus;
      const kind = isOut ? Kind.ToSubAccount : Kind.FromSubAccount;
      return { direction: Direction.Transferred, sign, kind, status, details };
    }
    const place = from === 'main' ? 0 : 1;
    if (product?.kind === 'cognara') {
      const kind = [Kind.ToCognara, Kind.FromCognara][place]!;
      return { ...MOVED, kind, status, details: { id: String(product.id), type: Details.Cognara } };
    }
    const kind = TRANSFER_KINDS[from === 'main' ? to : from]?.[place] ?? Kind.Other;
    if (product?.kind !== 'bot') return { ...MOVED, kind, status, details };
    const bot = this.exchange.product(Bots).get(account, String(product.id));
    const ofBot = { id: bot.id, type: Details.Bot, botType: bot.type };
    return { ...MOVED, kind, status, details: ofBot };
  }

  private outside(money: Deposit | Withdrawal): Described | undefined {
    // Its owner has yet to confirm it, and may never do so: nothing was sent.
    if (money.kind === 'withdrawal' && money.status === 'unconfirmed') return undefined;
    const { id, ticker, type } = money;
    const isIn = money.kind === 'deposit';
    const status = STATUSES.get(money.status) ?? Status.Pending;
    const named = (isIn ? DEPOSIT_KINDS : WITHDRAWAL_KINDS).get(type);
    if (named === Kind.FromKxtBoost || named === Kind.ToKxtBoost) {
      return { ...MOVED, kind: named, status, details: { id: null, type: Details.KxtBoost } };
    }
    const common = {
      ...(isIn ? IN : OUT),
      status,
      details: { id, type: isIn ? Details.Deposit : Details.Withdraw },
    };
    if (named === Kind.QuicksendIn || named === Kind.QuicksendOut) {
      const nickname = textOf(money.details.counterpart) ?? '';
      return { ...common, kind: named, counterparty: { nickname } };
    }
    if (named) return { ...common, kind: named };
    if (type) return { ...common, kind: Kind.Other, subType: type };
    if (this.exchange.currencies.find((each) => each.ticker === ticker)?.kind === 'fiat') {
      const kind = isIn ? Kind.FiatDeposit : Kind.FiatWithdraw;
      return { ...common, kind, method: methodOf(money) };
    }
    return { ...common, kind: isIn ? Kind.CryptoDeposit : Kind.CryptoWithdraw };
  }
}

export function liteMoneyFeedRoutes({ get }: Routes, exchange: Exchange) {
  const feed = exchange.product(LiteMoneyFeed);

  get('/v2/history/lite/money', (call) => {
    const isAsked = historyFilter(call);
    const { direction } = call.query;
    const rows = feed
      .of(call.account)
      .filter((row) => isAsked(row.movement) && (!direction || row.direction === direction));
    const { data, pagination } = pageMake(call, rows);
    return { data: data.map(({ movement: _, ...record }) => record), pagination };
  });
}
