/*
 * Registers the scanner screens and adds their params to the shared route types. The screen that
 * accepts a sign-in exists only while the qrLogin feature could be visible; the two camera screens
 * are there regardless, and share the header option that the sign-in screen goes without.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureCouldBeVisible } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The code is required; a link fills it from the last part of its path.
     */
    AcceptAuthorizationByQr: { code: string };
    /** Opened with `useAddressScan`. */
    AddAddressScan: undefined;
    Scanner: undefined;
  }
}

export const scannerGroup: NavigationGroup = ({ features }) => (
  <>
    {featureCouldBeVisible(features.qrLogin) &&
      routeScreen(
        'AcceptAuthorizationByQr',
        () => import('./screens/AcceptAuthorizationByQrScreen'),
      )}
    {routeScreen(
      'AddAddressScan',
      () => import('./screens/AddAddressScanScreen'),
      NO_HEADER_BEFORE_GLASS,
    )}
    {routeScreen('Scanner', () => import('./screens/ScannerScreen'), NO_HEADER_BEFORE_GLASS)}
  </>
);
