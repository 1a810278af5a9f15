import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `market` is the one that a new alert begins with. */
    Alerts: { market: string } | undefined;
    /** `type` is the kind of asset that the market was listed under, not that of the alert. */
    AlertCreate: { market: string; type?: string } | undefined;
  }
}

export const tradeAlertGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Alerts', () => import('./screens/priceAlert/AlertsScreen'), {
      headerTitle: t('alert.list.title'),
    })}
    {routeScreen('AlertCreate', () => import('./screens/priceAlert/AlertCreateScreen'))}
  </>
);
