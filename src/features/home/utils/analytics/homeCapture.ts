import { captureEvent } from '#/shared/capture/core/captureRuntime';

export function homeCaptureQrCodeClick(): void {
  captureEvent('mobile_main_qr_code_click');
}
