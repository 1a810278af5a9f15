import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';

export function p2pIbanNormalize(text: string): string {
  return copiedCodeRead(text).toUpperCase();
}

/** Whether the text has the form of an IBAN and its check digits are right (ISO 7064, mod 97-10). */
export function p2pIbanIsValid(text: string): boolean {
  const iban = p2pIbanNormalize(text);
  if (!/^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/.test(iban)) return false;
  const digits = [...iban.slice(4), ...iban.slice(0, 4)].map((sign) => Number.parseInt(sign, 36));
  return BigInt(digits.join('')) % 97n === 1n;
}
