import { t } from '#/shared/localization/t';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `market` is the one that a new alert begins with. */
    Alerts: { market: string } | undefined;
    /** `type` is the kind of asset that the market was listed under, not that of the alert. */
    AlertCreate: { market: string; type?: string } | undefined;
  }
}

export const tradeAlertGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'Alerts',
      getComponent: () =>
        import('./screens/priceAlert/AlertsScreen').then((module) => module.AlertsScreen),
      options: () => ({ headerTitle: t('alert.list.title') }),
    })}
    {stackScreen({
      name: 'AlertCreate',
      getComponent: () =>
        import('./screens/priceAlert/AlertCreateScreen').then((module) => module.AlertCreateScreen),
      options: NO_TITLE,
    })}
  </>
);
