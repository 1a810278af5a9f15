/*
 * Joins an address into two lines, such as "Main St 1, Flat 2" above "10115 Berlin, DEU"; absent
 * parts leave no stray commas.
 */
import type { CryptoCardDeliveryAddress } from '../core/api/cryptoCardOrders';

export function cryptoCardAddressText(address: Partial<CryptoCardDeliveryAddress>): string {
  const { address1, address2, city, country, postalCode } = address;
  const place = [postalCode, city].filter(Boolean).join(' ');
  const lines = [
    [address1, address2],
    [place, country],
  ];
  return lines.map((line) => line.filter(Boolean).join(', ')).join('\n');
}
