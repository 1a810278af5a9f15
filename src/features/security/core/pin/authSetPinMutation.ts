import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { authPinQuery } from './authPinQuery';
import { authPinQueryReplace } from './authPinQueryReplace';
import { authPinWrite } from './authPinStorage';

/** Stores what `encrypt` made of a new PIN; without a value it deletes the PIN. */
export function authSetPinMutation() {
  return mutationConfigMake<void, string | undefined>({
    mutationKey: queryKeyMake(authSetPinMutation),
    mutationFn: async (pin) => authPinQueryReplace(authPinQuery(), await authPinWrite(pin)),
    networkMode: 'always',
  });
}
