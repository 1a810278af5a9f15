import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Kyc: { targetFeature?: string; welcomeFlow?: boolean } | undefined;
    KybScreen: undefined;
    KycFormA: undefined;
    KycSupportCall: undefined;
  }
}

export const kycGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'Kyc',
      getComponent: () => import('./screens/KycScreen').then((m) => m.KycScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'KybScreen',
      getComponent: () => import('./screens/KybScreen').then((m) => m.KybScreen),
      options: { headerTitle: t('kyb.title') },
    })}
    {stackScreen({
      name: 'KycFormA',
      getComponent: () => import('./screens/KycFormAScreen').then((m) => m.KycFormAScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'KycSupportCall',
      getComponent: () =>
        import('./screens/KycSupportCallScreen').then((m) => m.KycSupportCallScreen),
    })}
  </>
);
