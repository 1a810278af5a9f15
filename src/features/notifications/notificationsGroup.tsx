/*
 * Registers the Notifications route with its title, and loads the screen through a dynamic import.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges the route into the shared Routes interface; undefined means that it takes no parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Notifications: undefined;
  }
}

export const notificationsGroup: NavigationGroup = ({ t }) =>
  routeScreen('Notifications', () => import('./screens/NotificationsScreen'), {
    headerTitle: t('notifications.title'),
  });
