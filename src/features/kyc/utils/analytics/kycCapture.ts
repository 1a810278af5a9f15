/*
 * Sends the analytics events of the verification, with one function for each event that fixes its
 * name and the shape of its data.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';

/** `country` is the alpha-3 code. */
export function kycCaptureVerificationCountry(country: string): void {
  captureEvent('mobile_verification_country_select_click', { country });
}

/**
 * `tierCountry` must be passed even when it isn't known, so a caller can't forget it unnoticed.
 */
export function kycCaptureStart(params: {
  availableTiersTotal: number;
  isVerified: boolean;
  selectedTierId: string;
  tierCountry: string | undefined;
}): void {
  // The params go out as they are, so renaming one renames the event's property.
  captureEvent('mobile_verification_tier_start_click', params);
}

export function kycCaptureSumsubEvent(event: unknown): void {
  captureEvent('mobile_verification_sumsub_status_update', { event });
}
