import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const authLinks: LinkPaths = {
  AuthLanding: 'auth/landing',
  Login: 'auth/login',
  Register: 'auth/register',
  PasswordReset: 'auth/password-reset',
};
