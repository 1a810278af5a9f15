import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { CryptoCardDelivery, CryptoCardDeliveryAddress } from '../core/api/cryptoCardOrders';

export function cryptoCardAddressText(address: CryptoCardDeliveryAddress): string {
  const { address1, address2, city, country, postalCode } = address;
  return `${address1}, ${address2}\n${postalCode} ${city}, ${country}`;
}

export function cryptoCardDeliveryDay({ expectedAt }: CryptoCardDelivery): string {
  return dateFormat(new Date(expectedAt * 1000), { unit: TimeUnit.Day });
}
