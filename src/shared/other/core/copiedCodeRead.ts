/** An address or code without what a copy can bring along: line breaks, invisible characters and wide letters. */
export function copiedCodeRead(text: string): string {
  return text.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '');
}
