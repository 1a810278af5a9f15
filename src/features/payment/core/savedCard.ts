import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateNow } from '#/shared/time/dateNow';

/** A bank card that the card service keeps. */
export type SavedCard = {
  cardName: string;
  /** Masked: the full number never comes back. */
  cardNumber: string;
  /** "07/2029". */
  expirationDate: string;
  token: string;
};

export const BuyCryptoCardProvider = { MasterCard: 'masterCard', Visa: 'visa' } as const;
export type BuyCryptoCardProvider = EnumValue<typeof BuyCryptoCardProvider>;

export function buyCryptoCardProvider(
  cardNumber: string | null | undefined,
): BuyCryptoCardProvider | undefined {
  if (cardNumber?.startsWith('4')) return BuyCryptoCardProvider.Visa;
  return cardNumber?.startsWith('5') ? BuyCryptoCardProvider.MasterCard : undefined;
}

/** "4242 42 **** 4242". */
export function buyCryptoMaskCardNumber(number: string): string {
  return `${number.slice(0, 4)} ${number.slice(4, 6)} **** ${number.slice(-4)}`;
}

/** The service's mask in the app's form; any other text stays as it is. */
export function formatCardNumberDisplay(text: string): string {
  const mask = text.replace(/\s/g, '');
  return /^\d{6}\*+\d{4}$/.test(mask) ? buyCryptoMaskCardNumber(mask) : text || FORMAT_MISSING;
}

/** A card is good until the end of its month, if that is known. */
export function isDateValid(expirationDate: string): boolean {
  if (!expirationDate) return true;
  const [month, year] = expirationDate.split('/').map(Number);
  return !!month && !!year && new Date(year, month) > dateNow();
}
