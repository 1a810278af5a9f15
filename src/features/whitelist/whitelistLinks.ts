import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const whitelistLinks: LinkPaths = {
  Whitelist: 'settings/whitelist',
};
