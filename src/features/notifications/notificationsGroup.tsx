import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Notifications: undefined;
  }
}

export const notificationsGroup: NavigationGroup = ({ t }) =>
  stackScreen({
    name: 'Notifications',
    getComponent: () =>
      import('./screens/NotificationsScreen').then((module) => module.NotificationsScreen),
    options: { headerTitle: t('notifications.title') },
  });
