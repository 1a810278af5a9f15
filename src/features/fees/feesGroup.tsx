import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { FeesTab } from './core/FeesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Fees: { tab?: FeesTab } | undefined;
  }
}

export const feesGroup: NavigationGroup = ({ t }) => (
  <StackGroup>
    {stackScreen({
      name: 'Fees',
      options: { headerTitle: t('fees.main.title') },
      getComponent: () => import('./screens/FeesScreen').then((m) => m.FeesScreen),
    })}
  </StackGroup>
);
