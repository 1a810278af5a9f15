import type { InstitutionalLoanCreditLine } from '#/features/institutionalLoan/core/institutionalLoan';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import type { BalanceCollateral } from '#/shared/currency/balance/balanceCollateral';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type { FormHandle } from '#/shared/designSystem';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsCollateralHidden } from '#/shared/other/features/featureCombined';
import { transferAmountCut } from './api/balanceTransfer';

export type TransferParams = {
  /** What a form of the user's own lacks. No link opens this screen. */
  amount?: string;
  from?: BalanceType;
  ticker?: string;
  to?: BalanceType;
};

export type TransferFormValues = Required<TransferParams> & {
  /** The user asks to borrow what the collateral balance lacks. */
  isBorrow: boolean;
};

export type TransferDirection = 'from' | 'to';

export type CollateralEntry = BalanceCollateral[string];

/** The most that the source gives; a figure is absent while it isn't known. */
export type TransferLimits = {
  own?: string;
  withBorrow?: string;
  /** Trades leave finer amounts than the currency can be moved in. */
  decimals: number;
};

const otherThan = (side: BalanceType | undefined) =>
  side === BalanceType.Main ? BalanceType.Spot : BalanceType.Main;

/** Two different balances and a currency, whatever the caller has left out. */
export function transferFormDefaults(params: TransferParams = {}): TransferFormValues {
  const from = params.from ?? otherThan(params.to);
  const to = params.to && params.to !== from ? params.to : otherThan(from);
  const { amount = '', ticker = CURRENCY_STABLE } = params;
  return { amount, from, isBorrow: false, ticker, to };
}

/** Choosing the balance of the other side swaps the two. */
export function transferFormChangeBalance(
  form: FormHandle<TransferFormValues>,
  direction: TransferDirection,
  choice: BalanceType,
): void {
  const before = form.state.values;
  const opposite = direction === 'from' ? 'to' : 'from';
  if (choice === before[opposite]) form.setFieldValue(opposite, before[direction]);
  form.setFieldValue(direction, choice);
  if (form.getFieldValue('from') !== before.from) form.setFieldValue('isBorrow', false);
}

/** What lies in the collateral balance can always be taken out of it. */
export function transferIsCollateralAvailable(
  currency: CurrencyMeta,
  collateral: CollateralEntry | undefined,
  features: FeatureMap,
): boolean {
  return (
    hasBalance(collateral?.balance) || (!featureIsCollateralHidden(features) && !currency.isFiat)
  );
}

/** Prices move until the exchange looks at them. */
const CREDIT_LINE_SLACK = '0.999';

/**
 * The same where a credit line holds back a part of what lies on the trading balances: only what
 * isn't needed behind it can leave them. `rate` is the worth of one unit in the line's currency, 0
 * while that isn't known.
 */
export function transferLimitsWithCreditLine(
  limits: TransferLimits,
  line: Pick<InstitutionalLoanCreditLine, 'amount' | 'collateral' | 'marginCallLTV'>,
  rate: number,
): TransferLimits {
  if (!rate) return limits;
  const spare = new Decimal(line.collateral).minus(
    new Decimal(line.amount).div(line.marginCallLTV),
  );
  const most = Decimal.max(spare, 0).div(rate).times(CREDIT_LINE_SLACK);
  const cut = (amount?: string) => amount && Decimal.min(amount, most).toFixed();
  return { ...limits, own: cut(limits.own), withBorrow: cut(limits.withBorrow) };
}

export function transferMax({ isBorrow }: TransferFormValues, limits: TransferLimits) {
  const max = (isBorrow && limits.withBorrow) || limits.own;
  return max === undefined ? undefined : transferAmountCut(max).toDecimalPlaces(limits.decimals);
}

/** What the transfer would borrow; nothing when the user's own funds cover it. */
export function transferBorrowAmount(values: TransferFormValues, { own }: TransferLimits) {
  if (!values.isBorrow || own === undefined) return undefined;
  const lack = transferAmountCut(convertDecimal(values.amount) ?? 0).minus(own);
  return lack.gt(0) ? lack : undefined;
}

/** The key of what is wrong with the amount. An unknown maximum is the exchange's to check. */
export function transferAmountError(values: TransferFormValues, limits: TransferLimits) {
  const amount = transferAmountCut(convertDecimal(values.amount) ?? 0);
  if (amount.lte(0)) return 'transfer.amount.required';
  return transferMax(values, limits)?.lt(amount) ? 'transfer.amount.tooHigh' : undefined;
}
