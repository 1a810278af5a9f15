import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

/** Whether the user has any second factor. Those without one are sent to the route "Account2FA". */
export function twoFaIsEnrolled({
  isPasskeyEnabled,
  isTwoFactorEnabled,
}: Pick<ApiUser, 'isPasskeyEnabled' | 'isTwoFactorEnabled'>): boolean {
  return isPasskeyEnabled || isTwoFactorEnabled;
}
