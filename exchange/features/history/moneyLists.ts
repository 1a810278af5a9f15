/*
 * Turns an account's deposits, withdrawals, transfers, codes and bonuses into the records that the
 * history shows. Each list first narrows the account's items by its own fields, such as status or
 * direction, and then hands them to `listAnswer`, which searches, sorts and pages them and makes
 * records of the rows on the page. The engine's milliseconds become seconds and its decimals
 * become texts on the way out. `historyMoneyRoutes` builds the lists once, but each call reads the
 * exchange's state anew.
 */
import type { HistoryBonus } from '#/features/history/money/core/historyBonuses';
import type { HistoryDeposit } from '#/features/history/money/core/historyDeposits';
import { HistoryBonusStatus } from '#/features/history/money/core/historyMoneyEnums';
import type {
  HistoryMovement,
  HistoryMovementDetails,
} from '#/features/history/money/core/historyMovements';
import type { HistoryTransfer } from '#/features/history/money/core/historyTransfers';
import type { HistoryWithdraw } from '#/features/history/money/core/historyWithdrawals';
import { secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Deposit } from '../../engine/money/Deposits';
import type { Transfer } from '../../engine/money/Transfers';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import type { Call, Routes } from '../../server/routes';
import { type Bonus, Bonuses } from '../bonuses';
import { type Code, Codes, codeDate, codeRecord } from '../codes';
import { listAnswer } from './listAnswer';
import { DepositRefunds } from './moneyRefunds';

/**
 * Null and undefined both become undefined, while 0 is kept as '0'.
 */
const textOf = (value: unknown) =>
  value === undefined || value === null ? undefined : String(value);

/** Where only a part of the money went through, so did its price. */
function fiatAmountOf({ amount, details, requestedAmount }: Deposit | Withdrawal) {
  const price = textOf(details.fiatAmount);
  if (!price || !requestedAmount) return price;
  // If 150 of 200 requested went through at a price of 180, this gives 150 / 200 * 180 = '135'.
  // Without a requested amount the price is told whole.
  return amount.div(requestedAmount).times(price).toDecimalPlaces(2).toFixed();
}

/** Only what the history shows: a product may keep more than its user is to see. */
function detailsRecord(item: Deposit | Withdrawal): HistoryMovementDetails {
  const { details } = item;
  const { fiatFee, fiatTicker, invoiceTtl } = details;
  return {
    invoiceTtl: typeof invoiceTtl === 'number' ? invoiceTtl : undefined,
    counterpart: textOf(details.counterpart),
    message: textOf(details.message),
    merchant: textOf(details.merchant ?? details.brand ?? details.payee),
    cardTransactionId: textOf(details.transactionId),
    fiatAmount: fiatAmountOf(item),
    // A deposit of that money itself has it as its own fee.
    fiatFee: Number(fiatFee) > 0 && fiatTicker !== item.ticker ? textOf(fiatFee) : undefined,
    fiatTicker: textOf(fiatTicker),
  };
}

/**
 * The fields that deposits and withdrawals share; `direction` is left for the caller to add.
 * `toFixed` without an argument keeps all decimals and avoids exponents.
 */
function movementRecord(item: Deposit | Withdrawal): Omit<HistoryMovement, 'direction'> {
  const { address, amount, createdAt, fee, id, memo, network, ticker, transactionHash } = item;
  return {
    id,
    ticker,
    amount: amount.toFixed(),
    fee: fee.toFixed(),
    requestedAmount: item.requestedAmount?.toFixed(),
    createdAt: secondsOf(createdAt),
    network: network?.code,
    address: address ?? undefined,
    memo: memo ?? undefined,
    transactionHash: transactionHash ?? undefined,
    additionalData: detailsRecord(item),
  };
}

function withdrawRecord(withdrawal: Withdrawal): HistoryWithdraw {
  const { status, type } = withdrawal;
  return {
    ...movementRecord(withdrawal),
    direction: 'withdraw',
    status,
    type: (type as HistoryWithdraw['type']) ?? undefined,
  };
}

/**
 * Within one account the direction is made of the two wallets, such as `main_to_bots`. Between
 * accounts it depends on the receiver: one that has a `mainAccountExternalId` is a sub-account, so
 * the money came from the main one.
 */
function directionOf({ account, from, to, toAccount }: Transfer): HistoryTransfer['direction'] {
  if (account === toAccount) return `${from}_to_${to}` as HistoryTransfer['direction'];
  return toAccount.mainAccountExternalId ? 'main_to_sub_account' : 'sub_account_to_main';
}

function transferRecord(transfer: Transfer): HistoryTransfer {
  const { amount, createdAt, id, ticker } = transfer;
  const date = secondsOf(createdAt);
  return { id, amount: amount.toFixed(), ticker, date, direction: directionOf(transfer) };
}

/**
 * Active needs both something left and time left; at the very moment of `expiresAt` a bonus is
 * already inactive.
 */
function bonusStatusOf({ expiresAt, left }: Bonus, now: number): HistoryBonusStatus {
  return left.gt(0) && expiresAt > now ? HistoryBonusStatus.Active : HistoryBonusStatus.Inactive;
}

/**
 * Makes a movement findable by a part of its address or hash, besides its whole id.
 */
const movementPast = (item: Deposit | Withdrawal) => ({
  ...item,
  texts: [item.address, item.transactionHash],
});

/** The history's own lists of money; reports read them too. */
function moneyLists(exchange: Exchange) {
  const { clock, deposits, product, transfers, withdrawals } = exchange;
  type Asked = Pick<Call, 'account' | 'query'>;
  // Without a status in the query every item passes.
  const ofStatus =
    ({ status }: Call['query']) =>
    (item: { status: string }) =>
      !status || item.status === status;
  const depositRecord = (deposit: Deposit): HistoryDeposit => ({
    ...movementRecord(deposit),
    direction: 'deposit',
    status: deposit.status,
    type: (deposit.type as HistoryDeposit['type']) ?? undefined,
    confirmations: deposit.confirmations ?? undefined,
    refund: product(DepositRefunds).record(deposit),
  });

  return {
    // The status is applied before `listAnswer` looks for an id, so a deposit asked for by its id
    // isn't found under another status. The query's range and ticker, in contrast, don't hide a
    // record asked for by its id.
    deposits: ({ account, query }: Asked) =>
      listAnswer({ query }, deposits.of(account).filter(ofStatus(query)), {
        past: movementPast,
        record: depositRecord,
      }),
    withdrawals: ({ account, query }: Asked) =>
      listAnswer({ query }, withdrawals.of(account).filter(ofStatus(query)), {
        past: movementPast,
        record: withdrawRecord,
      }),
    transfers: ({ account, query }: Asked) => {
      const { direction } = query;
      // Compares with the same derived direction that the record shows, as a transfer doesn't
      // store one.
      const isAsked = (transfer: Transfer) => !direction || directionOf(transfer) === direction;
      return listAnswer({ query }, transfers.of(account).filter(isAsked), {
        past: (transfer) => transfer,
        record: transferRecord,
      });
    },
    codes: ({ account, query }: Asked) => {
      const { source } = query;
      const isAsked = (code: Code) => ofStatus(query)(code) && (!source || code.source === source);
      return listAnswer({ query }, product(Codes).of(account).filter(isAsked), {
        // `createdAt` has to follow the spread, to replace the code's own: sorting and the date
        // range then go by the time that `codeDate` gives for this account.
        past: (code) => ({
          ...code,
          createdAt: codeDate(code, account),
          texts: [code.text, code.id],
        }),
        record: (code) => {
          const record = codeRecord(code, account);
          // Only active codes are cut, to ten characters and an ellipsis. The search still works
          // on the whole text, since `past` takes it from the code and not from this record.
          const isHidden = query.isMasked && record.status === 'active';
          return isHidden ? { ...record, code: `${record.code.slice(0, 10)}…` } : record;
        },
      });
    },
    bonuses: ({ account, query }: Asked) => {
      const { status } = query;
      // One moment serves the filter and the records, so a bonus that expires meanwhile can't be
      // listed as active and shown as inactive.
      const now = clock.now();
      const isAsked = (bonus: Bonus) => !status || String(bonusStatusOf(bonus, now)) === status;
      return listAnswer({ query }, product(Bonuses).records.of(account).filter(isAsked), {
        // There are no `texts` here, so a `value` finds a bonus by its whole id only.
        past: (bonus) => bonus,
        record: (bonus): HistoryBonus => ({
          id: bonus.id,
          ticker: bonus.ticker,
          amount: bonus.amount.toFixed(),
          left: bonus.left.toFixed(),
          status: bonusStatusOf(bonus, now),
          createdAt: secondsOf(bonus.createdAt),
          expiresAt: secondsOf(bonus.expiresAt),
        }),
      });
    },
  };
}

export function historyMoneyRoutes({ get }: Routes, exchange: Exchange) {
  const lists = moneyLists(exchange);
  get('/v2/history/deposits', lists.deposits);
  get('/v2/history/withdrawals', lists.withdrawals);
  get('/v2/history/transfers', lists.transfers);
  get('/v2/history/codes', lists.codes);
  get('/v2/history/bonus-transactions', lists.bonuses);
  get('/v2/activities/bonuses/campaigns/active', ({ account }) => ({
    data: exchange
      .product(Bonuses)
      .active(account)
      .map(({ id }) => ({ id })),
  }));
}
