import type { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { captureEvent } from '#/shared/capture/core/captureRuntime';

export function depositCaptureClicked(params: {
  isPasskeyEnabled?: boolean;
  isTwoFactorEnabled?: boolean;
  kycStatus?: KycTierStatus;
  ticker: string;
}) {
  const { isPasskeyEnabled = null, isTwoFactorEnabled = null, kycStatus = null, ticker } = params;
  captureEvent('mobile_deposit_click', { isPasskeyEnabled, isTwoFactorEnabled, kycStatus, ticker });
}
