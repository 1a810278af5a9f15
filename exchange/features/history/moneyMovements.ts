import type { HistorySubTab } from '#/features/history/core/historyTabs';
import {
  type HistoryTransactionDirection,
  HistoryTransactionSubType,
  HistoryTransactionType,
} from '#/features/history/money/core/historyMoneyEnums';
import type { Account } from '../../engine/accounts';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Deposit } from '../../engine/money/Deposits';
import type { Transfer } from '../../engine/money/Transfers';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';

/** Which list has the records of each kind that the ledger names for a main balance. */
const LISTS = new Map<string, HistorySubTab>([
  ['autoInvest', 'autoInvest'],
  ['bonus', 'bonus'],
  ['bundle', 'bundles'],
  ['code', 'code'],
  ['convert', 'convert'],
  ['deposit', 'deposit'],
  ['earn-fixed', 'investment'],
  ['earn-flex', 'flexEarn'],
  ['launchpad', 'launchpad'],
  ['miningPoolReward', 'miningPool'],
  ['transfer', 'transfer'],
  ['withdrawal', 'withdraw'],
]);

/** What one record has done to one currency of a main balance. */
export type MainMovement = {
  /** The list that has the record, and the id under which its details are found. */
  list: HistorySubTab;
  id: string;
  ticker: string;
  /** Gained, or lost when below zero; zero while nothing has moved, or when all came back. */
  change: Decimal;
  /** Milliseconds since 1970: when the record was made. */
  createdAt: number;
  /** Tells more of money that came, left or changed its balance. */
  money?: Deposit | Withdrawal | Transfer;
};

/**
 * Every movement of an account's main balance, the newest first: each change that the ledger has
 * written, once, and the deposits and withdrawals that have moved nothing yet, or never will.
 */
export function mainMovements(exchange: Exchange, account: Account): MainMovement[] {
  const { deposits, ledger, transfers, withdrawals } = exchange;
  const movements = new Map<string, MainMovement>();
  const add = (kind: string, draft: Omit<MainMovement, 'list'>) => {
    const key = `${kind}/${draft.id}/${draft.ticker}`;
    const known = movements.get(key);
    if (known) known.change = known.change.plus(draft.change);
    else {
      const list = LISTS.get(kind) ?? fail(500, `The history has no list for "${kind}"`);
      movements.set(key, { ...draft, list });
    }
  };

  const none = new Decimal(0);
  for (const money of [...deposits.of(account), ...withdrawals.of(account)]) {
    const { createdAt, id, kind, ticker } = money;
    add(kind, { id, ticker, change: none, createdAt, money });
  }
  for (const money of transfers.of(account)) {
    const { createdAt, from, id, kind, ticker, to } = money;
    const isMain =
      (money.account === account && from === 'main') ||
      (money.toAccount === account && to === 'main');
    if (isMain) add(kind, { id, ticker, change: none, createdAt, money });
  }
  for (const { at, change, record, ticker, wallet } of ledger.entries(account)) {
    if (wallet !== 'main') continue;
    const id = String(record.id);
    add(record.kind, { id, ticker, change: change.available, createdAt: at });
  }
  return [...movements.values()].sort((a, b) => b.createdAt - a.createdAt);
}

const TYPES = new Map<string | undefined, HistoryTransactionType>(
  Object.values(HistoryTransactionType).map((type) => [type, type]),
);

function typeOf({ list, money }: MainMovement): HistoryTransactionType {
  if (list === 'investment' || list === 'flexEarn') return HistoryTransactionType.Investment;
  const product = money?.kind !== 'transfer' && money?.type;
  return TYPES.get(product || list) ?? HistoryTransactionType.Unknown;
}

const SUB_TYPES = new Map<string, HistoryTransactionSubType>([
  ['investment', HistoryTransactionSubType.FixedSmartInvest],
  ['flexEarn', HistoryTransactionSubType.FlexSmartInvest],
  ['quick_send', HistoryTransactionSubType.QuickSend],
]);

function directionOf({ change, list }: MainMovement): HistoryTransactionDirection {
  const isLoss = change.isZero() ? list === 'withdraw' : change.lt(0);
  return isLoss ? 'withdraw' : 'deposit';
}

/** What has moved, or was to move. */
export function movementAmount({ change, money }: MainMovement): Decimal {
  return change.isZero() && money ? money.amount : change.abs();
}

export function historyTransactionsRoutes({ get }: Routes, exchange: Exchange) {
  get('/v2/history/transactions', (call) => {
    const { data, pagination } = pageMake(call, mainMovements(exchange, call.account));
    return {
      data: data.map((movement) => {
        const { createdAt, id, list, money, ticker } = movement;
        const type = typeOf(movement);
        return {
          id,
          type,
          subType: SUB_TYPES.get(list) ?? SUB_TYPES.get(type),
          direction: directionOf(movement),
          status: money && money.kind !== 'transfer' ? money.status : 'success',
          ticker,
          amount: movementAmount(movement).toFixed(),
          confirmations: (money?.kind === 'deposit' && money.confirmations) || undefined,
          createdAt: secondsOf(createdAt),
        };
      }),
      pagination,
    };
  });
}
