/*
 * Reports the two steps of removing an API key, the click and its outcome. Both events get the
 * same parameters, built by `paramsOf`.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { ApiKey } from '../../core/api/apiKeys/apiKeys';

type ApiKeyDelete = {
  apiKey: ApiKey;
  /**
   * `null` for the click and for a successful removal; a failed attempt carries its error.
   */
  error: CaptureErrorRecord | null;
  partnerName: string | undefined;
  source: string;
};

/** Of the key, only its id and kind leave the app. */
function paramsOf({ apiKey, ...rest }: ApiKeyDelete) {
  return { ...rest, apiKeyId: apiKey.id, apiKeyType: apiKey.type };
}

export function accountCaptureApiKeyDeleteClick(record: ApiKeyDelete): void {
  captureEvent('mobile_account_api_key_delete_click', paramsOf(record));
}

export function accountCaptureApiKeyDeleteConfirm(record: ApiKeyDelete): void {
  captureEvent('mobile_account_api_key_delete_confirm', paramsOf(record));
}
