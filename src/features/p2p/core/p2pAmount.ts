/*
 * Converts between the fiat and crypto amounts of an order and checks them against the setting's
 * limits and the balance. Amounts travel as strings and become Decimal only for a calculation. A
 * deposit gives fiat and receives crypto, a withdrawal the reverse, so each helper picks its
 * formula, precision or field by the type. The typed side is kept as it is and the other is
 * derived from it; the schema then takes both and returns errors by side.
 */
import { formatNumber } from '#/shared/localization/formatNumber';
import type { Translator } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import { P2pType } from './p2pEnums';
import { type P2pSetting, p2pSettingCryptoTicker, p2pSettingFiatTicker } from './p2pSettings';

export const P2pAmountSide = { Give: 'give', Receive: 'receive' } as const;
export type P2pAmountSide = EnumValue<typeof P2pAmountSide>;

/** A text for each side: its amount, or what is wrong with it. */
type P2pAmountTexts = Partial<Record<P2pAmountSide, string>>;

type Terms = Pick<P2pSetting, 'rate' | 'type'>;

const FIAT_PREC = 2;
const CRYPTO_PREC = 6;

/** Rounded up in both directions, as the exchange does. */
function p2pCryptoFromFiat({ rate }: Terms, fiat: string): string {
  // 100 at a rate of 41.5 is 2.4096385…, which becomes 2.409639. `toFixed` keeps tiny amounts out
  // of exponent notation.
  return new Decimal(fiat).div(rate).toDecimalPlaces(CRYPTO_PREC, Decimal.ROUND_UP).toFixed();
}

/**
 * Cutting off undoes the rounding up of the opposite conversion: 2.409639 at 41.5 is 100.0000185,
 * so 100 comes back, while 2.409638 gives only 99.99.
 */
function fiatFromCrypto({ rate }: Terms, crypto: string): string {
  return new Decimal(crypto).mul(rate).toDecimalPlaces(FIAT_PREC, Decimal.ROUND_DOWN).toFixed();
}

function p2pReceiveFromGive(terms: Terms, give: string): string {
  return (terms.type === P2pType.Deposit ? p2pCryptoFromFiat : fiatFromCrypto)(terms, give);
}

function p2pGiveFromReceive(terms: Terms, receive: string): string {
  return (terms.type === P2pType.Deposit ? fiatFromCrypto : p2pCryptoFromFiat)(terms, receive);
}

export function p2pGivePrec(type: P2pType): number {
  return type === P2pType.Deposit ? FIAT_PREC : CRYPTO_PREC;
}

export function p2pReceivePrec(type: P2pType): number {
  return type === P2pType.Deposit ? CRYPTO_PREC : FIAT_PREC;
}

function p2pFiatAmount<Amount>(type: P2pType, give: Amount, receive: Amount): Amount {
  return type === P2pType.Deposit ? give : receive;
}

export function p2pAmountSideIsFiat(type: P2pType, side: P2pAmountSide): boolean {
  return side === p2pFiatAmount<P2pAmountSide>(type, P2pAmountSide.Give, P2pAmountSide.Receive);
}

/** Both amounts, from the one that was typed. */
export function p2pAmountsOf(terms: Terms | undefined, side: P2pAmountSide, typed: string) {
  const isGive = side === P2pAmountSide.Give;
  // The other side stays empty while there are no terms or nothing is typed, so an empty string
  // never reaches Decimal.
  const other =
    terms && typed ? (isGive ? p2pReceiveFromGive : p2pGiveFromReceive)(terms, typed) : '';
  return isGive ? { give: typed, receive: other } : { give: other, receive: typed };
}

/** What the order will bring, if that isn't quite what was typed: fiat money has whole cents. */
export function p2pArriving(terms: Terms, { give, receive }: P2pAmountTexts): string | undefined {
  if (!give || !receive) return undefined;
  // At 41.87, 17.3 USDT cost 724.351, cut to 724.35, and that buys 17.299977.
  const arriving = p2pReceiveFromGive(terms, give);
  // Compared as numbers, so a typed 2.50 equals 2.5.
  return new Decimal(arriving).eq(receive) ? undefined : arriving;
}

type AmountContext = { balance?: string; editedSide: P2pAmountSide; setting?: P2pSetting };

function limitError(setting: P2pSetting, editedSide: P2pAmountSide, fiat: Decimal, t: Translator) {
  const isLow = fiat.lt(new Decimal(setting.minAmount));
  const limit = isLow ? setting.minAmount : setting.maxAmount;
  // An amount equal to a limit passes, and a missing maximum sets no upper bound.
  if (!limit || (!isLow && !fiat.gt(limit))) return undefined;
  // Limits are stored in fiat. Whoever typed crypto sees them converted: a minimum of 100 at 41.5
  // reads 2.409639, which converts back to exactly 100 and passes.
  const [value, ticker] = p2pAmountSideIsFiat(setting.type, editedSide)
    ? [limit, p2pSettingFiatTicker(setting)]
    : [p2pCryptoFromFiat(setting, limit), p2pSettingCryptoTicker(setting)];
  const key = isLow ? 'validation.minAmount' : 'validation.maxAmount';
  return t(key, { ticker, value: formatNumber(value) });
}

/** A limit's error stands under the fiat amount, in the currency that the user typed. */
export function p2pAmountSchemaMake(
  { balance, editedSide, setting }: AmountContext,
  t: Translator,
) {
  return ({ give, receive }: P2pAmountTexts): P2pAmountTexts => {
    const errors: P2pAmountTexts = {};
    if (!give) errors.give = t('validation.required');
    if (!receive) errors.receive = t('validation.required');
    if (!setting || !give || !receive) return errors;

    const { type } = setting;
    const limit = limitError(
      setting,
      editedSide,
      new Decimal(p2pFiatAmount(type, give, receive)),
      t,
    );
    if (limit) errors[p2pFiatAmount<P2pAmountSide>(type, 'give', 'receive')] = limit;
    // Only a withdrawal spends the balance. Its limit error is under the received amount, so both
    // errors can show at once.
    if (type === P2pType.Withdraw && balance !== undefined && new Decimal(give).gt(balance)) {
      errors.give = t('validation.notEnoughBalance');
    }
    return errors;
  };
}
