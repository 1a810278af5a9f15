// The user types one amount; every other figure of the convert form follows from it and the rates.
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { ConvertEstimateParams, ConvertRates, ConvertRatesRead } from './api/convertRates';
import { CONVERT_ESTIMATE_DP } from './convertPrecision';

const { From, To } = ConvertDirection;

export type ConvertFormValues = {
  /** As typed: in the currency of `editedSide`, or in USDT with `isEquivalent`. */
  amount?: string;
  editedSide?: ConvertDirection;
  from?: string;
  isEquivalent?: boolean;
  /** The side whose card is expanded. */
  side?: ConvertDirection;
  to?: string;
  /** A link or the user has settled the pair: the preferred one no longer replaces it. */
  userSelected?: boolean;
};

type Position = ConvertDirection | 'equivalent';
type AmountError = { amount: [string] };
type Derived<Data> = { data: Data; error?: undefined } | { data?: undefined; error: AmountError };

export function otherSide(direction: ConvertDirection | undefined): ConvertDirection {
  return direction === From ? To : From;
}

export function deriveExpanded(values: ConvertFormValues, side: ConvertDirection): boolean {
  return values.side === side;
}

function deriveActive({ editedSide = From, isEquivalent }: ConvertFormValues): Position {
  return isEquivalent ? 'equivalent' : editedSide;
}

export function deriveSideIsEquivalent(values: ConvertFormValues, side: ConvertDirection): boolean {
  return values.isEquivalent === true && (values.editedSide ?? From) === side;
}

/** A pair with USDT itself on one side needs none. */
export function convertRatesShouldShowEquivalent(rates: ConvertRates | undefined): boolean {
  return !rates || (rates.usdtPrice.from !== '1' && rates.usdtPrice.to !== '1');
}

function amountRead(text: string | undefined): Decimal | undefined {
  return convertDecimal(text?.replace(',', '.'));
}

function positive(text: string | undefined): Decimal | undefined {
  const value = amountRead(text);
  return value?.gt(0) ? value : undefined;
}

function scale(amount: string, by: 'times' | 'div', rateText: string): string | undefined {
  const rate = positive(rateText);
  return rate && (amountRead(amount)?.[by](rate).toFixed() ?? '0');
}

/** The amount that belongs at `target`, unrounded; nothing when it can't be told. */
export function deriveAmount(
  values: ConvertFormValues,
  target: Position,
  rates: ConvertRates | undefined,
): string | undefined {
  const { amount } = values;
  const active = deriveActive(values);
  if (target === active) return amount;
  if (!rates || !amount) return undefined;
  if (active === 'equivalent') {
    return scale(amount, 'div', rates.usdtPrice[target as ConvertDirection]);
  }
  if (target === 'equivalent') return scale(amount, 'times', rates.usdtPrice[active]);
  return scale(amount, active === From ? 'times' : 'div', rates.price);
}

export function deriveUsdtEquivalent(
  values: ConvertFormValues,
  side: ConvertDirection,
  rates: ConvertRates | undefined,
): string | undefined {
  const amount = deriveAmount(values, side, rates);
  return rates && amount ? scale(amount, 'times', rates.usdtPrice[side]) : undefined;
}

/** An amount as an input or a request takes it; nothing unless something is left of it. */
export function convertAmountCut(
  amount: string | undefined,
  precision: number,
): string | undefined {
  const cut = amountRead(amount)?.toDecimalPlaces(precision, Decimal.ROUND_DOWN);
  return cut?.gt(0) ? cut.toFixed() : undefined;
}

/** The exchange's limits with what has come or gone since it told them, now that so much is `held`. */
export function convertLimitsFollow(
  read: ConvertRatesRead,
  held: string[] | undefined,
): ConvertRatesRead {
  if (!held || !read.held || String(read.held) === String(held)) return read;
  const change = Decimal.sum(...held).minus(Decimal.sum(...read.held));
  const most = Decimal.max(change.plus(new Decimal(read.maxGive)), 0);
  return { ...read, maxGive: most.toFixed(), maxReceive: most.times(read.price).toFixed() };
}

/** What can be given at once of a `balance`: trades leave finer amounts than can be converted. */
export function convertMax(
  balance: Decimal | undefined,
  most: string | undefined,
  precision: number,
): string | undefined {
  return convertAmountCut(balance?.gt(new Decimal(most)) ? most : balance?.toFixed(), precision);
}

function amountError(): AmountError {
  return { amount: [t('convert.v2.form.validation.amount.required')] };
}

export function deriveErrors({ amount }: ConvertFormValues): AmountError | undefined {
  return positive(amount) ? undefined : amountError();
}

/** `precision` is that of the edited side's currency. */
export function deriveEstimateParams(
  values: ConvertFormValues,
  rates: ConvertRates | undefined,
  precision = CONVERT_ESTIMATE_DP,
): Derived<ConvertEstimateParams> {
  const { editedSide: direction = From, from, to } = values;
  const amount = convertAmountCut(deriveAmount(values, direction, rates), precision);
  return amount && from && to
    ? { data: { amount, direction, from, to } }
    : { error: amountError() };
}

/** How much more of `from` the amount of the expanded side needs. */
export function convertDepositAmountGuess(values: ConvertFormValues, rates: ConvertRates): string {
  const { side = From } = values;
  const most = side === From ? rates.maxGive : rates.maxReceive;
  const lack = amountRead(deriveAmount(values, side, rates))?.minus(most);
  if (!lack?.gt(0)) return '0';
  return side === From ? lack.toFixed() : (scale(lack.toFixed(), 'div', rates.price) ?? '0');
}

const EURO_COUNTRIES =
  'AD AT AX BE BL CY DE EE ES FI FR GF GP GR HR IE IT LT LU LV MC ME MF MQ MT NL PM PT RE SI SK SM TF VA YT';

const FIAT_BY_COUNTRY = new Map<string | null | undefined, string>([
  ...EURO_COUNTRIES.split(' ').map((country): [string, string] => [country, 'EUR']),
  ...Object.entries({ BG: 'BGN', CZ: 'CZK', GE: 'GEL', KZ: 'KZT', PL: 'PLN', UA: 'UAH' }),
]);

/** The money that people of a country most likely start from. */
export function convertCurrencyInitial(countryCode: string | null | undefined): string {
  return FIAT_BY_COUNTRY.get(countryCode) ?? 'USD';
}

/** The pair with `ticker` on `side`; the sides change places when the other one has it. */
export function convertPairWith(
  { from, to }: ConvertFormValues,
  side: ConvertDirection,
  ticker: string,
): Pick<ConvertFormValues, 'from' | 'to'> {
  return side === From
    ? { from: ticker, to: to === ticker ? from : to }
    : { from: from === ticker ? to : from, to: ticker };
}

/** The typed amount moves with its currency, and goes when that does. A worth in USDT stays. */
export function convertAmountWith(
  values: ConvertFormValues,
  pair: Pick<ConvertFormValues, 'from' | 'to'>,
): Pick<ConvertFormValues, 'amount' | 'editedSide' | 'side'> {
  const { editedSide = From, isEquivalent } = values;
  const other = otherSide(editedSide);
  if (pair[editedSide] === values[editedSide]) return {};
  if (pair[other] === values[editedSide]) return { editedSide: other, side: other };
  return isEquivalent ? {} : { amount: '' };
}
