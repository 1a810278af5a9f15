/*
 * Names the analytics events of the passkey and authenticator screens and shapes what goes with
 * them. Callers pass the outcome of an action, where a null `error` stands for success.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { TwoFaUserOptions } from '../perform/twoFaPerformTypes';

type Outcome = { error: CaptureErrorRecord | null };
type User = TwoFaUserOptions['user'];

export const passkeyCaptureScreenShown = () => captureEvent('mobile_passkeys_home_screen_show');

export const passkeyCaptureDeleteClick = (
  params: Outcome & { id: string; isTwoFactorEnabled: boolean; passkeysCount: number },
) => captureEvent('mobile_passkeys_screen_delete_click', params);

/**
 * The two flags are picked out one by one, so the rest of the user object stays out of the event.
 */
export const passkeyCaptureCreateClick = ({ error, user }: Outcome & { user: User }) =>
  captureEvent('mobile_passkeys_screen_create_click', {
    error,
    isPasskeyEnabled: user.isPasskeyEnabled,
    isTwoFactorEnabled: user.isTwoFactorEnabled,
  });

/**
 * A missing user is reported as false for both flags, so false here can also mean that the user
 * hadn't loaded.
 */
export const passkeyCaptureLandingScreenShown = (user: User | null | undefined) =>
  captureEvent('mobile_passkeys_landing_screen_show', {
    isPasskeyEnabled: user?.isPasskeyEnabled ?? false,
    isTwoFactorEnabled: user?.isTwoFactorEnabled ?? false,
  });

export const passkeyCaptureLandingClick = ({ error }: Outcome) =>
  captureEvent('mobile_passkeys_landing_screen_click', { error });

export const totpCaptureEnableClick = ({ error }: Outcome) =>
  captureEvent('mobile_totp_screen_enable_click', { error });
