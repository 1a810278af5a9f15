/** False for a bare key such as "wallet.deposit.title". */
export function localizationTextIsTranslated(text: string): boolean {
  return !text.includes('.') || text.includes(' ');
}
