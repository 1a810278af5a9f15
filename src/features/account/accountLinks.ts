import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const accountLinks: LinkPaths = {
  AccountLifeCellLanding: 'settings/ussd',
};
