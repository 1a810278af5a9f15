import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { authPinCountQuery } from './authPinCountQuery';
import { authPinCountWrite } from './authPinStorage';

/** Stores how many wrong PINs were entered in a row; without a value it deletes the count. */
export function authSetPinCountMutation() {
  return mutationConfigMake<void, number | undefined>({
    mutationKey: queryKeyMake(authSetPinCountMutation),
    mutationFn: async (count) => {
      await authPinCountWrite(count);
      queryUpdate(authPinCountQuery(), count ?? null);
    },
    changes: [],
    networkMode: 'always',
  });
}
