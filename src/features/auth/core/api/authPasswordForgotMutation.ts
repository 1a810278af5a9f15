import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CaptchaFields, PasswordForgotBody } from './authContract';

type Variables = { email: string; captcha: CaptchaFields };

/** Sends a link for choosing a new password. Doesn't tell whether there is such an account. */
export function authPasswordForgotMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authPasswordForgotMutation),
    mutationFn: async ({ email, captcha }: Variables) => {
      const body: PasswordForgotBody = { email, ...captcha };
      await httpExecute({ method: 'POST', url: { path: '/v2/password/forgot' }, body });
    },
  });
}
