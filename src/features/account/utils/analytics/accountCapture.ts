import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { ThemeSetting } from '#/shared/designSystem';

export function accountCaptureChangeColorSchemeClicked(colorScheme: ThemeSetting): void {
  captureEvent('mobile_account_color_scheme_click', { colorScheme });
}

export function accountCaptureKycClicked(): void {
  captureEvent('mobile_account_kyc_click');
}
