// Not used yet: for views of a position that name what its orders wait for.
import { formatMoney } from '#/shared/localization/formatAmount';

/** The price that sets an order off; nothing when there is none. */
export function formatTrigger(
  price: string | null | undefined,
  currency: string,
): string | undefined {
  return price && price !== '0' ? formatMoney(price, currency, { prec: 18 }) : undefined;
}
