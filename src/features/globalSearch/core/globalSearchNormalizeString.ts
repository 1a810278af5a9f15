/** Capitals and digits alone, so that "btc/usdt" finds BTC_USDT. */
export function globalSearchNormalizeString(text: string): string {
  return text
    .normalize('NFD')
    .toUpperCase()
    .replace(/[^\p{L}\p{N}]/gu, '');
}
