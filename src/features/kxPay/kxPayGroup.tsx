import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { KxPayment } from './kxPayments';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    KXPay: { id: string };
    KXPayPinCode: { payment: KxPayment };
    KXPaySuccess: { payment: KxPayment };
  }
}

export const kxPayGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'KXPay',
      getComponent: () => import('./screens/KXPayScreen').then((m) => m.KXPayScreen),
    })}
    {stackScreen({
      name: 'KXPayPinCode',
      getComponent: () => import('./screens/KXPayPinCodeScreen').then((m) => m.KXPayPinCodeScreen),
    })}
    {stackScreen({
      name: 'KXPaySuccess',
      getComponent: () => import('./screens/KXPaySuccessScreen').then((m) => m.KXPaySuccessScreen),
    })}
  </StackGroup>
);
