/*
 * Lists the states of a gift card request, as values and as a type.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const GiftCardRequestStatus = {
  New: 'new',
  Confirmed: 'confirmed',
  Cancelled: 'cancelled',
  Success: 'success',
  Failed: 'failed',
} as const;
export type GiftCardRequestStatus = EnumValue<typeof GiftCardRequestStatus>;
