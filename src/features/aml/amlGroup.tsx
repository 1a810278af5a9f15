/*
 * Registers the AML screens and their route parameters with the app's navigation. The whole group
 * is left out when the feature is hidden forever.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

/**
 * Merges these routes into the shared `Routes` interface, so their names and parameters are
 * type-checked.
 */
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
        // The import runs on demand, and `then` picks the named export out of the module.
        getComponent: () => import('./screens/AmlCheckCreate').then((m) => m.AmlCheckCreate),
      })}
      {routeScreen('AmlCheckHistory', () => import('./screens/AmlCheckHistoryScreen'), {
        headerTitle: t('aml.checkHistory.title'),
      })}
      {routeScreen('AmlCheckDetails', () => import('./screens/AmlCheckDetailsScreen'), {
        headerTitle: t('aml.checkCreate.title'),
      })}
    </>
  );
