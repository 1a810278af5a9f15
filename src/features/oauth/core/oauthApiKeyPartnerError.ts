import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import type { EnumValue } from '#/shared/other/core/EnumValue';

const PREFIX = 'partner_key_';

/** Why the service that makes partners' keys has refused. */
export const OAuthApiKeyPartnerError = {
  AlreadyCreated: 'partner_key_already_created',
  CreationInProgress: 'partner_key_creation_in_progress',
  NoPermissionsSelected: 'partner_key_no_permissions_selected',
  PermissionOutsideRequestedSet: 'partner_key_permission_outside_requested_set',
  RequestExpired: 'partner_key_request_expired',
  ServiceUnavailable: 'partner_key_service_unavailable',
} as const;
export type OAuthApiKeyPartnerError = EnumValue<typeof OAuthApiKeyPartnerError>;

/** These say nothing against the request itself. */
const PASSING: string[] = [
  OAuthApiKeyPartnerError.CreationInProgress,
  OAuthApiKeyPartnerError.NoPermissionsSelected,
  OAuthApiKeyPartnerError.PermissionOutsideRequestedSet,
  OAuthApiKeyPartnerError.ServiceUnavailable,
];

/** The service may know codes that the app doesn't. */
function oauthApiKeyPartnerErrorDetails(error: unknown): { code: string } | undefined {
  const code = isApiError(error) && error.data.code;
  return typeof code === 'string' && code.startsWith(PREFIX) ? { code } : undefined;
}

/** Whether a failure means that the request is no longer what the screen shows. */
export function oauthApiKeyCreateErrorShouldReload(error: unknown): boolean {
  const details = oauthApiKeyPartnerErrorDetails(error);
  if (details) return !PASSING.includes(details.code);
  if (isApiError(error)) return error.data.status === 403 || error.data.status === 404;
  return error instanceof HttpError && error.data.tag === 'parse' && error.data.status === 404;
}
