/** In these networks the word before the colon belongs to the address. */
const PREFIXED = new Set(['bitcoincash', 'ecash', 'kaspa']);

/**
 * The address in a scanned code. Wallets often wrap it: "bitcoin:bc1q…?amount=0.1". A request to
 * anything but a plain address, such as a token's contract, stays as it is and is refused later.
 */
export function addressFromScan(text: string): string {
  const [, scheme, address] = /^([a-z]+):([a-z\d]+)(?:@\d+)?(?:\?.*)?$/i.exec(text.trim()) ?? [];
  if (!scheme || !address) return text.trim();
  return PREFIXED.has(scheme.toLowerCase()) ? `${scheme}:${address}` : address;
}
