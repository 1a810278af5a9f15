import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    DepositSelect: undefined;
    Deposit: { network?: string; ticker: string };
    DepositTravelRuleVerification: { id: string };
    DepositAddressManagement: { network?: string } | undefined;
    DepositWebView: { provider: string; ticker: string };
    DepositSuccess: {
      ticker: string;
      id?: string;
      /** What was paid. */
      amount?: string;
      /** What is left of it after the fee. */
      credited?: string;
      fromCryptoCard?: boolean;
    };
  }
}

export const depositGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.deposit) ? null : (
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'DepositAddressManagement',
        getComponent: () =>
          import('./screens/DepositAddressManagementScreen').then(
            (m) => m.DepositAddressManagementScreen,
          ),
        options: { headerTitle: t('screen.depositAddress.title') },
      })}
      {stackScreen({
        name: 'Deposit',
        getId: ({ params }) => params.ticker,
        getComponent: () => import('./screens/DepositScreen').then((m) => m.DepositScreen),
      })}
      {stackScreen({
        name: 'DepositWebView',
        getComponent: () =>
          import('./screens/DepositWebViewScreen').then((m) => m.DepositWebViewScreen),
      })}
      {stackScreen({
        name: 'DepositSelect',
        getComponent: () =>
          import('./screens/DepositSelectScreen').then((m) => m.DepositSelectScreen),
      })}
      {stackScreen({
        name: 'DepositSuccess',
        getComponent: () =>
          import('./screens/DepositSuccessScreen').then((m) => m.DepositSuccessScreen),
      })}
      {stackScreen({
        name: 'DepositTravelRuleVerification',
        getComponent: () =>
          import('./screens/DepositTravelRuleVerificationScreen').then(
            (m) => m.DepositTravelRuleVerificationScreen,
          ),
      })}
    </StackGroup>
  );
