/*
 * Creates a partner's API key through the second-factor flow and reports the outcome to analytics.
 * `twoFaPerform` gets an operation that sends the user's choice with the factor; an error is
 * reported where it is first caught and thrown on to the caller. Success is reported once the
 * whole flow has returned a key.
 */
import {
  type ApiKeyEndpointGroup,
  apiKeyEndpointUrls,
} from '#/features/account/core/api/apiKeys/apiKeys';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaErrorIsCancelled } from '#/features/twoFa/utils/perform/twoFaErrorIsCancelled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { t } from '#/shared/localization/t';
import {
  apiKeyCreatePartnerMutation,
  type OAuthApiKeyPartnerRequest,
} from '../core/api/oauthApiKey';
import {
  OAuthCaptureApiKeyMfaAction,
  oauthCaptureApiKeyCreateConfirm,
} from './analytics/oauthCapture';

type Choice = {
  /** The requested groups as the user has left them. */
  groups: ApiKeyEndpointGroup[];
  partnerLink: string;
  request: OAuthApiKeyPartnerRequest;
};

/**
 * An API error that concerns the `totp` or `passkey` field means that the factor itself was turned
 * down.
 */
function isFactorRefused(error: unknown): boolean {
  return isApiError(error) && ['totp', 'passkey'].some((field) => apiErrorHasField(error, field));
}

/** Makes a partner's key under the second factor. Each attempt is reported once. */
export async function createApiKey(user: EnrolledUser, choice: Choice): Promise<void> {
  const { partnerName, requestId } = choice.request;
  const { CloseOutside, Confirm } = OAuthCaptureApiKeyMfaAction;
  // An error thrown by the operation can surface again from `twoFaPerform`. Keeping the error
  // objects lets the second catch pass it on without another report, while a new attempt's own
  // error object still counts.
  const reported = new Set<unknown>();
  // Ends by throwing in both branches, so the result of the catches keeps the type of the key.
  const failureReport = (error: unknown, isTwoFaConfirmed: boolean): never => {
    if (reported.has(error)) throw error;
    reported.add(error);
    // A cancelled factor is the user's choice, not a fault: it is recorded as `CloseOutside` with
    // a null error.
    const isCancelled = twoFaErrorIsCancelled(error);
    oauthCaptureApiKeyCreateConfirm({
      action: isCancelled ? CloseOutside : Confirm,
      apiKeyId: null,
      error: isCancelled ? null : captureErrorMake(error),
      isTwoFaConfirmed,
      partnerName,
    });
    throw error;
  };
  // An error on the `totp` field is reported with `isTwoFaConfirmed` false; a server error that
  // names neither factor field gives true, as the factor wasn't what failed.
  const operation = (twoFa: TwoFaPayload) =>
    mutationExecute(apiKeyCreatePartnerMutation(), {
      partnerLink: choice.partnerLink,
      requestId,
      termsAccepted: true,
      title: t('oauthScopes.apiKey.keyTitle', { name: partnerName }),
      twoFa,
      urls: apiKeyEndpointUrls(choice.groups),
    }).catch((error) => failureReport(error, !isFactorRefused(error)));

  // Errors first seen here arose outside the operation, such as a cancelled prompt, so the factor
  // counts as unconfirmed.
  const key = await twoFaPerform(operation, { user }).catch((error) => failureReport(error, false));
  oauthCaptureApiKeyCreateConfirm({
    action: Confirm,
    apiKeyId: key.id ?? null,
    error: null,
    isTwoFaConfirmed: true,
    partnerName,
  });
}
