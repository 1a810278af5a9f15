import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { authSetPinCountMutation } from './authSetPinCountMutation';
import { authSetPinMutation } from './authSetPinMutation';

/** Deletes the PIN and the count of wrong ones. */
export async function authPinForget(): Promise<void> {
  await Promise.all([
    mutationExecute(authSetPinMutation(), undefined),
    mutationExecute(authSetPinCountMutation(), undefined),
  ]);
}
