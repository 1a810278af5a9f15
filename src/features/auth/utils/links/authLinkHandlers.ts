import { linkingScopesRoute } from '#/features/oauth/utils/links/oauthLinkHandlers';
import { untoldGuestCodeForget } from '#/shared/action/useUntoldGlobalHook';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingDecode,
  linkingPathIsIn,
  linkingSegment,
} from '#/shared/navigation/links/linkingPath';

const REGISTER_PATHS = ['/auth/register', '/a/', '/referral/'];

/** Some mails append a query of their own to the token. */
function tokenOf(text: string): string {
  return encodeURIComponent(text.replace(/\?.*$/s, ''));
}

/** The codes of invitations are saved before the link is resolved. */
export const linkingAuthRegisterHandler: LinkingWebHandler = (pathname) =>
  REGISTER_PATHS.some((path) => pathname.startsWith(path)) ? 'auth/landing' : undefined;

/** Other services send their users here to sign in too. */
export const linkingAuthLoginHandler: LinkingWebHandler = (pathname, url) => {
  if (!pathname.startsWith('/auth/login')) return undefined;
  const { searchParams } = url;
  if (searchParams.has('client_id') || searchParams.has('clientId')) return linkingScopesRoute(url);
  const qr = searchParams.get('qr');
  return qr === null ? 'auth/login' : `auth/login/${encodeURIComponent(qr)}`;
};

export const linkingAuthEmailVerificationHandler: LinkingWebHandler = (
  pathname,
  { searchParams },
) => {
  if (!pathname.startsWith('/auth/email-verification')) return undefined;
  const token = searchParams.get('token');
  // Before a start tells that the code beside it went unused.
  if (token !== null) untoldGuestCodeForget();
  return token === null ? 'auth/register' : `auth/register?token=${tokenOf(token)}`;
};

export const linkingAuthResetPasswordHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!linkingPathIsIn(pathname, '/auth/reset-password')) return undefined;
  const inPath = linkingDecode(linkingSegment(pathname, 3) ?? '');
  const token = tokenOf(searchParams.get('token') ?? inPath);
  return token ? `auth/password-reset?token=${token}` : undefined;
};
