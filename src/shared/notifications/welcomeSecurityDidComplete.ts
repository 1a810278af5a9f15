import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

const AUTOEXIT_SET = 1;

/** Whether the user has been through the security steps of the first run. */
export function welcomeSecurityDidComplete(
  user: Pick<ApiUser, 'autoexit' | 'isPasskeyEnabled' | 'isTwoFactorEnabled'>,
): boolean {
  return user.autoexit === AUTOEXIT_SET && (user.isPasskeyEnabled || user.isTwoFactorEnabled);
}
