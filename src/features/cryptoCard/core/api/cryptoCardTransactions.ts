/*
 * Reads what an account has spent, as a paged list, as a single transaction and as sums by period
 * or month, and orders a report of it. The list and the single look-up require the same fields of
 * a record, so they agree on what a usable transaction is. The list joins several pages of the
 * service into one until a day is complete, and passes on in `pagination` how far it has read.
 * After a payment, `cryptoCardSpendingReload` invalidates these queries along with those for the
 * balance, the limits and the cards.
 */
import {
  getCryptoCardTransactionMonthlyAnalytics,
  getCryptoCardTransactionStatistics,
  getCryptoCardTransactions,
  orderCryptoCardTransactionReport,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { pageWhole, recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type {
  CryptoCardChannel,
  CryptoCardTransactionCategory,
  CryptoCardTransactionStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page, pageIsFinal } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { dateFromSeconds } from '#/shared/time/date';
import { dateIsSameDay } from '#/shared/time/dateAlign';
import { cryptoCardLimitsQuery } from './cryptoCardControls';
import { type CryptoCardAsset, cryptoCardPotentialBalanceQuery } from './cryptoCardCurrencies';
import type { CryptoCardAccountRef, CryptoCardAmount } from './cryptoCardRequest';
import { cryptoCardsQuery } from './cryptoCards';

export type CryptoCardDeclineReason =
  | 'card_inactive'
  | 'channel_off'
  | 'merchant_blocked'
  | 'limit_exceeded'
  | 'insufficient_funds'
  | 'rejected_by_holder';

/** Fee, refund and cashback are in the account's currency. */
export type CryptoCardTransactionRecord = {
  id: string;
  /** Seconds. */
  createdAt: number;
  status: CryptoCardTransactionStatus;
  type?: CryptoCardChannel;
  cardId: string;
  maskedCardNumber?: string;
  merchantId?: string;
  merchantName: string;
  categoryLabel: CryptoCardTransactionCategory;
  account: CryptoCardAmount;
  fee: { amount: string } | null;
  refund: { amount: string } | null;
  /** Earned when the payment settles; null where none is. */
  cashback?: { amount: string; percent: string } | null;
  /** The coins of the main balance that paid. */
  paidWith?: CryptoCardAsset[];
  declineReason: CryptoCardDeclineReason | null;
};

/** Seconds, both included. */
export type CryptoCardPeriod = { from?: number; to?: number };

/** What was charged in a period, with its categories from the largest down. */
export type CryptoCardStatistics = {
  /**
   * The optional figures are passed on as they come, so a missing `total` is unknown and not zero.
   * Only `categories` is checked, in `statisticsWhole`.
   */
  currency?: string;
  total?: string;
  count?: number;
  cashback?: string;
  categories: {
    label: CryptoCardTransactionCategory;
    amount?: string;
    percent: string;
    count?: number;
  }[];
};

/** `month` runs from 1 to 12. */
export type CryptoCardMonthlyAnalytics = CryptoCardStatistics & { year?: number; month: number };

type TransactionPage = Page<CryptoCardTransactionRecord>;

/**
 * Serves as the step of the list and as the reach of the second search in
 * `cryptoCardTransactionQuery`, which looks at no more than this many of an account's
 * transactions.
 */
const PAGE_SIZE = 100;
/**
 * `merchantName` isn't among them, since `unnamed` supplies a text for it: a payment belongs in
 * the list even when nobody says where it was made.
 */
const NEEDED = ['id', 'account', 'createdAt', 'status'] as const;
const unnamed = () => ({ merchantName: FORMAT_MISSING });

/**
 * The message of the error that `cryptoCardTransactionQuery` throws when no account has the
 * transaction. It lets a caller tell that case from a failed request.
 */
export const CRYPTO_CARD_TRANSACTION_NOT_FOUND = 'CRYPTO_CARD_TRANSACTION_NOT_FOUND';

/** Goes on until a second day, or the end, is reached: a day's total needs the whole day. */
export async function cryptoCardTransactionListPageFetch(
  offset: number,
  pageFetch: (offset: number) => Promise<Pick<TransactionPage, 'data'> & Partial<TransactionPage>>,
): Promise<TransactionPage> {
  const data: CryptoCardTransactionRecord[] = [];
  // Counts the places read at the service, not the records kept. Lost records take up places too,
  // so going by the length of `data` would ask for some records twice.
  let limit = 0;
  let lostCount = 0;
  for (;;) {
    // With an `offset` of 200 and pages of 100, the rounds ask from 200, 300, 400 and so on.
    const { pagination, ...page } = await pageFetch(offset + limit);
    // Without pagination the next offset can't be worked out, so this fails and doesn't pass off a
    // part of a day as the whole.
    if (!pagination) throw new TypeError('[CryptoCard] Transactions page has no pagination');
    // An exchange may give the same page again, for ever: then it is the last.
    if (data[0] && page.data[0]?.id === data[0].id) {
      // The repeated page is not added to `data`, and the limit claims one place more than was
      // read. After a single page of 100 records that is 100 records for a limit of 101, so the
      // result looks short, as a last page does.
      return { data, lostCount, pagination: { offset, limit: limit + 1 } };
    }
    data.push(...page.data);
    // The fetching function may leave `lostCount` out, which counts as none lost.
    lostCount += page.lostCount ?? 0;
    limit += pagination.limit;
    const [first, last] = [data[0], data.at(-1)];
    // Comparing the two ends is enough because the records are in order of time. If the first 100
    // are all from today, the loop goes on at 100; if the next page ends with yesterday, it
    // returns 200 records with a limit of 200. Without any records there is no first or last, so
    // this is falsy and the loop ends as well.
    const isOneDay =
      first &&
      last &&
      dateIsSameDay(dateFromSeconds(first.createdAt), dateFromSeconds(last.createdAt));
    // Finality is judged by the page just read, not by the joined data. It ends the loop for an
    // account whose whole history lies in one day.
    if (!isOneDay || pageIsFinal({ ...page, pagination }))
      return { data, lostCount, pagination: { offset, limit } };
  }
}

/** The newest first. */
export function cryptoCardTransactionListQuery({
  accountId,
  ...filters
}: CryptoCardAccountRef & CryptoCardPeriod) {
  return queryConfigInfiniteMake<TransactionPage>({
    queryKey: queryKeyMake(cryptoCardTransactionListQuery, { accountId, ...filters }),
    // `pageParam` is the offset at which the joined page starts. The inner function runs once for
    // each of the service's pages that it takes to complete the day.
    queryFn: (context) =>
      cryptoCardTransactionListPageFetch(context.pageParam, async (offset) =>
        pageWhole(
          await httpContractExecute<Page<CryptoCardTransactionRecord>>(
            getCryptoCardTransactions(accountId, { ...filters, limit: PAGE_SIZE, offset }),
            context,
            { isPage: true },
          ),
          NEEDED,
          unnamed,
        ),
      ),
    ...PAGED,
  });
}

/** Looks through the accounts in turn; gives the one that holds the transaction, too. */
export function cryptoCardTransactionQuery({
  accounts,
  id,
}: {
  /**
   * Asked in this order, so an account that is likely to hold the transaction saves requests by
   * standing first.
   */
  accounts: string[];
  /**
   * An object because it is spread into the search as it is; its `id` is also what the records are
   * compared with.
   */
  id: { id: string };
}) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardTransactionQuery, { accounts, id }),
    queryFn: async (
      context,
    ): Promise<[accountId: string, transaction: CryptoCardTransactionRecord]> => {
      // Asks one account and tells two things: the transaction, if it is there, and whether the
      // service gave only others. An empty answer leaves `isOther` false, so it leads to no second
      // request.
      const find = async (accountId: string, search: object) => {
        const records = await httpContractExecute<CryptoCardTransactionRecord[]>(
          getCryptoCardTransactions(accountId, { ...search, offset: 0 }),
          context,
        );
        // The id is compared here too. Otherwise the latest transaction of a service that ignores
        // the search would pass for the one that was asked for.
        const found = recordsWhole(records, NEEDED, unnamed).find((each) => each.id === id.id);
        return { found, isOther: !found && records.length > 0 };
      };
      // One account after another, so a hit spares the requests for the rest. A request that fails
      // ends the whole search with its error, and the later accounts aren't asked.
      for (const accountId of accounts) {
        // One record is enough if the service does search by id. If it gives a different one,
        // `found` is set anew from the larger page below.
        let { found, isOther } = await find(accountId, { ...id, limit: 1 });
        // A service that doesn't search by id gives its latest.
        if (isOther) ({ found } = await find(accountId, { limit: PAGE_SIZE }));
        if (found) return [accountId, found];
      }
      throw new Error(CRYPTO_CARD_TRANSACTION_NOT_FOUND);
    },
  });
}

/**
 * Generic, so that a month keeps its `year` and `month`. A category needs its label and its
 * percent, while its amount and count may be missing.
 */
function statisticsWhole<Statistics extends CryptoCardStatistics>(statistics: Statistics) {
  const categories = recordsWhole(statistics.categories, ['label', 'percent']);
  return { ...statistics, categories };
}

export function cryptoCardTransactionStatisticsQuery({
  accountId,
  ...period
}: CryptoCardAccountRef & CryptoCardPeriod) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardTransactionStatisticsQuery, { accountId, ...period }),
    queryFn: async (context) =>
      statisticsWhole(
        await httpContractExecute<CryptoCardStatistics>(
          getCryptoCardTransactionStatistics(accountId, period),
          context,
        ),
      ),
  });
}

/** Those of the last twelve months in which something was spent, the latest first. */
export function cryptoCardTransactionMonthlyAnalyticsQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardTransactionMonthlyAnalyticsQuery, { accountId }),
    queryFn: async (context) => {
      const months = await httpContractExecute<CryptoCardMonthlyAnalytics[]>(
        getCryptoCardTransactionMonthlyAnalytics(accountId),
        context,
      );
      // The empty `categories` must be supplied before `statisticsWhole` runs, because that goes
      // on to check the list. A month needs nothing but its number, so one without a `year` is
      // still acceptable.
      return recordsWhole(months, ['month'], () => ({ categories: [] })).map(statisticsWhole);
    },
    // Its payments move a live balance, which has it read again.
    refetchInterval: false,
  });
}

/** The report comes by e-mail. */
export function cryptoCardTransactionReportMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardTransactionReportMutation),
    mutationFn: ({ accountId, ...period }: CryptoCardAccountRef & CryptoCardPeriod) =>
      httpContractExecute(orderCryptoCardTransactionReport(accountId, period)),
    changes: [],
  });
}

/** What a payment changes at once. */
export const CRYPTO_CARD_SPENDING = [
  cryptoCardTransactionListQuery,
  cryptoCardTransactionQuery,
  cryptoCardTransactionStatisticsQuery,
  cryptoCardTransactionMonthlyAnalyticsQuery,
  cryptoCardPotentialBalanceQuery,
  cryptoCardLimitsQuery,
  cryptoCardsQuery,
];

export function cryptoCardSpendingReload(): Promise<unknown> {
  // The query functions are handed over without parameters, so no account or period is singled
  // out. The promise settles when all of the invalidations have succeeded or the first one has
  // failed.
  return Promise.all(CRYPTO_CARD_SPENDING.map(queryInvalidateAll));
}
