import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

export const securityGroup: NavigationGroup = () =>
  stackScreen({
    name: 'PinCode',
    getComponent: () => import('./screens/PinCodeScreen').then((m) => m.PinCodeScreen),
    options: NO_TITLE,
  });
