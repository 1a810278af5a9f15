/*
 * Registers the activities screen and the type of its route parameters.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { ActivitiesTab } from './core/ActivitiesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * Both the object and `tab` may be left out, so the screen needs a default tab.
     */
    Activities: { tab?: ActivitiesTab } | undefined;
  }
}

export const activitiesGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Activities', () => import('./screens/ActivitiesScreen'), {
      headerTitle: t('activities.screen.title'),
    })}
  </>
);
