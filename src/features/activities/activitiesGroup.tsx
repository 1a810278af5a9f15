import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { ActivitiesTab } from './core/ActivitiesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Activities: { tab?: ActivitiesTab } | undefined;
  }
}

export const activitiesGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'Activities',
      getComponent: () => import('./screens/ActivitiesScreen').then((m) => m.ActivitiesScreen),
      options: { headerTitle: t('activities.screen.title') },
    })}
  </>
);
