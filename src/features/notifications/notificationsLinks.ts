/*
 * Maps the Notifications route to its link path.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const notificationsLinks = linkPathsMake({
  Notifications: 'notifications',
});
