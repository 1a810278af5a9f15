import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Web3Connect: undefined;
  }
}

export const web3Group: NavigationGroup = () =>
  stackScreen({
    name: 'Web3Connect',
    getComponent: () => import('./screens/Web3ConnectScreen').then((m) => m.Web3ConnectScreen),
    options: NO_TITLE,
  });
