import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Whitelist: undefined;
    AddAddress: undefined;
  }
}

export const whitelistGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'Whitelist',
      getComponent: () => import('./screens/WhitelistScreen').then((m) => m.WhitelistScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'AddAddress',
      getComponent: () => import('./screens/AddAddressScreen').then((m) => m.AddAddressScreen),
      options: NO_TITLE,
    })}
  </>
);
