/*
 * Posts an empty body to begin a registration and resolves to the creation options themselves,
 * taken out of the answer's `data`. The credential made from them goes back through the finish
 * mutation.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { PasskeyRegistrationStartAnswer } from './securityContract';

/** Gives what the phone needs to make a passkey. */
export function passkeyRegistrationStartMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRegistrationStartMutation),
    mutationFn: async () => {
      const { data } = await httpExecute<PasskeyRegistrationStartAnswer>({
        method: 'POST',
        url: { path: '/v2/settings/passkeys/register/start' },
        body: {},
      });
      return data;
    },
  });
}
