import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const welcomeLinks: LinkPaths = {
  WelcomeNotification: { path: 'welcome/notification', query: ['deeplink'] },
};
