/*
 * Sends the account section's usage events through `captureEvent`, with the theme setting and
 * background added where the event concerns them.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { ThemeSetting } from '#/shared/designSystem';
import type { HomeBgType } from '../../core/accountStore';

export function accountCaptureChangeColorSchemeClicked(colorScheme: ThemeSetting): void {
  captureEvent('mobile_account_color_scheme_click', { colorScheme });
}

export function accountCaptureKycClicked(): void {
  captureEvent('mobile_account_kyc_click');
}

export function accountCaptureChangeBackgroundColorClicked(
  colorScheme: ThemeSetting,
  background: HomeBgType,
): void {
  captureEvent('mobile_account_background_color_click', { background, colorScheme });
}

/**
 * Only records the event; the disconnecting itself has to be done by the caller.
 */
export function accountUssdDisconnect(): void {
  captureEvent('mobile_account_ussd_disconnect');
}
