/*
 * Registers the fees screen with its title and types its route, whose `tab` is optional; the
 * dynamic import loads the screen's module on demand.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, StackGroup } from '#/shared/navigation/core/stackScreen';
import type { FeesTab } from './core/FeesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Fees: { tab?: FeesTab } | undefined;
  }
}

export const feesGroup: NavigationGroup = ({ t }) => (
  <StackGroup>
    {routeScreen('Fees', () => import('./screens/FeesScreen'), {
      headerTitle: t('fees.main.title'),
    })}
  </StackGroup>
);
