/*
 * Registers the deposit and fee screens as one stack group and adds their names and parameters to
 * the app's shared route types. Each `getComponent` holds a dynamic import, so a screen's module
 * is asked for when that function is called and not when the group is built. Titles that need a
 * translation come from the `t` handed to the group.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { FeesTab } from './core/FeesTab';

/**
 * Merges into the shared `Routes` interface, so these keys have to stay the same as the `name`
 * values given to `stackScreen` below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    PaymentZenAccount: { deposit?: { provider: string; ticker: string } } | undefined;
    DepositPlatform: { fromCryptoCard?: boolean; ticker: string };
    DepositClearJunction: { ticker: string };
    DepositIvy: { fromCryptoCard?: boolean; ticker: string };
    Fees: { tab?: FeesTab } | undefined;
  }
}

export const paymentGroup: NavigationGroup = ({ t }) => (
  <StackGroup>
    {stackScreen({
      name: 'PaymentZenAccount',
      options: NO_TITLE,
      getComponent: () =>
        import('./screens/PaymentZenAccountScreen').then((m) => m.PaymentZenAccountScreen),
    })}
    {stackScreen({
      name: 'DepositPlatform',
      options: { headerTitle: t('cryptoCard.depositPlatform.title') },
      // `DepositIvy` takes its screen from the same module under another export, so a change there
      // concerns both routes.
      getComponent: () =>
        import('./screens/instantDepositScreens').then((m) => m.DepositPlatformScreen),
    })}
    {stackScreen({
      name: 'DepositClearJunction',
      options: NO_TITLE,
      getComponent: () =>
        import('./screens/DepositClearJunctionScreen').then((m) => m.DepositClearJunctionScreen),
    })}
    {stackScreen({
      name: 'DepositIvy',
      options: { headerTitle: t('cryptoCard.instantBankTransfer.title') },
      getComponent: () => import('./screens/instantDepositScreens').then((m) => m.DepositIvyScreen),
    })}
    {stackScreen({
      name: 'Fees',
      options: { headerTitle: t('fees.main.title') },
      getComponent: () => import('./screens/FeesScreen').then((m) => m.FeesScreen),
    })}
  </StackGroup>
);
