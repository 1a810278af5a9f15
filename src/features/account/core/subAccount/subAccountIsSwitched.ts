import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

/** Whether the main account acts as one of its sub-accounts. Takes a user or a session. */
export function subAccountIsSwitched(
  record: Pick<ApiUser, 'mainAccountExternalId'> | null | undefined,
): boolean {
  return record ? record.mainAccountExternalId !== null : false;
}
