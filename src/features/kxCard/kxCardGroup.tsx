/*
 * Declares the card's routes and their parameters, then registers a screen for each of them.
 * Screens are given as import functions, so a module is loaded on demand, and related routes share
 * one module.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { KxCardTransfer } from './core/kxCardApi';

/**
 * Merges these names into the app-wide Routes interface, which is how the compiler knows them and
 * their parameters. A route added here also needs its routeScreen entry below, and the other way
 * round.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    KxCardMain: undefined;
    KxCardDeposit: undefined;
    KxCardWithdraw: undefined;
    KxCardSuccessUpgrade: undefined;
    KxCardConfirmUpdate: undefined;
    KxCardTariffPlan: undefined;
    KxCardTariffPlansComparison: undefined;
    /**
     * The success screens of a transfer are told the amount and ticker by whoever navigates to
     * them; `undefined` above means a route takes no parameters.
     */
    KxCardSuccessWithdraw: KxCardTransfer;
    KxCardSuccessTransfer: KxCardTransfer;
  }
}

/**
 * Returns null when the feature is hidden forever, so none of these routes is registered then.
 */
export const kxCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxcard) ? null : (
    <>
      {routeScreen('KxCardMain', () => import('./screens/KxCardMainScreen'), {
        headerTitle: t('kxcard.main.title'),
      })}
      {routeScreen('KxCardDeposit', () => import('./screens/transferScreens'), {
        headerTitle: t('kxCard.deposit.main.title'),
      })}
      {routeScreen('KxCardWithdraw', () => import('./screens/transferScreens'), {
        headerTitle: t('kxCard.withdraw.main.title'),
      })}
      {routeScreen('KxCardSuccessUpgrade', () => import('./screens/successScreens'))}
      {routeScreen('KxCardConfirmUpdate', () => import('./screens/planScreens'), {
        headerTitle: t('kxCard.confirmUpdate.title'),
      })}
      {routeScreen('KxCardTariffPlan', () => import('./screens/planScreens'), {
        headerTitle: t('kxCard.plan.title.yourTariffPlan'),
      })}
      {routeScreen('KxCardTariffPlansComparison', () => import('./screens/planScreens'), {
        headerTitle: t('kxCard.tariffPlansComparison.title'),
      })}
      {routeScreen('KxCardSuccessWithdraw', () => import('./screens/successScreens'))}
      {routeScreen('KxCardSuccessTransfer', () => import('./screens/successScreens'))}
    </>
  );
