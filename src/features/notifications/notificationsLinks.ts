import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const notificationsLinks: LinkPaths = {
  Notifications: 'notifications',
};
