/*
 * Sends the user's answer to a formula captcha for validation, together with the email it belongs
 * to; success carries no value, and a rejection passes through to the mutation.
 */
import { httpExecute } from '../http/httpExecute';
import { mutationConfigMake } from '../query/mutationConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

type CaptchaFormulaAnswer = { email: string; answer: string };

export function captchaFormulaVerifyMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captchaFormulaVerifyMutation),
    mutationFn: async (body: CaptchaFormulaAnswer): Promise<void> => {
      await httpExecute({ method: 'POST', url: { path: '/v2/login/captcha/validate' }, body });
    },
  });
}
