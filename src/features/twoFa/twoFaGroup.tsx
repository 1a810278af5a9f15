import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    PasskeyLanding: undefined;
    Passkeys: undefined;
    Account2FA: undefined;
    AccountTotp: undefined;
  }
}

export const twoFaGroup: NavigationGroup = () => (
  <>
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'PasskeyLanding',
        getComponent: () =>
          import('./screens/PasskeyLandingScreen').then((m) => m.PasskeyLandingScreen),
      })}
      {stackScreen({
        name: 'Passkeys',
        getComponent: () => import('./screens/PasskeysScreen').then((m) => m.PasskeysScreen),
      })}
      {stackScreen({
        name: 'Account2FA',
        getComponent: () => import('./screens/TwoFaScreen').then((m) => m.TwoFaScreen),
      })}
    </StackGroup>
    {stackScreen({
      name: 'AccountTotp',
      getComponent: () => import('./screens/TotpScreen').then((m) => m.TotpScreen),
      options: NO_TITLE,
    })}
  </>
);
