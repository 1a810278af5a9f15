import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { authStore } from '../store/authStore';
import type { RegisterConfirmBody, RegisterMagicBody } from './authContract';

/** Confirms a new account with the code from the e-mail, which opens the session. */
export function authRegistrationConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authRegistrationConfirmMutation),
    mutationFn: async (body: RegisterConfirmBody) => {
      await httpPost('/v2/register/confirmation', body, { acts: false, session: 'opens' });
      await apiSessionInvalidate();
    },
    changes: [],
  });
}

/** Confirms a new account with the link from the e-mail, which opens the session. */
export function authRegistrationMagicMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authRegistrationMagicMutation),
    mutationFn: async (body: RegisterMagicBody) => {
      await httpPost('/v2/register/confirmation-token', body, { acts: false, session: 'opens' });
      // The app may be closed before it knows more.
      authStore.getState().actions.setLinkAccount('');
      await apiSessionInvalidate();
    },
    changes: [],
  });
}
