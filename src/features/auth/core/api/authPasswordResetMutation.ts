/*
 * Posts a new password with the token that proves access to the mailbox. The mutation resolves
 * without a value once the request has succeeded, and rejects if it fails.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CaptchaFields, PasswordResetBody } from './authContract';

type Variables = {
  email: string;
  password: string;
  passwordConfirmation: string;
  /** From the link in the e-mail. */
  token: string;
  captcha: CaptchaFields;
};

/** Sets a new password. */
export function authPasswordResetMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authPasswordResetMutation),
    mutationFn: async ({ email, password, passwordConfirmation, token, captcha }: Variables) => {
      // Renames the confirmation to the snake case of the body and flattens the captcha fields
      // into it, so captcha never appears as a key here.
      const body: PasswordResetBody = {
        email,
        password,
        password_confirmation: passwordConfirmation,
        token,
        ...captcha,
      };
      await httpExecute({ method: 'POST', url: { path: '/v2/password/reset' }, body });
    },
  });
}
