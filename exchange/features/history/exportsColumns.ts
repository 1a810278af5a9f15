// What a spreadsheet of each list holds: the facts that the app shows, in its words and units.

import type { HistoryBorrow } from '#/features/borrow/core/historyBorrow';
import type { BundleTransaction } from '#/features/bundles/core/api/bundlePlans';
import type { ConvertHistoryItem } from '#/features/convert/core/api/conversions';
import type { EarnFixedHistoryRecord } from '#/features/earn/core/api/earnFixedHistory';
import type { EarnFlexInvestment } from '#/features/earn/core/api/earnFlexInvestments';
import type { HistoryCode } from '#/features/history/money/core/historyCodes';
import type { HistoryDeposit } from '#/features/history/money/core/historyDeposits';
import type { HistoryMovement } from '#/features/history/money/core/historyMovements';
import type { HistoryTransfer } from '#/features/history/money/core/historyTransfers';
import type { HistoryWithdraw } from '#/features/history/money/core/historyWithdrawals';
import type { HistoryLaunchpad } from '#/features/history/pool/core/historyLaunchpad';
import type { HistoryMiningPoolReward } from '#/features/history/pool/core/historyMiningPool';
import type { HistoryAutoInvest } from '#/features/history/products/core/historyAutoInvest';
import type { HistoryDeal, HistoryOrder } from '#/features/history/trading/core/historyOrders';
import type {
  HistoryFunding,
  HistoryPosition,
} from '#/features/history/trading/core/historyPositions';
import { HistoryOrderStatus } from '#/features/history/trading/core/historyTradingEnums';
import { Side } from '#/features/trade/core/Side';
import { textsRead } from '../../../scripts/texts';
import { DAY, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';

/** Amounts stay texts: a spreadsheet's numbers would lose their last digits. */
export type Cell = Date | string | number | null | undefined;
/** Its title is one of the app's texts, by its key. */
export type Column<Row> = [title: string, cell: (row: Row) => Cell];

/**
 * Filled by the first call of `word` and kept as long as the module lives, so texts that change
 * later aren't picked up.
 */
let texts: Map<string, string> | undefined;

/**
 * An unknown key comes back as it is: a missing text shows its key in the sheet and doesn't stop
 * the export. Placeholders such as `{ticker}` or `{count}` stay in the text, and the caller has to
 * fill them.
 */
export function word(key: string): string {
  texts ??= textsRead().texts;
  return texts.get(key) ?? key;
}

/**
 * Zero counts as no time, like null and undefined, and leaves the cell empty. The result has to be
 * a Date and not a text: by that `exportWorkbook` knows which cells to move to the reader's zone
 * and which titles to give the zone's name.
 */
const date = (seconds: number | null | undefined) => (seconds ? new Date(seconds * 1000) : null);
/**
 * Takes a ratio, not a percentage: '0.0525' gives '5.25%'. `decimals` is the most that is shown,
 * as zeros at the end fall away: 0.05 gives '5%'.
 */
const percent = (ratio: Decimal | string, decimals = 2) =>
  `${new Decimal(ratio).times(100).toDecimalPlaces(decimals).toFixed()}%`;
/**
 * The order matters: 'BTC_PERP' has to lose its underscore to the first replacement, or the second
 * would make it 'BTC/PERP'. A market such as 'ETH_BTC' passes the first unchanged and becomes
 * 'ETH/BTC'.
 */
const marketName = (name: string) => name.replace('_PERP', ' PERP').replace('_', '/');
/**
 * The second half of a perpetual market's name is no currency, so its money is set to USDT. For
 * others it is the part after the underscore: 'ETH_BTC' gives 'BTC'.
 */
const moneyOf = (market: string) => (market.endsWith('_PERP') ? 'USDT' : market.split('_')[1]);
/**
 * Works for both kinds of market, as the first part is the asset in each: 'BTC_USDT' and
 * 'BTC_PERP' both give 'BTC'.
 */
const stockOf = (market: string) => market.split('_')[0];
/**
 * The number serves only the comparison; the cell gets the text itself, with all its digits. Zero
 * and less give an empty cell.
 */
const positive = (amount: string) => (Number(amount) > 0 ? amount : null);
/**
 * Without an amount or a ticker there is no text at all, so a cell can't hold a lone number or a
 * lone currency. An amount of '0' is a text that isn't empty, and so is kept: '0 USDT'.
 */
const of = (amount: string | undefined, ticker: string | undefined) =>
  amount && ticker && `${amount} ${ticker}`;
/**
 * Orders and positions have separate keys for the same two sides, so `positionSide` can't stand in
 * for this one. Whatever isn't `Side.Buy` reads as a sale.
 */
const orderSide = (side: Side) =>
  word(`trade.openOrders.field.side.${side === Side.Buy ? 'buy' : 'sell'}`);
const positionSide = (side: Side) =>
  word(`trade.openPositions.chip.side.${side === Side.Buy ? 'buy' : 'sell'}`);

/**
 * Titles aren't unique within a list: a conversion has this one twice, for what was given and for
 * what was received. Columns are therefore told apart by their place, and each currency has to
 * stand right after the amount that it belongs to.
 */
const CURRENCY = 'filter.rows.currency';
const DATE = 'history.type.date';
const ID = 'history.record.id';
const STATUS = 'filters.rows.status';

/** `arrived` names what the fee has left. */
const movement = (arrived: string): Column<HistoryMovement & { status: string }>[] => [
  ['history.order.amount', ({ amount }) => amount],
  [CURRENCY, ({ ticker }) => ticker],
  ['history.movement.fee', ({ fee }) => positive(fee)],
  [arrived, ({ amount, fee }) => positive(fee) && new Decimal(amount).minus(fee).toFixed()],
  ['history.partial.requested', ({ requestedAmount }) => requestedAmount],
  ['history.movement.message', ({ additionalData }) => additionalData?.message],
  ['history.network', ({ network }) => network],
  ['history.movement.address', ({ address }) => address],
  ['history.movement.memo', ({ memo }) => memo],
  ['history.movement.hash', ({ transactionHash }) => transactionHash],
  [ID, ({ id }) => id],
];

/**
 * A counterpart goes before a merchant where a movement has both.
 */
const partnerOf = ({ additionalData }: HistoryMovement) =>
  additionalData?.counterpart ?? additionalData?.merchant;
/**
 * The default `{}` lets a movement without `additionalData` be taken apart; both fields are then
 * undefined, and `of` leaves the cell empty.
 */
const priceOf = ({ additionalData: { fiatAmount, fiatTicker } = {} }: HistoryMovement) =>
  of(fiatAmount, fiatTicker);

/**
 * `movement` adds the columns shared with withdrawals, with its own title for what has arrived.
 * That cell is filled only where there was a fee: an amount of 100 with a fee of 1 gives 99, while
 * without a fee both cells stay empty and the amount says it all.
 */
const deposit: Column<HistoryDeposit>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  [
    'history.type.title',
    ({ type }) => word(type ? `history.deposit.type.value.${type}` : 'history.deposit.type.plain'),
  ],
  [STATUS, ({ status }) => word(`history.status.${status}`)],
  ['history.movement.from', partnerOf],
  ['history.movement.fiatPaid', priceOf],
  [
    'history.movement.fiatFee',
    ({ additionalData: { fiatFee, fiatTicker } = {} }) => of(fiatFee, fiatTicker),
  ],
  ...movement('history.movement.credited'),
];

/**
 * The amount is all that left the balance, fee included, so what was received is the amount less
 * the fee. The partner column here tells who got the money, though `partnerOf` reads it from the
 * same fields as for a deposit.
 */
const withdrawal: Column<HistoryWithdraw>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  [
    'history.type.title',
    ({ type }) => word(type ? `history.withdraw.${type}.title` : 'history.withdraw.plain'),
  ],
  [STATUS, ({ status }) => word(`history.status.${status}`)],
  ['history.movement.to', partnerOf],
  ['history.movement.fiatReceived', priceOf],
  ...movement('history.movement.received'),
];

/**
 * The row isn't taken apart for its date: a parameter named `date` would hide the helper of that
 * name, and the call would fail.
 */
const transfer: Column<HistoryTransfer>[] = [
  [DATE, (row) => date(row.date)],
  ['history.direction', ({ direction }) => word(`history.transfer.${direction}`)],
  ['history.transferDetails.amount', ({ amount }) => amount],
  [CURRENCY, ({ ticker }) => ticker],
  [ID, ({ id }) => id],
];

/**
 * The code is written just as the row holds it. `moneyLists` shortens active ones only when the
 * query asks for masking, so whoever gathers the rows decides whether the sheet has them whole.
 */
const code: Column<HistoryCode>[] = [
  [DATE, (row) => date(row.date)],
  [STATUS, ({ status }) => word(`history.status.${status}`)],
  ['history.codeDetails.amount', ({ amount }) => amount],
  [CURRENCY, ({ ticker }) => ticker],
  ['screen.historyDetails.code.title', (row) => row.code],
  ['codes.description', ({ description }) => description],
  ['history.source.title', ({ source }) => word(`history.source.${source}`)],
  [ID, ({ id }) => id],
];

/**
 * The rate is the price of one unit given, counted in the currency received: giving BTC for USDT
 * at 60000 reads '1 BTC = 60000 USDT'.
 */
const convert: Column<ConvertHistoryItem>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  ['history.convert.gave', ({ giveAmount }) => giveAmount],
  [CURRENCY, ({ giveTicker }) => giveTicker],
  ['history.convert.received', ({ receiveAmount }) => receiveAmount],
  [CURRENCY, ({ receiveTicker }) => receiveTicker],
  [
    'history.convert.rate',
    ({ giveTicker, rate, receiveTicker }) => `1 ${giveTicker} = ${rate} ${receiveTicker}`,
  ],
  [ID, ({ id }) => id],
];

/**
 * Each status that an order in the history can have needs an entry: without one `word` would get
 * undefined and the cell would stay empty.
 */
const ORDER_STATUSES = {
  [HistoryOrderStatus.Filled]: 'filter.row.orderFilled',
  [HistoryOrderStatus.PartlyFilled]: 'filter.row.orderPartlyFilled',
  [HistoryOrderStatus.Canceled]: 'filter.row.orderCanceled',
};

/**
 * An order is placed either for an amount of the asset or, where `amount` is null, for a sum of
 * money. On 'BTC_USDT' an amount of '0.5' gives '0.5 BTC', and a null amount with a total of '100'
 * gives '100 USDT'. Prices of zero, such as a limit price that an order doesn't have, become empty
 * cells.
 */
const orders: Column<HistoryOrder>[] = [
  ['history.order.placed', ({ createdAt }) => date(createdAt)],
  ['history.order.finished', ({ finishedAt }) => date(finishedAt)],
  ['history.market', ({ market }) => marketName(market)],
  ['history.order.side', ({ side }) => orderSide(side)],
  ['history.type.title', ({ type }) => word(`global.orderType.${type}`)],
  [STATUS, ({ status }) => word(ORDER_STATUSES[status])],
  [
    'history.order.ordered',
    ({ amount, market, total }) =>
      amount === null ? of(total ?? undefined, moneyOf(market)) : of(amount, stockOf(market)),
  ],
  ['history.order.limitPrice', ({ price }) => positive(price)],
  ['history.order.triggerPrice', ({ activationPrice }) => positive(activationPrice)],
  ['history.order.filled', ({ filledAmount }) => filledAmount],
  ['history.order.total', ({ filledTotal, market }) => of(filledTotal, moneyOf(market))],
  ['history.order.fee', ({ fee, feeTicker }) => of(fee, feeTicker)],
  [ID, ({ id }) => id],
];

/**
 * A deal has an id of its own and that of its order, so several rows can share one `orderId`; it
 * matches the id column of `orders`.
 */
const deals: Column<HistoryDeal>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  ['history.market', ({ market }) => marketName(market)],
  ['history.order.side', ({ side }) => orderSide(side)],
  ['history.order.price', ({ price }) => price],
  ['history.order.amount', ({ amount }) => amount],
  ['history.order.total', ({ total }) => total],
  ['history.order.fee', ({ fee, feeTicker }) => of(fee, feeTicker)],
  ['history.deal.role', ({ isMaker }) => word(`history.deal.${isMaker ? 'maker' : 'taker'}`)],
  ['history.deal.order', ({ orderId }) => orderId],
  [ID, ({ id }) => id],
];

/**
 * Funding isn't a field of a position but what remains of the result once profit and fee are
 * accounted for, as result = profit - fee + funding. With a profit of 100, a fee of 5 and a result
 * of 92 it is 92 + 5 - 100 = -3, so 3 were paid. If the meaning or sign of one of the three
 * changes, this column changes too.
 */
const positions: Column<HistoryPosition>[] = [
  ['history.position.openDate', ({ createTime }) => date(createTime)],
  ['history.position.closeDate', ({ closeTime }) => date(closeTime)],
  ['history.market', ({ market }) => marketName(market)],
  ['history.order.side', ({ side }) => positionSide(side)],
  [STATUS, ({ status }) => word(`history.position.status.${status}`)],
  ['history.position.size', ({ amount }) => amount],
  ['history.position.entryPrice', ({ basePrice }) => basePrice],
  ['history.position.exitPrice', ({ price }) => price],
  ['history.position.profit', ({ profit }) => profit],
  ['history.position.fees', ({ fee }) => fee],
  [
    'history.position.funding',
    ({ fee, profit, result }) => new Decimal(result).plus(fee).minus(profit).toFixed(),
  ],
  ['history.position.result', ({ result }) => result],
  [CURRENCY, ({ market }) => moneyOf(market)],
  [ID, ({ id }) => id],
];

/**
 * Funding rates are small, so they get four decimals: 0.000125 shows as '0.0125%', where two would
 * lose its last digits. The id is that of the position, and repeats for each funding of it.
 */
const funding: Column<HistoryFunding>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  ['history.market', ({ market }) => marketName(market)],
  ['history.order.side', ({ side }) => positionSide(side)],
  ['history.funding.value', ({ value }) => value],
  ['history.fundingRate', ({ rate }) => percent(rate, 4)],
  ['history.funding.amount', ({ amount }) => amount],
  [CURRENCY, ({ ticker }) => ticker],
  [ID, ({ positionId }) => positionId],
];

/**
 * `reason` leaves its cell empty where nothing went wrong. The text of a failure may name the
 * currency that was to be given, which is why `{ticker}` is filled from `giveCurrency`.
 */
const autoInvest: Column<HistoryAutoInvest>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  [STATUS, ({ status }) => word(`history.autoInvest.status.${status}`)],
  ['autoInvest.history.row.paid', ({ giveAmount }) => giveAmount],
  [CURRENCY, ({ giveCurrency }) => giveCurrency],
  ['autoInvest.history.row.bought', ({ receiveAmount }) => receiveAmount],
  [CURRENCY, ({ receiveCurrency }) => receiveCurrency],
  ['autoInvest.history.row.price', ({ rate }) => rate],
  [
    'autoInvest.history.row.reason',
    ({ giveCurrency, reason }) =>
      reason && word(`autoInvest.history.failure.${reason}`).replace('{ticker}', giveCurrency),
  ],
  ['history.autoInvest.interval', ({ interval }) => word(`autoInvest.interval.modal.${interval}`)],
  [ID, ({ id }) => id],
];

/**
 * One payment can buy several assets, so they share a cell, each with its own currency: '0.01 BTC,
 * 0.2 ETH'. That is why no currency column follows it.
 */
const bundles: Column<BundleTransaction>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  [STATUS, ({ status }) => word(`history.bundles.status.${status}`)],
  ['autoInvest.history.row.paid', ({ amount }) => amount],
  [CURRENCY, ({ quoteCurrency }) => quoteCurrency],
  [
    'autoInvest.history.row.bought',
    ({ assets }) => assets.map(({ amount, currency }) => `${amount} ${currency}`).join(', '),
  ],
  [ID, ({ id }) => id],
];

/**
 * A loan without a `finishedAt` gets an empty cell there, through `date`. One currency column
 * serves both the amount and the funding paid.
 */
const borrow: Column<HistoryBorrow>[] = [
  ['history.borrow.createdAt', ({ createdAt }) => date(createdAt)],
  ['history.borrow.finishedAt', ({ finishedAt }) => date(finishedAt)],
  [STATUS, ({ status }) => word(`history.borrowStatus.${status}.title`)],
  ['history.borrow.amount', ({ amount }) => amount],
  ['history.borrow.paidFunding', ({ paidFunding }) => paidFunding],
  [CURRENCY, ({ ticker }) => ticker],
  [ID, ({ id }) => id],
];

/** A term is given in minutes. */
function termText(minutes: number): string {
  // Only whole days are told as days: 10080 minutes become 7 days, while 90 or 2000 stay minutes.
  const isDays = (minutes * MINUTE) % DAY === 0;
  const count = isDays ? (minutes * MINUTE) / DAY : minutes;
  // The key's ending picks the singular or the plural: 1440 minutes look up
  // `global.duration.days_one`, and 10080 look up `global.duration.days_other`.
  const key = `global.duration.${isDays ? 'days' : 'minutes'}_${count === 1 ? 'one' : 'other'}`;
  return word(key).replace('{count}', String(count));
}

/** The yearly rate of all the interest that the plan was opened for, which was cut to decimals. */
function aprOf({ bonus, openedAmount, plan }: EarnFixedHistoryRecord): string {
  // The bonus as a share of the deposit, 0 without one. `openedAmount` divides here, so it has to
  // be above zero.
  const extra = new Decimal(bonus?.amount ?? 0).div(openedAmount);
  // The term as a part of a year of 365 days: 105120 minutes are 73 days, or 0.2.
  const years = (plan.interval * MINUTE) / (365 * DAY);
  // `interestRate` is a percentage for the whole term, hence the division by 100 before the bonus
  // is added. With 1% for 73 days and a bonus of 5 on 1000 this is (0.01 + 0.005) / 0.2 = 0.075,
  // shown as '7.5%'. Interest isn't compounded.
  const rate = new Decimal(plan.interestRate).div(100).plus(extra).div(years);
  // Rounding up to six decimals first takes back what the cutting lost: 0.0749999 becomes 0.075,
  // and so '7.5%'.
  return percent(rate.toDecimalPlaces(6, Decimal.ROUND_HALF_UP));
}

/**
 * A plan that has a result shows it in place of its status, so both need texts under
 * `history.earnFixed.status`.
 */
const investment: Column<EarnFixedHistoryRecord>[] = [
  ['earn.v2.activePlan.opened', ({ openedDate }) => date(openedDate)],
  ['history.earnFixed.closedDate', ({ closedDate }) => date(closedDate)],
  [STATUS, ({ result, status }) => word(`history.earnFixed.status.${result ?? status}`)],
  ['earn.v2.activePlan.depositAmount', ({ openedAmount }) => openedAmount],
  ['history.earnFixed.totalEarn', ({ interestAmount }) => interestAmount],
  [CURRENCY, ({ ticker }) => ticker],
  ['earn.v2.activePlan.apr', aprOf],
  ['earn.v2.activePlan.term', ({ plan }) => termText(plan.interval)],
  [ID, ({ id }) => id],
];

/**
 * `maxRate` is already a yearly ratio, unlike the `interestRate` of a fixed plan, so `percent`
 * takes it directly: '0.05' gives '5%'. A missing rate leaves the cell empty.
 */
const flexEarn: Column<EarnFlexInvestment>[] = [
  ['earn.v2.activePlan.opened', ({ openedAt }) => date(openedAt)],
  ['history.earnFixed.closedDate', ({ closedAt }) => date(closedAt)],
  [STATUS, ({ status }) => word(`history.earn.v2.investmentStatus.${status}`)],
  ['earn.v2.activePlan.depositAmount', ({ investedAmount }) => investedAmount],
  ['earn.v2.activePlan.earned', ({ earned }) => earned],
  ['earn.flex.accrued', ({ accrued }) => accrued],
  [CURRENCY, ({ ticker }) => ticker],
  ['earn.v2.activePlan.apr', ({ maxRate }) => maxRate && percent(maxRate)],
  [ID, ({ id }) => id],
];

/**
 * The row's `ticker` names the launched token and goes into the title only. The amounts are in
 * USDT, so the currency is fixed and not read from the row.
 */
const launchpad: Column<HistoryLaunchpad>[] = [
  [DATE, ({ createdAt }) => date(createdAt)],
  [
    'history.type.title',
    ({ ticker }) => word('history.launchpad.title').replace('{ticker}', ticker),
  ],
  [STATUS, ({ status }) => word(`history.status.${status}`)],
  ['history.launchpad.amount', ({ amount }) => amount],
  ['history.launchpad.returned', ({ returnAmount }) => returnAmount],
  [CURRENCY, () => 'USDT'],
  [ID, ({ id }) => id],
];

/**
 * The rows need an `accountName` on their reward, which the type of the history's record is
 * widened by: whoever gathers them has to add it. Date, status and id come from the reward, amount
 * and currency from the transaction that paid it.
 */
const miningPool: Column<HistoryMiningPoolReward & { reward: { accountName: string } }>[] = [
  [DATE, ({ reward }) => date(reward.createdAt)],
  [
    'history.type.title',
    ({ reward: { block, rewardSchema } }) => {
      // A reward that belongs to no block has no title; `filter(Boolean)` then drops it, so the
      // cell holds the schema alone, without a separator at its end.
      const title = block && word('miningPool.block.title').replace('{height}', String(block));
      return [rewardSchema.toUpperCase(), title].filter(Boolean).join(' · ');
    },
  ],
  [STATUS, ({ reward }) => word(`history.status.${reward.status}`)],
  ['filter.rows.miner', ({ reward }) => reward.accountName],
  ['history.miningPool.amount', ({ userTransaction }) => userTransaction.amount],
  [CURRENCY, ({ userTransaction }) => userTransaction.currency],
  [ID, ({ reward }) => reward.id],
];

/** By the `exportType` of their lists. */
export const EXPORT_COLUMNS: Record<string, Column<never>[]> = {
  autoInvest,
  borrow,
  bundles,
  code,
  collateralOrders: orders,
  collateralPositions: positions,
  convert,
  deals,
  deposit,
  flexEarn,
  funding,
  investment,
  launchpad,
  miningPool,
  orders,
  transfer,
  withdrawal,
};
