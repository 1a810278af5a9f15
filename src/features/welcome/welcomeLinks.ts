/*
 * Maps the path welcome/notification and its deeplink query value to WelcomeNotification.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const welcomeLinks = linkPathsMake({
  WelcomeNotification: { path: 'welcome/notification', query: ['deeplink'] },
});
