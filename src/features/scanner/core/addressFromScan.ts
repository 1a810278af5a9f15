import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';

/** In these networks the word before the colon belongs to the address. */
const PREFIXED = new Set(['bitcoincash', 'ecash', 'kaspa']);

const BECH32 = /^(addr|bc|cosmos|ltc)1/i;
const WRAPPED = /^(?:([a-z]+):(?:\/\/transfer\/)?)?([\w-]+)(?:@\d+)?(?:\?.*)?$/i;

/**
 * The address in a scanned code. Wallets often wrap it: "bitcoin:bc1q…?amount=0.1". A request to
 * anything but a plain address, such as a token's contract, stays as it is and is refused later.
 */
export function addressFromScan(text: string): string {
  const code = copiedCodeRead(text);
  const [, scheme = '', written] = WRAPPED.exec(code) ?? [];
  if (!written) return code;
  const isPrefixed = PREFIXED.has(scheme.toLowerCase());
  // Capitals make a smaller picture, and mean the same here.
  const isShouted = (isPrefixed || BECH32.test(written)) && written === written.toUpperCase();
  const address = isShouted ? written.toLowerCase() : written;
  return isPrefixed ? `${scheme.toLowerCase()}:${address}` : address;
}
