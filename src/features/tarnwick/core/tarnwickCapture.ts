/*
 * Sends the promotion's analytics events, one for opening and one for closing, each with the place
 * where the card was shown.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * The constant and the type below share a name, so callers import both at once; the type is the
 * union of these string values.
 */
export const TarnwickCapturePromoLocation = {
  Asset: 'asset',
  Convert: 'convert',
  CryptoLending: 'crypto_lending',
  LiteExplore: 'lite_explore',
  Products: 'products',
  Trade: 'trade',
} as const;
export type TarnwickCapturePromoLocation = EnumValue<typeof TarnwickCapturePromoLocation>;

export function tarnwickCapturePromoClick(location: TarnwickCapturePromoLocation): void {
  captureEvent('mobile_tarnwick_promo_button_click', { location });
}

export function tarnwickCapturePromoClose(location: TarnwickCapturePromoLocation): void {
  captureEvent('mobile_tarnwick_promo_close', { location });
}
