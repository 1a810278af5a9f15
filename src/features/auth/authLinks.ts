/*
 * Maps four of the sign-in routes to link paths, each of which may carry a `token` in its query.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const authLinks = linkPathsMake({
  AuthLanding: { path: 'auth/landing', query: ['token'] },
  Login: { path: 'auth/login', query: ['token'] },
  Register: { path: 'auth/register', query: ['token'] },
  PasswordReset: { path: 'auth/password-reset', query: ['token'] },
});
