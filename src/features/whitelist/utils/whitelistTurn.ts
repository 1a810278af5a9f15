import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { whitelistEnableMutation, whitelistSettingsQuery } from '../core/api/whitelist';

/**
 * Turns the whitelist on or off. The request only flips it, and it may have been turned elsewhere
 * meanwhile.
 */
export async function whitelistTurn(user: EnrolledUser, isOn: boolean): Promise<void> {
  const { isEnabled } = await queryFetch(whitelistSettingsQuery());
  if (isEnabled === isOn) return;
  await twoFaPerform((twoFa) => mutationExecute(whitelistEnableMutation(), twoFa), { user });
}
