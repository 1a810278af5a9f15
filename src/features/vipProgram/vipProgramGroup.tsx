import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VipProgram: undefined;
    VipProgramLevels: undefined;
    VipProgramInfo: undefined;
  }
}

export const vipProgramGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.membership) ? null : (
    <>
      {stackScreen({
        name: 'VipProgram',
        getComponent: () => import('./screens/VipProgramScreen').then((m) => m.VipProgramScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'VipProgramLevels',
        getComponent: () =>
          import('./screens/VipProgramLevelsScreen').then((m) => m.VipProgramLevelsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'VipProgramInfo',
        getComponent: () =>
          import('./screens/VipProgramInfoScreen').then((m) => m.VipProgramInfoScreen),
        options: { headerTitle: t('screens.vipProgramInfo.title') },
      })}
    </>
  );
