import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const scannerLinks: LinkPaths = {
  AcceptAuthorizationByQr: 'auth/login/:code',
};
