/*
 * Adds the `Predictions` route with a screen that is imported on demand, or gives null when the
 * feature is hidden forever.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * Beside `path`, other string parameters may come along; the screen hands them to the site as
     * its query.
     */
    Predictions: ({ path?: string } & Readonly<Record<string, string>>) | undefined;
  }
}

export const predictionsGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.predictions)
    ? null
    : routeScreen('Predictions', () => import('./screens/PredictionsScreen'));
