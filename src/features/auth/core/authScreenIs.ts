const AUTH_SCREENS: readonly string[] = [
  'AuthLanding',
  'AuthLocked',
  'Blocked',
  'DeviceVerifyAuth',
  'Frozen',
  'Login',
  'PasswordReset',
  'Register',
  'RegisterConsent',
  'TwoFactorAuth',
];

/** The screens of signing in and up, which navigation treats as one block. */
export function authScreenIs(name: string): boolean {
  return AUTH_SCREENS.includes(name);
}
