/*
 * Registers the Web3Connect screen, loaded by a dynamic import, with no condition on features and
 * no route parameters.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Web3Connect: undefined;
  }
}

export const web3Group: NavigationGroup = () =>
  routeScreen('Web3Connect', () => import('./screens/Web3ConnectScreen'));
