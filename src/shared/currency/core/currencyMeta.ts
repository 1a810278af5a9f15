import { dateFromSeconds } from '#/shared/time/date';
/** One currency as the exchange describes it; fields beyond these are kept as sent. */
export type CurrencyMeta = {
  ticker: string;
  /** The ticker on the trade socket and in market names. */
  tradeTicker: string;
  name: string;
  image: string;
  /** Decimal places of an amount. */
  decimal: number;
  isFiat: boolean;
  isStable: boolean;
  tradingEnabled: boolean;
  enabledForConvert: boolean;
  /** Unix time in seconds; absent or empty unless the currency is delisted. */
  delistedAt?: number | string | null;
  /** Only an explicit false switches borrowing off. */
  isBorrowEnabled?: boolean;
  /** Null when the currency can't be moved between balances. */
  transfers: Record<string, unknown> | null;
  /** An absent value counts as true. */
  isDepositable?: boolean;
  /** An absent value counts as true. */
  isWithdrawal?: boolean;
  isWithdrawalCodeEnabled: boolean;
  /** Whether addresses come with a memo, and whether it is needed; a network's own word wins. */
  isMemo?: boolean;
  withdrawMemoRequired?: boolean;
  /** By code: the blockchains on which the currency travels. */
  networks?: Record<string, CurrencyNetwork>;
  /** By id, such as "EUR_SEPA_CLEAR_JUNCTION": the ways in which fiat money travels. */
  providers?: Record<string, { name: string }>;
  explorers?: { name: string; url: string }[];
};

export type CurrencyNetwork = {
  name: string;
  memo: { exists: boolean; required: boolean };
  isDepositable: boolean;
  isWithdrawal: boolean;
  confirmations?: number;
  addressPattern: string;
};

/** What is sent to an address without the memo that its network needs is lost: show none so. */
export function networkMemoLacks({ memo }: CurrencyNetwork, given: string | null | undefined) {
  return memo.required && !given;
}

export type CurrencyDelistMeta = { date: Date; ticker: string };

// Not used yet: for places that show both tickers of a currency.
export function currencyMetaHasAlias(meta: CurrencyMeta): boolean {
  return meta.ticker !== meta.tradeTicker;
}

export function currencyDelistMetaMake(
  ticker: string,
  meta: CurrencyMeta | undefined,
): CurrencyDelistMeta | undefined {
  return meta?.delistedAt ? { date: dateFromSeconds(Number(meta.delistedAt)), ticker } : undefined;
}

export function currencyMatchesSearch(meta: CurrencyMeta, search: string): boolean {
  const text = search.toUpperCase();
  return meta.ticker.includes(text) || meta.name.toUpperCase().includes(text);
}

export function currencyIsEnabledForConvert(meta: CurrencyMeta): boolean {
  return meta.tradingEnabled && meta.enabledForConvert;
}
