import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const OAuthCaptureApiKeyStartAction = { Continue: 'continue', Decline: 'decline' } as const;
export type OAuthCaptureApiKeyStartAction = EnumValue<typeof OAuthCaptureApiKeyStartAction>;

type ApiKeyCreateStart = {
  action: OAuthCaptureApiKeyStartAction;
  error: CaptureErrorRecord | null;
  partnerName: string;
};

export const oauthCaptureApiKeyCreateStart = (record: ApiKeyCreateStart) =>
  captureEvent('mobile_oauth_api_key_create_start', record);
