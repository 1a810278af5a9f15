/*
 * Asks for another device code with a POST that has no body; the mutation takes no variables and
 * resolves without a value.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Sends the code for a new device again. */
export function authVerifyDeviceResendMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authVerifyDeviceResendMutation),
    mutationFn: async () => {
      await httpExecute({ method: 'POST', url: { path: '/v2/login/confirmation/resend' } });
    },
  });
}
