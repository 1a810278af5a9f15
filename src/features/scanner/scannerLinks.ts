/*
 * Opens "auth/login/abc" as AcceptAuthorizationByQr with the code "abc".
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const scannerLinks = linkPathsMake({
  AcceptAuthorizationByQr: 'auth/login/:code',
});
