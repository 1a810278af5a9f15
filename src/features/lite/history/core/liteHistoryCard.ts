/*
 * Narrows card payments to a category and tells which mark a payment's row gets. Both work on
 * records already in hand, without requests or state.
 */
import type { CryptoCardTransactionRecord } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { cryptoCardTransactionIsCancelled } from '#/features/cryptoCard/core/cryptoCardTransactionRules';
import {
  CryptoCardTransactionCategory as Category,
  CryptoCardTransactionStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { LiteHistoryRowStatus } from './liteHistoryEnums';

/**
 * Also the order in which they are given out. One missing here isn't offered, though the filter
 * would still match it.
 */
const CATEGORIES: readonly Category[] = [
  Category.Taxi,
  Category.Groceries,
  Category.Food,
  Category.Pets,
  Category.Gaming,
  Category.Subscriptions,
  Category.Medicine,
  Category.Entertainment,
  Category.Auto,
  Category.ComputerSoftware,
  Category.Beauty,
  Category.Airlines,
  Category.Appliances,
  Category.AtmWithdrawal,
  Category.Books,
  Category.Clothing,
  Category.Communal,
  Category.Mobile,
  Category.Recreation,
  Category.Repairs,
  Category.Taxes,
  Category.Travel,
  Category.Other,
];

/** What payments can be narrowed to. */
export const liteHistoryCardCategories = () => CATEGORIES;

/**
 * Without a category the same array comes back, not a copy.
 */
export function liteHistoryCardTransactionsFilter(
  transactions: CryptoCardTransactionRecord[],
  category?: Category,
): CryptoCardTransactionRecord[] {
  return category
    ? transactions.filter(({ categoryLabel }) => categoryLabel === category)
    : transactions;
}

export function liteHistoryCardRowStatus(
  transaction: CryptoCardTransactionRecord,
): LiteHistoryRowStatus | undefined {
  // Cancelling and refunds are asked about before the status, so a refunded payment with the
  // status Success still reads as refunded.
  if (cryptoCardTransactionIsCancelled(transaction)) return LiteHistoryRowStatus.Cancelled;
  if (transaction.refund) return LiteHistoryRowStatus.Refunded;
  const { Pending, Success } = CryptoCardTransactionStatus;
  if (transaction.status === Pending) return LiteHistoryRowStatus.Pending;
  // Only Success goes unmarked; a status unfamiliar here is never taken for it.
  return transaction.status === Success ? undefined : LiteHistoryRowStatus.Unknown;
}
