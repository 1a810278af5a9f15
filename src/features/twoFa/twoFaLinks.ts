import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const twoFaLinks: LinkPaths = {
  Account2FA: 'settings/2fa',
};
