import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { authPinQuery } from './authPinQuery';
import { authPinWrite } from './authPinStorage';

/** Stores what `encrypt` made of a new PIN; without a value it deletes the PIN. */
export function authSetPinMutation() {
  return mutationConfigMake<void, string | undefined>({
    mutationKey: queryKeyMake(authSetPinMutation),
    mutationFn: async (pin) => queryUpdate(authPinQuery(), await authPinWrite(pin)),
    changes: [],
    networkMode: 'always',
  });
}
