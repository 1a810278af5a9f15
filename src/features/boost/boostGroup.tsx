/*
 * Declares the token screens' routes with their parameters and registers them as one group. Each
 * screen's module is imported by a function, and four of the routes share the listScreens module.
 * Header titles come from the `t` given to the group.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The union with undefined lets the screen be opened with no parameters at all, besides the
     * optional flag.
     */
    TokenBoost: { fromLiteHistory?: boolean } | undefined;
    TokenLanding: undefined;
    TokenBurnings: undefined;
    TokenHoldingBenefits: undefined;
    TokenOwningBenefits: undefined;
    TokenHold: undefined;
    TokenUnhold: undefined;
    TokenUnholdQueue: undefined;
  }
}

/**
 * Null registers none of the eight routes once the kxt feature is hidden forever, so navigating to
 * one of them then has no screen to reach.
 */
export const boostGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxt) ? null : (
    <>
      {routeScreen('TokenBoost', () => import('./screens/TokenBoostScreen'), {
        headerTitle: t('kxt.boost.screenName'),
      })}
      {routeScreen('TokenLanding', () => import('./screens/TokenLandingScreen'), {
        headerTitle: t('screen.token.landing.title'),
      })}
      {routeScreen('TokenBurnings', () => import('./screens/listScreens'), {
        headerTitle: t('screen.token.burning.title'),
      })}
      {routeScreen('TokenHoldingBenefits', () => import('./screens/listScreens'), {
        headerTitle: t('screen.token.benefits.holding.title'),
      })}
      {routeScreen('TokenOwningBenefits', () => import('./screens/listScreens'), {
        headerTitle: t('screen.token.benefits.owning.title'),
      })}
      {routeScreen('TokenHold', () => import('./screens/TokenHoldScreen'), {
        headerTitle: t('kxt.boost.holdKxtTitle'),
      })}
      {routeScreen('TokenUnhold', () => import('./screens/TokenUnholdScreen'), {
        headerTitle: t('kxt.boost.unholdKxtTitle'),
      })}
      {routeScreen('TokenUnholdQueue', () => import('./screens/listScreens'), {
        headerTitle: t('kxt.boost.unholdKxtTitle'),
      })}
    </>
  );
