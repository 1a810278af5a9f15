import { FORMAT_MISSING } from '#/shared/localization/formatNumber';

/** The digits that tell a card from the user's others, of a full or a masked number. */
export function cryptoCardLastDigits(cardNumber: string | undefined): string {
  return cardNumber?.replace(/\D/g, '').slice(-4) || FORMAT_MISSING;
}
