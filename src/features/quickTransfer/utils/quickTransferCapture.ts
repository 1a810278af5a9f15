/*
 * Builds the feature's analytics events as ready-made functions. Two small factories bind an event
 * name, one for events without data and one for events with typed params, and the exports are
 * their results. Callers supply only the params, often made by the helper that adds the product to
 * a location.
 */
import type { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { QuickTransferAnalytics } from '../core/quickTransferRecords';

const QUICK_TRANSFER_PRODUCT = 'quicksend';

/**
 * The union limits the location to known values, so a misspelt one fails to compile.
 */
export function quickTransferAnalyticsMake(
  location: 'chat' | 'main_flow' | 'search' | 'transaction_details',
): QuickTransferAnalytics {
  return { location, product: QUICK_TRANSFER_PRODUCT };
}

/**
 * Error and message are null when there is none; the keys can't be left out.
 */
type Payment = QuickTransferAnalytics & {
  amount: string;
  error: ReturnType<typeof captureErrorMake> | null;
  message: string | null;
  ticker: string;
};

/**
 * Taken from captureEvent itself, so the params declared below must fit what it accepts.
 */
type Params = Parameters<typeof captureEvent>[1];

/**
 * The returned function takes no arguments and forwards none, so a press event handed to it
 * doesn't end up in the analytics.
 */
const plain = (name: string) => () => captureEvent(name);
/**
 * Called twice: first with the name, which fixes the shape of the params, then with the params for
 * each event.
 */
const detailed =
  <Given extends Params>(name: string) =>
  (params: Given) =>
    captureEvent(name, params);

export const quickTransferCaptureCodesQuickSend = plain('mobile_codes_quicksend_modal_click');
export const quickTransferCaptureQuickSendLandingClick = detailed<{ button: string }>(
  'mobile_quicksend_landing_click',
);
export const quickTransferCaptureUserSelect = detailed<QuickTransferAnalytics>(
  'mobile_quicksend_user_select',
);
export const quickTransferCapturePaymentClick = detailed<Payment>('mobile_quicksend_payment_click');
export const quickTransferCapturePaymentConfirm = detailed<Payment>(
  'mobile_quicksend_payment_confirm',
);
export const quickTransferCaptureStatusSet = detailed<{ status: 'block' | 'unblock' }>(
  'mobile_quicksend_status_set',
);
export const quickTransferCaptureSendLocationSet = detailed<{ usersFound: number }>(
  'mobile_quicksend_location_set',
);
export const quickTransferCaptureSendLocationCancel = plain('mobile_quicksend_location_cancel');
export const quickTransferCaptureTopupClick = detailed<{ button: 'topup' }>(
  'mobile_quicksend_topup_click',
);
export const quickTransferCaptureEditDisplayNameClick = plain(
  'mobile_quicksend_edit_display_name_click',
);
export const quickTransferCaptureQrScanClick = plain('mobile_quicksend_qr_scan_click');
export const quickTransferCaptureQrShareClick = plain('mobile_quicksend_qr_share_click');
export const quickTransferCaptureQrDownloadClick = plain('mobile_quicksend_qr_download_click');
export const quickTransferCaptureNameSet = plain('mobile_quicksend_name_set');
export const quickTransferCapturePositionSet = detailed<{ action: 'pin' | 'unpin' }>(
  'mobile_quicksend_position_set',
);
export const quickTransferCaptureQrClick = detailed<{ location: string }>(
  'mobile_quicksend_qr_click',
);
export const quickTransferCaptureHistoryClick = detailed<{ location: string }>(
  'mobile_quicksend_history_click',
);
