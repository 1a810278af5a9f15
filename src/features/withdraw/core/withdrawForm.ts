/*
 * Holds the rules of the withdrawal form, from the ways a currency can leave by to the request
 * that is sent. The terms of the chosen network feed the checks, the maximum and the quote, so
 * these agree on limits and decimals. The quote serves twice: it finds amounts that the fee eats
 * up, and it fills a draft that came without costs. Amounts travel as text and are compared as
 * Decimal.
 */
import { feesEntryTitle, feesFigure } from '#/features/fees/core/fees';
import { type FeesEntry, feesEntryFind } from '#/features/fees/core/feesList';
import type { CurrencyMeta, CurrencyNetwork } from '#/shared/currency/core/currencyMeta';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { removeFee } from '#/shared/other/core/removeFee';
import { Decimal } from '#/shared/other/decimal';
import type { WithdrawDraft, WithdrawRequest } from './api/withdrawals';

export type WithdrawFormValues = Record<
  'network' | 'address' | 'memo' | 'holder' | 'amount',
  string
>;

/** What holds on the chosen network. */
export type WithdrawTerms = {
  currency: Pick<CurrencyMeta, 'decimal' | 'isFiat' | 'ticker'>;
  network?: CurrencyNetwork;
  fees?: Pick<FeesEntry, 'withdrawFee' | 'withdrawLimit'>;
  spendable: string;
};

/** The key of a text, and its values. */
type WithdrawIssue = [key: string, values?: Record<string, string>];

const REQUIRED: WithdrawIssue = ['validation.required'];

/**
 * What a fiat way has in place of a network's details. As no memo exists, MemoField shows nothing
 * and the request carries none.
 */
const WAY = {
  addressPattern: '',
  isDepositable: true,
  isWithdrawal: true,
  memo: { exists: false, required: false },
};

/**
 * The money of countries has no networks: it leaves by those of its providers that take it out, or where
 * none are told, by the ways that the fees name.
 */
export function withdrawWaysFill(currency: CurrencyMeta, fees: FeesEntry[]): CurrencyMeta {
  const { isFiat, networks, providers, ticker } = currency;
  if (!isFiat || networks) return currency;
  const named = fees
    .filter((entry) => entry.ticker === ticker && entry.isWithdrawal && entry.network !== '')
    .map((entry) => [entry.code, { ...WAY, name: feesEntryTitle(entry) }]);
  // A provider drops out only when its fee entry says it takes no withdrawals; one without an
  // entry stays.
  const ways = Object.entries(providers ?? {})
    .filter(([id, { name }]) => feesEntryFind(fees, ticker, id, name)?.isWithdrawal !== false)
    .map(([id, { name }]) => [id, { ...WAY, name }]);
  // Providers decide as soon as they are given, even when none of them is left. Entries that share
  // a code collapse into the last one.
  return { ...currency, networks: Object.fromEntries(providers ? ways : named) };
}

/** The fee, and the `amount` that arrives; nothing while the network's fee isn't known. */
export function withdrawQuote(amount: string, { currency, fees }: WithdrawTerms) {
  if (!fees?.withdrawFee) return undefined;
  const { fixed, maxFlex, minFlex, percentFlex } = fees.withdrawFee;
  const percent = feesFigure(percentFlex);
  // The minimum and maximum belong to the percentage, so they count only when there is one. With a
  // fixed 1, a percentage of 0 and a minimum of 2, the fee is 1.
  const rule = percent ? { percent, minFee: feesFigure(minFlex), maxFee: feesFigure(maxFlex) } : {};
  return removeFee(convertDecimal(amount)?.toFixed() ?? '0', rule, fixed, currency.decimal);
}

/** An exchange that tells nothing of what a withdrawal costs goes by its list of fees. */
export function withdrawDraftFill(
  draft: WithdrawDraft,
  quote: ReturnType<typeof withdrawQuote>,
): WithdrawDraft {
  // Either figure is enough to count as told, and "0" counts too; null and undefined don't.
  const isTold = (draft.fee ?? draft.receive ?? null) !== null;
  return isTold || !quote ? draft : { ...draft, fee: quote.fee, receive: quote.amount };
}

export function withdrawMax({ currency, fees, spendable }: WithdrawTerms): Decimal {
  const limit = feesFigure(fees?.withdrawLimit?.maxAmount) ?? spendable;
  // The fee isn't subtracted, since the amount is what leaves the balance. The decimals are cut
  // after the lower of the two is taken: 100.129 with two decimals gives 100.12.
  return Decimal.min(spendable, limit).toDecimalPlaces(currency.decimal);
}

export function withdrawAddressIssue(
  address: string,
  { currency, network }: WithdrawTerms,
): WithdrawIssue | undefined {
  if (!address) return REQUIRED;
  if (currency.isFiat) return p2pIbanIsValid(address) ? undefined : ['withdraw.error.iban'];
  // A missing network is no fault of the address; withdrawFormIssues reports it under `network`.
  if (!network || new RegExp(network.addressPattern).test(address)) return undefined;
  return ['withdraw.error.address', { network: network.name }];
}

function amountIssue(text: string, terms: WithdrawTerms): WithdrawIssue | undefined {
  const amount = convertDecimal(text);
  const { ticker } = terms.currency;
  const min = feesFigure(terms.fees?.withdrawLimit?.minAmount);
  const max = feesFigure(terms.fees?.withdrawLimit?.maxAmount);
  // Catches unreadable text, zero and negative amounts alike, so the checks below can rely on a
  // positive number.
  if (!amount?.gt(0)) return REQUIRED;
  if (amount.gt(terms.spendable)) return ['validation.notEnoughBalance'];
  if (min && amount.lt(min)) return ['validation.minAmount', { value: min, ticker }];
  if (max && amount.gt(max)) return ['validation.maxAmount', { value: max, ticker }];
  // An amount of 1 with a fixed fee of 1 leaves 0 and is refused. While the fee is unknown there
  // is no quote, and the amount passes.
  return withdrawQuote(text, terms)?.amount === '0' ? ['withdraw.error.belowFee'] : undefined;
}

export function withdrawFormIssues(values: WithdrawFormValues, terms: WithdrawTerms) {
  const { currency, network } = terms;
  // Issues come out in the order of these keys. The network is judged by the terms, not by the
  // form's text.
  const issues: Record<keyof WithdrawFormValues, WithdrawIssue | undefined> = {
    network: network ? undefined : [`funds.${currency.isFiat ? 'method' : 'network'}.choose`],
    address: withdrawAddressIssue(values.address, terms),
    memo: network?.memo.required && !values.memo ? REQUIRED : undefined,
    holder: currency.isFiat && !values.holder ? REQUIRED : undefined,
    amount: amountIssue(values.amount, terms),
  };
  return Object.entries(issues).flatMap(([field, issue]) => (issue ? [{ field, issue }] : []));
}

/** The memo that a scanned payment request names: "ripple:rEb8…?dt=1234". Without it funds get lost. */
export function memoFromScan(text: string): string | undefined {
  const query = new URLSearchParams(text.trim().split('?')[1]);
  const names = ['memo', 'dt', 'tag', 'text'];
  // The order of the names is the order of preference, and a blank value gives way to the next:
  // `?memo=&dt=1234` yields 1234. Text without a question mark has no query and yields undefined.
  return names.map((name) => query.get(name)?.trim()).find(Boolean) ?? undefined;
}

/** A memo that was typed for another network stays behind. */
export function withdrawRequestMake(
  { address, amount, holder, memo, network }: WithdrawFormValues,
  terms: WithdrawTerms,
): WithdrawRequest {
  const { isFiat, ticker } = terms.currency;
  // Expects values that passed withdrawFormIssues, as Decimal throws on text that is no number.
  // toFixed writes the amount without an exponent. An empty memo becomes undefined, and a holder
  // is sent for fiat only.
  return {
    ticker,
    network,
    amount: new Decimal(amount).toFixed(),
    address,
    memo: (terms.network?.memo.exists && memo) || undefined,
    holder: isFiat ? holder : undefined,
  };
}
