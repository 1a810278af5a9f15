import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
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

export const boostGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxt) ? null : (
    <>
      {stackScreen({
        name: 'TokenBoost',
        getComponent: () => import('./screens/TokenBoostScreen').then((m) => m.TokenBoostScreen),
        options: { headerTitle: t('kxt.boost.screenName') },
      })}
      {stackScreen({
        name: 'TokenLanding',
        getComponent: () =>
          import('./screens/TokenLandingScreen').then((m) => m.TokenLandingScreen),
        options: { headerTitle: t('screen.token.landing.title') },
      })}
      {stackScreen({
        name: 'TokenBurnings',
        getComponent: () => import('./screens/listScreens').then((m) => m.TokenBurningsScreen),
        options: { headerTitle: t('screen.token.burning.title') },
      })}
      {stackScreen({
        name: 'TokenHoldingBenefits',
        getComponent: () =>
          import('./screens/listScreens').then((m) => m.TokenHoldingBenefitsScreen),
        options: { headerTitle: t('screen.token.benefits.holding.title') },
      })}
      {stackScreen({
        name: 'TokenOwningBenefits',
        getComponent: () =>
          import('./screens/listScreens').then((m) => m.TokenOwningBenefitsScreen),
        options: { headerTitle: t('screen.token.benefits.owning.title') },
      })}
      {stackScreen({
        name: 'TokenHold',
        getComponent: () => import('./screens/TokenHoldScreen').then((m) => m.TokenHoldScreen),
        options: { headerTitle: t('kxt.boost.holdKxtTitle') },
      })}
      {stackScreen({
        name: 'TokenUnhold',
        getComponent: () => import('./screens/TokenUnholdScreen').then((m) => m.TokenUnholdScreen),
        options: { headerTitle: t('kxt.boost.unholdKxtTitle') },
      })}
      {stackScreen({
        name: 'TokenUnholdQueue',
        getComponent: () => import('./screens/listScreens').then((m) => m.TokenUnholdQueueScreen),
        options: { headerTitle: t('kxt.boost.unholdKxtTitle') },
      })}
    </>
  );
