import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureCouldBeVisible } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AcceptAuthorizationByQr: { code: string };
    /** Opened with `useAddressScan`. */
    AddAddressScan: undefined;
    Scanner: undefined;
  }
}

export const scannerGroup: NavigationGroup = ({ features }) => (
  <>
    {featureCouldBeVisible(features.qrLogin) &&
      stackScreen({
        name: 'AcceptAuthorizationByQr',
        getComponent: () =>
          import('./screens/AcceptAuthorizationByQrScreen').then(
            (module) => module.AcceptAuthorizationByQrScreen,
          ),
        options: NO_TITLE,
      })}
    {stackScreen({
      name: 'AddAddressScan',
      getComponent: () =>
        import('./screens/AddAddressScanScreen').then((module) => module.AddAddressScanScreen),
      options: NO_HEADER_BEFORE_GLASS,
    })}
    {stackScreen({
      name: 'Scanner',
      getComponent: () => import('./screens/ScannerScreen').then((module) => module.ScannerScreen),
      options: NO_HEADER_BEFORE_GLASS,
    })}
  </>
);
