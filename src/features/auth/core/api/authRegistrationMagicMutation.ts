/*
 * Posts the confirmation from an e-mailed link and then invalidates the local session state, so
 * that the app takes notice of the session just opened.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { RegisterMagicBody } from './authContract';

/** Confirms a new account with the link from the e-mail, which opens the session. */
export function authRegistrationMagicMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authRegistrationMagicMutation),
    mutationFn: async (body: RegisterMagicBody) => {
      await httpExecute({ method: 'POST', url: { path: '/v2/register/confirmation-token' }, body });
      // Has to follow the request, because the session opens only with its success.
      await apiSessionInvalidate();
    },
  });
}
