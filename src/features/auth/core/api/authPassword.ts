/*
 * Two mutations for a user who can't sign in: the first posts an e-mail address to have a link
 * sent, the second posts the token from that link with the new password. Neither hands on the
 * server's answer, so a caller learns only whether the request succeeded.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CaptchaFields, PasswordForgotBody, PasswordResetBody } from './authContract';

type PasswordRequest = { email: string; captcha: CaptchaFields };

/** Sends a link for choosing a new password. Doesn't tell whether there is such an account. */
export function authPasswordForgotMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authPasswordForgotMutation),
    mutationFn: async ({ email, captcha }: PasswordRequest) => {
      // The captcha fields lie beside the e-mail in the body, not nested under a key of their own.
      const body: PasswordForgotBody = { email, ...captcha };
      await httpPost('/v2/password/forgot', body, { acts: false });
    },
    changes: [],
  });
}

type PasswordReset = {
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
    mutationFn: async ({
      email,
      password,
      passwordConfirmation,
      token,
      captcha,
    }: PasswordReset) => {
      // Only the confirmation changes its name on the way to the server. The captcha is spread
      // last, so its fields would win over one of the same name above.
      const body: PasswordResetBody = {
        email,
        password,
        password_confirmation: passwordConfirmation,
        token,
        ...captcha,
      };
      await httpPost('/v2/password/reset', body);
    },
    recordOf: () => 'password',
    adds: false,
    changes: [],
  });
}
