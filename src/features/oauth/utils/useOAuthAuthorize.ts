import { browserOpen } from '#/platform/browserOpen';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { oauthClientAuthorizeMutation } from '../core/api/oauthClientAuthorizeMutation';
import type { OAuthScope } from '../core/api/oauthClientQuery';
import { oauthJWTGenerate } from '../core/api/oauthJWTGenerate';

type OAuthAuthorizeOptions = {
  clientId: string;
  /** The other parameters of the application's link. */
  params: Readonly<Record<string, unknown>>;
  /** Absent while they load: nothing can be decided then. */
  scopes?: OAuthScope[];
  onSuccess: () => void;
};

/** Gives what tells the exchange the user's decision and leads back to the application. */
export function useOAuthAuthorize({ clientId, params, scopes, onSuccess }: OAuthAuthorizeOptions) {
  const isInFront = useIsInFrontGet();
  return async (allowed: boolean): Promise<void> => {
    if (!scopes) return;
    const data = await httpExecute<{ token: string }>(oauthJWTGenerate());
    const answer = await mutationExecute(oauthClientAuthorizeMutation(), {
      // First: whoever wrote the link must not decide in the user's place.
      ...params,
      allowed,
      clientId,
      scopes,
      userToken: data.token,
    }).catch((error: unknown) => {
      // An application that the exchange refuses gets nothing either way.
      if (allowed || !apiErrorIsRefusal(error)) throw error;
      return undefined;
    });
    // Whoever has left meanwhile does something else by now.
    if (!isInFront()) return;
    // The address is the exchange's, which knows the application; its scheme may be the application's own.
    if (answer?.redirectUrl) browserOpen(answer.redirectUrl);
    else if (allowed) toastInfoShow(t('oauthScopes.granted'));
    onSuccess();
  };
}
