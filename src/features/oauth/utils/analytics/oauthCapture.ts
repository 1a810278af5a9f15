/*
 * Names the analytics events of the API key consent and fixes the shape of their records. Each
 * event has its own action values, and the exported functions pass a finished record to
 * `captureEvent` unchanged.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * The value and the type share one name, so a single import serves both.
 */
export const OAuthCaptureApiKeyStartAction = { Continue: 'continue', Decline: 'decline' } as const;
export type OAuthCaptureApiKeyStartAction = EnumValue<typeof OAuthCaptureApiKeyStartAction>;

type ApiKeyCreateStart = {
  action: OAuthCaptureApiKeyStartAction;
  /**
   * Null when the answer went through, on declining as well as on continuing.
   */
  error: CaptureErrorRecord | null;
  partnerName: string;
};

export const oauthCaptureApiKeyCreateStart = (record: ApiKeyCreateStart) =>
  captureEvent('mobile_oauth_api_key_create_start', record);

export const OAuthCaptureApiKeyMfaAction = {
  CloseOutside: 'close_outside',
  Confirm: 'confirm',
} as const;

type ApiKeyCreateConfirm = {
  action: EnumValue<typeof OAuthCaptureApiKeyMfaAction>;
  /**
   * Null when no key was made, or when the answer carried no id.
   */
  apiKeyId: string | null;
  error: CaptureErrorRecord | null;
  /**
   * A failure can still carry true: the factor was accepted and something else went wrong.
   */
  isTwoFaConfirmed: boolean;
  partnerName: string;
};

export const oauthCaptureApiKeyCreateConfirm = (record: ApiKeyCreateConfirm) =>
  captureEvent('mobile_oauth_api_key_create_confirm', record);

export const OAuthCaptureApiKeyConfirmAction = { Accept: 'accept' } as const;

export const OAuthCaptureApiKeyConsentError = {
  TermsNotAccepted: 'terms_not_accepted',
  WithdrawalNotAccepted: 'withdrawal_not_accepted',
} as const;

type ApiKeyPermissionsConfirm = {
  action: EnumValue<typeof OAuthCaptureApiKeyConfirmAction>;
  /**
   * Not nullable, so this event can't be recorded without a consent that was lacking.
   */
  consentError: EnumValue<typeof OAuthCaptureApiKeyConsentError>;
  partnerName: string;
  unaccepted: string[];
};

export const oauthCaptureApiKeyPermissionsConfirm = (record: ApiKeyPermissionsConfirm) =>
  captureEvent('mobile_oauth_api_key_permissions_confirm', record);
