/*
 * Registers the three payment screens, each loaded through its own dynamic import, and types their
 * params.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { KxPayment } from './kxPayments';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * An id is enough here, as a link can supply; the two later routes carry the whole payment.
     */
    KXPay: { id: string };
    KXPayPinCode: { payment: KxPayment };
    KXPaySuccess: { payment: KxPayment };
  }
}

export const kxPayGroup: NavigationGroup = () => (
  <>
    {routeScreen('KXPay', () => import('./screens/KXPayScreen'))}
    {routeScreen('KXPayPinCode', () => import('./screens/KXPayPinCodeScreen'))}
    {routeScreen('KXPaySuccess', () => import('./screens/KXPaySuccessScreen'))}
  </>
);
