import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { VerificationBody } from './twoFaContract';

/** Sends the code by e-mail that confirms one operation (`type`) on one object (`typeId`). */
export function twoFaEmailResendMutation() {
  return mutationConfigMake<void, VerificationBody>({
    mutationKey: queryKeyMake(twoFaEmailResendMutation),
    mutationFn: ({ type, typeId }) =>
      httpPost('/v2/verification', { type, typeId }, { acts: false }),
    changes: [],
  });
}
