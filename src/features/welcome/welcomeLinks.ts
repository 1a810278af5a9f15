import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const welcomeLinks: LinkPaths = { WelcomeNotification: 'welcome/notification' };
