/*
 * Registers the three VIP program screens, each loaded by a dynamic import, and declares their
 * route names as taking no parameters.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VipProgram: undefined;
    VipProgramLevels: undefined;
    VipProgramInfo: undefined;
  }
}

/**
 * Null leaves all three routes out of the navigator, so nothing may navigate to them while
 * membership is hidden forever.
 */
export const vipProgramGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.membership) ? null : (
    <>
      {routeScreen('VipProgram', () => import('./screens/VipProgramScreen'))}
      {routeScreen('VipProgramLevels', () => import('./screens/VipProgramLevelsScreen'))}
      {routeScreen('VipProgramInfo', () => import('./screens/VipProgramInfoScreen'), {
        headerTitle: t('screens.vipProgramInfo.title'),
      })}
    </>
  );
