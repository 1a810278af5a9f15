import { AccountUserDataType } from '#/shared/api/core/session/apiSessionTypes';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

/** Whether the main account acts as one of its sub-accounts. Takes a user or a session. */
export function subAccountIsSwitched(
  record: Pick<ApiUser, 'mainAccountExternalId'> | null | undefined,
): boolean {
  return record ? record.mainAccountExternalId !== null : false;
}

/** Whether the app acts as a sub-account, however it was entered. Takes a user or a session. */
export function subAccountIsSwitchedOrLoggedIn(
  record: Pick<ApiUser, 'mainAccountExternalId' | 'type'> | null | undefined,
): boolean {
  return record?.type === AccountUserDataType.Sub || subAccountIsSwitched(record);
}

/** Whether this sub-account has no sign-in of its own. */
export function subAccountIsSwitchOnly(
  user: Pick<ApiUser, 'hasLoginAbility'> | null | undefined,
): boolean {
  return user?.hasLoginAbility === false;
}
