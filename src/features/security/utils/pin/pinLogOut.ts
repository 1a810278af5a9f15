import { authLogoutMutation } from '#/features/auth/core/api/authLogoutMutation';
import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { apiLogoutOwe } from '#/shared/api/core/http/apiLogoutOwed';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { apiSessionDrop } from '#/shared/api/core/session/apiSessionChange';
import { noop } from '#/shared/other/core/noop';
import { authPinForget } from '../../core/pin/authPinForget';

/**
 * Signs the user out without asking, whether or not the exchange can be reached. The PIN goes last:
 * until then a restart finds the app locked.
 */
export async function pinLogOut(): Promise<void> {
  await authSessionLeave(async () => {
    await mutationExecute(authLogoutMutation(), undefined).catch(apiLogoutOwe);
    apiSessionDrop();
  });
  await authPinForget().catch(noop);
}
