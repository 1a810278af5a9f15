/*
 * Sends one event for adding a card and one for removing it. A null error stands for success; the
 * removal also tells whether the card had expired.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';

type Outcome = { error: CaptureErrorRecord | null };

export function savedCardsCaptureAddClicked(params: Outcome) {
  captureEvent('mobile_saved_cards_add_click', params);
}

export function savedCardsCaptureRemoveClicked(params: Outcome & { isExpired: boolean }) {
  captureEvent('mobile_saved_cards_remove_click', params);
}
