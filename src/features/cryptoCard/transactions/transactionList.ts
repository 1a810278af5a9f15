/*
 * Builds the rows of the payment list: pages are flattened, neighbouring payments of one day are
 * grouped, and each group is led by a date row with its sum.
 */
import { type Page, pageIsFinal } from '#/shared/api/core/query/page';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { dateIsSameDay } from '#/shared/time/dateAlign';
import type { CryptoCardAmount } from '../core/api/cryptoCardRequest';
import type { CryptoCardTransactionRecord } from '../core/api/cryptoCardTransactions';
import { cryptoCardTransactionAmountCharged } from '../core/cryptoCardTransactionRules';

type Transaction = CryptoCardTransactionRecord;
type Loaded = { pages: Page<Transaction>[] };

/** Opens a day; `account` is what was charged on it. */
export type CryptoCardTransactionDateEntry = {
  tag: 'date';
  /** Of the day's first transaction in the list. */
  createdAt: number;
  account: CryptoCardAmount;
};

export type CryptoCardTransactionListEntry = Transaction | CryptoCardTransactionDateEntry;

export function cryptoCardTransactionListEntryIsDate(
  entry: CryptoCardTransactionListEntry,
): entry is CryptoCardTransactionDateEntry {
  // Tells the two apart by `tag`, so a transaction record must never gain a field of that name.
  return 'tag' in entry;
}

/** Each day's date row and transactions. The last day waits until it is known to be whole. */
export function cryptoCardTransactionListMake(loaded?: Loaded): CryptoCardTransactionListEntry[] {
  const lastPage = loaded?.pages.at(-1);
  if (!loaded || !lastPage) return [];

  // The tuple type promises a first payment in each day, which the reads of `day[0]` rely on.
  const days: [Transaction, ...Transaction[]][] = [];
  // Each payment is compared with the latest group alone, so payments of one day must come next to
  // each other or the day would appear twice.
  for (const transaction of pagesFlat(loaded)) {
    const day = days.at(-1);
    const date = dateFromSeconds(transaction.createdAt);
    if (day && dateIsSameDay(dateFromSeconds(day[0].createdAt), date)) day.push(transaction);
    else days.push([transaction]);
  }
  // With more pages to come, a lone loaded day leaves no rows at all.
  if (!pageIsFinal(lastPage)) days.pop();

  return days.flatMap((day): CryptoCardTransactionListEntry[] => {
    const [{ account, createdAt }] = day;
    const total = day.reduce(
      (sum, each) => sum.plus(cryptoCardTransactionAmountCharged(each).amount),
      new Decimal(0),
    );
    // The currency is that of the day's first payment; the sum replaces its amount as text, 0.1
    // and 0.2 giving "0.3".
    return [{ tag: 'date', createdAt, account: { ...account, amount: total.toFixed() } }, ...day];
  });
}
