/*
 * Registers the screens of identity and business verification with the navigator, and adds their
 * names and params to the app-wide `Routes` type. The screens come in through dynamic imports.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The `undefined` lets the screen be opened without params, so whoever reads them must allow
     * for none.
     */
    Kyc: { targetFeature?: string; welcomeFlow?: boolean } | undefined;
    KybScreen: undefined;
    KycFormA: undefined;
    KycSupportCall: undefined;
  }
}

export const kycGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Kyc', () => import('./screens/KycScreen'))}
    {stackScreen({
      name: 'KybScreen',
      getComponent: () => import('./screens/KybScreen').then((m) => m.KybScreen),
      options: { headerTitle: t('kyb.title') },
    })}
    {routeScreen('KycFormA', () => import('./screens/KycFormAScreen'))}
    {routeScreen('KycSupportCall', () => import('./screens/KycSupportCallScreen'))}
  </>
);
