/*
 * Works out what a card transaction cost and how it is displayed, along with the rules for
 * merchants and cashback percents. Amounts travel as decimal strings and are added up with
 * Decimal, so cents stay exact. cryptoCardTransactionFee decides whether a fee is shown, and both
 * the total and the charged amount build on its answer. Nothing here fetches or stores; results
 * depend on the arguments, apart from the month range, which reads the clock.
 */
import {
  CryptoCardTransactionCategory,
  CryptoCardTransactionStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { formatAsSymbol, formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import type { CryptoCardBlockedMerchant } from './api/cryptoCardControls';
import type { CryptoCardAmount } from './api/cryptoCardRequest';
import type { CryptoCardTransactionRecord } from './api/cryptoCardTransactions';

type Transaction = CryptoCardTransactionRecord;

const CANCELLED: CryptoCardTransactionStatus[] = [
  CryptoCardTransactionStatus.Declined,
  CryptoCardTransactionStatus.Failed,
  CryptoCardTransactionStatus.Cancelled,
];

export function cryptoCardTransactionIsCancelled({ status }: Transaction): boolean {
  return CANCELLED.includes(status);
}

/** Only the fee for cash is shown apart. */
export function cryptoCardTransactionFee({
  categoryLabel,
  fee,
}: Transaction): { amount: string } | undefined {
  const isCash = categoryLabel === CryptoCardTransactionCategory.AtmWithdrawal;
  // A fee of "0" or "0.00" is treated like no fee; comparing the strings would miss the second.
  return isCash && fee && !new Decimal(fee.amount).isZero() ? fee : undefined;
}

export function cryptoCardTransactionAmountTotal(transaction: Transaction): CryptoCardAmount {
  const { account } = transaction;
  const fee = cryptoCardTransactionFee(transaction);
  // Cash of 100 with a fee of 2.5 totals "102.5". Without a fee to show, the account's own object
  // is returned, so callers shouldn't modify the result.
  return fee
    ? { ...account, amount: new Decimal(account.amount).plus(fee.amount).toFixed() }
    : account;
}

/** What the transaction has taken from the card, after any refund. */
export function cryptoCardTransactionAmountCharged(transaction: Transaction): CryptoCardAmount {
  const { account, fee, refund } = transaction;
  const { currency } = account;
  // A payment that didn't go through took nothing, whatever amount it still states.
  if (cryptoCardTransactionIsCancelled(transaction)) return { amount: '0', currency };
  const withoutFee = new Decimal(account.amount).minus(refund?.amount ?? 0);
  const withFee = withoutFee.plus(fee?.amount ?? 0);
  // The fee counts for cash, or when the refund has paid it back too. For a purchase of 50 with a
  // fee of 1.5 and a refund of 51.5, withoutFee is −1.5 but withFee is 0, and 0 is the answer. A
  // refund of 50 leaves withoutFee at 0, which is used as it is.
  const hasFee = withFee.isZero() || cryptoCardTransactionFee(transaction) !== undefined;
  return { amount: (hasFee ? withFee : withoutFee).toFixed(), currency };
}

// Not used yet: for lists of payments that say which earn no cashback.
/** A pending payment has earned nothing yet: the account's active `categories` tell if it will. */
export function cryptoCardTransactionNoCashback(
  transaction: Transaction,
  categories?: { label: string }[],
): boolean {
  if (transaction.status !== CryptoCardTransactionStatus.Pending)
    return transaction.cashback === null;
  return !categories?.some(({ label }) => label === transaction.categoryLabel);
}

export function cryptoCardTransactionSupportDetails({
  account,
  createdAt,
  merchantName,
  status,
  type,
}: Transaction) {
  // The amount is the account's own, before any fee or refund. The time is given in UTC, so it
  // reads the same wherever the user is.
  return {
    amount: account.amount,
    createdAt: dateFromSeconds(createdAt).toISOString(),
    currency: account.currency,
    merchant: merchantName,
    status,
    type: String(type),
  };
}

/** "12.50 €", but "0.00012 BTC". */
export function cryptoCardMoneyFormat(amount: FormatValue, currency: string | undefined): string {
  // A currency without a symbol, or none at all, gets up to eight decimals, since two would round
  // small crypto amounts to zero.
  const isMoney = currency !== undefined && formatAsSymbol(currency) !== undefined;
  return formatMoney(amount, currency, isMoney ? { exact: true, prec: 2 } : { prec: 8 });
}

export function cryptoCardTransactionAmountFormat(money: Partial<CryptoCardAmount>): string {
  return cryptoCardMoneyFormat(money.amount, money.currency);
}

export function cryptoCardStartOfMonth(): DateRange {
  const to = dateNow();
  // Midnight on the first, in the device's time zone, up to the moment of the call. Two calls give
  // different ends, so a caller that needs a stable range must keep the result.
  return { from: new Date(to.getFullYear(), to.getMonth(), 1), to };
}

/** A payment may tell its merchant by name alone. */
export function cryptoCardMerchantIsOf(
  merchant: Pick<CryptoCardBlockedMerchant, 'merchantId' | 'name'>,
  { merchantId, merchantName }: Pick<Transaction, 'merchantId' | 'merchantName'>,
): boolean {
  // `== null` catches undefined as well as null. Once the payment has an id, the names are no
  // longer compared.
  return merchantId == null ? merchant.name === merchantName : merchant.merchantId === merchantId;
}

type CategoryPercent = { categoryId: string; percent: number | string };

/** The highest percent of the selected categories, or of all when none is selected. */
export function cryptoCardCashbackPercentMax(
  categories: CategoryPercent[],
  selected?: CategoryPercent[],
): number {
  // An empty selection has length 0 and so means all categories. Only ids are taken from the
  // selection; the percents come from `categories`.
  const taken = selected?.length
    ? categories.filter(({ categoryId }) => selected.some((each) => each.categoryId === categoryId))
    : categories;
  // The 0 covers an empty list, for which Math.max alone would return -Infinity.
  return Math.max(0, ...taken.map(({ percent }) => Number(percent)));
}
