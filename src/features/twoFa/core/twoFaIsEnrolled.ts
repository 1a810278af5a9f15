import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

type TwoFaUser = Pick<ApiUser, 'isPasskeyEnabled' | 'isTwoFactorEnabled'>;

/** A user who has a second factor, as `twoFaIsEnrolled` has found out. */
export type TwoFaEnrolled = TwoFaUser & ({ isPasskeyEnabled: true } | { isTwoFactorEnabled: true });

export type EnrolledUser = ApiUser & TwoFaEnrolled;

/** Whether the user has any second factor. `TwoFaRequired` leads those without one to where they get it. */
export function twoFaIsEnrolled<User extends TwoFaUser>(user: User): user is User & TwoFaEnrolled {
  return user.isPasskeyEnabled || user.isTwoFactorEnabled;
}
