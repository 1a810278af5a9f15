/*
 * Registers the PIN screen with the navigation and adds its parameters to the typed routes.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { PinCodeParams } from './screens/PinCodeScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    PinCode: PinCodeParams;
  }
}

export const securityGroup: NavigationGroup = () =>
  stackScreen({
    name: 'PinCode',
    // Imported inside a function, so the screen's code loads only when asked for.
    getComponent: () => import('./screens/PinCodeScreen').then((m) => m.PinCodeScreen),

    // The app may start with it.
    initialParams: { mode: 'create' },
  });
