/*
 * Checks how pages of payments become date rows and transactions: which days are shown, what each
 * sums up to, and that a repeated record counts once.
 */
import type { CryptoCardTransactionRecord } from '../core/api/cryptoCardTransactions';
import {
  cryptoCardTransactionListEntryIsDate,
  cryptoCardTransactionListMake,
} from './transactionList';

/**
 * The month index 2 is March, and noon keeps each payment well inside its local day. `more` is
 * spread last, so it can override the defaults.
 */
function paid(id: string, day: number, amount: string, more = {}) {
  return {
    id,
    createdAt: new Date(2026, 2, day, 12).getTime() / 1000,
    account: { amount, currency: 'EUR' },
    status: 'success',
    fee: null,
    refund: null,
    ...more,
  } as CryptoCardTransactionRecord;
}

/**
 * As plain numbers 0.1 and 0.2 add up to 0.30000000000000004, so the expected 0.3 also proves
 * decimal sums.
 */
const [a, b, c, d] = [
  paid('a', 9, '0.1'),
  paid('b', 9, '0.2'),
  paid('c', 8, '5'),
  paid('d', 8, '7'),
];
const declined = paid('x', 9, '90', { status: 'declined' });
/**
 * Adds 10 − 4 = 6 to its day, while the declined 90 adds nothing.
 */
const refunded = paid('y', 9, '10', { refund: { amount: '4' } });

// Pages hold three records, so a shorter one is the last.
test.each([
  ['nothing', [[]], ''],
  ['a day that may go on is held back', [[a, b, c]], '=0.3 a b'],
  ['and comes whole with the next page', [[a, b, c], [d]], '=0.3 a b =12 c d'],
  [
    'a record that slid onto the next page counts once',
    [
      [a, b, c],
      [c, d],
    ],
    '=0.3 a b =12 c d',
  ],
  ['only what was charged is summed', [[declined, refunded]], '=6 x y'],
])('%s', (_, pages, expected) => {
  const list = cryptoCardTransactionListMake({
    pages: pages.map((data, index) => ({ data, pagination: { limit: 3, offset: 3 * index } })),
  });
  // Writes a date row as its sum after an equals sign and a transaction as its id.
  const names = list.map((entry) =>
    cryptoCardTransactionListEntryIsDate(entry) ? `=${entry.account.amount}` : entry.id,
  );
  expect(names.join(' ')).toBe(expected);
});
