import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { KxCardTransfer } from './core/kxCardApi';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    KxCardMain: undefined;
    KxCardDeposit: undefined;
    KxCardWithdraw: undefined;
    KxCardSuccessUpgrade: undefined;
    KxCardConfirmUpdate: undefined;
    KxCardTariffPlan: undefined;
    KxCardTariffPlansComparison: undefined;
    KxCardSuccessWithdraw: KxCardTransfer;
    KxCardSuccessTransfer: KxCardTransfer;
  }
}

export const kxCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxcard) ? null : (
    <>
      {stackScreen({
        name: 'KxCardMain',
        getComponent: () => import('./screens/KxCardMainScreen').then((m) => m.KxCardMainScreen),
        options: { headerTitle: t('kxcard.main.title') },
      })}
      {stackScreen({
        name: 'KxCardDeposit',
        getComponent: () => import('./screens/transferScreens').then((m) => m.KxCardDepositScreen),
        options: { headerTitle: t('kxCard.deposit.main.title') },
      })}
      {stackScreen({
        name: 'KxCardWithdraw',
        getComponent: () => import('./screens/transferScreens').then((m) => m.KxCardWithdrawScreen),
        options: { headerTitle: t('kxCard.withdraw.main.title') },
      })}
      {stackScreen({
        name: 'KxCardSuccessUpgrade',
        getComponent: () =>
          import('./screens/successScreens').then((m) => m.KxCardSuccessUpgradeScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'KxCardConfirmUpdate',
        getComponent: () =>
          import('./screens/planScreens').then((m) => m.KxCardConfirmUpdateScreen),
        options: { headerTitle: t('kxCard.confirmUpdate.title') },
      })}
      {stackScreen({
        name: 'KxCardTariffPlan',
        getComponent: () => import('./screens/planScreens').then((m) => m.KxCardTariffPlanScreen),
        options: { headerTitle: t('kxCard.plan.title.yourTariffPlan') },
      })}
      {stackScreen({
        name: 'KxCardTariffPlansComparison',
        getComponent: () =>
          import('./screens/planScreens').then((m) => m.KxCardTariffPlansComparisonScreen),
        options: { headerTitle: t('kxCard.tariffPlansComparison.title') },
      })}
      {stackScreen({
        name: 'KxCardSuccessWithdraw',
        getComponent: () =>
          import('./screens/successScreens').then((m) => m.KxCardSuccessWithdrawScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'KxCardSuccessTransfer',
        getComponent: () =>
          import('./screens/successScreens').then((m) => m.KxCardSuccessTransferScreen),
        options: NO_TITLE,
      })}
    </>
  );
