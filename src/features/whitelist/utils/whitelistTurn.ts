import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { whitelistEnableMutation, whitelistSettingsQuery } from '../core/api/whitelist';

/**
 * Turns the whitelist on or off. The request only flips it, and another phone may turn it at any time,
 * also while the user looks for the code.
 */
export async function whitelistTurn(user: EnrolledUser, isOn: boolean): Promise<void> {
  const isTurned = async () => {
    const { isEnabled } = await queryFetch(whitelistSettingsQuery());
    return isEnabled === isOn;
  };
  if (await isTurned()) return;
  await twoFaPerform(
    async (twoFa) => {
      if (!(await isTurned())) await mutationExecute(whitelistEnableMutation(), twoFa);
    },
    { user },
  );
}
