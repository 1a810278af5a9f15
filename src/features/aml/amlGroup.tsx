import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AmlCheckCreate: undefined;
    AmlCheckHistory: undefined;
    AmlCheckDetails: { id: string };
  }
}

export const amlGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.aml) ? null : (
    <>
      {stackScreen({
        name: 'AmlCheckCreate',
        getComponent: () => import('./screens/AmlCheckCreate').then((m) => m.AmlCheckCreate),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'AmlCheckHistory',
        getComponent: () =>
          import('./screens/AmlCheckHistoryScreen').then((m) => m.AmlCheckHistoryScreen),
        options: { headerTitle: t('aml.checkHistory.title') },
      })}
      {stackScreen({
        name: 'AmlCheckDetails',
        getComponent: () =>
          import('./screens/AmlCheckDetailsScreen').then((m) => m.AmlCheckDetailsScreen),
        options: { headerTitle: t('aml.checkCreate.title') },
      })}
    </>
  );
