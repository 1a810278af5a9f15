/*
 * Registers the stack screens of the lite app and declares the params of its routes. The
 * declarations merge into the shared route interfaces, so the names and params used for navigation
 * can be checked by type. Screens are given as functions that import them, so their code is loaded
 * when the function is called and not along with the group. The tab routes get their params here
 * as well, but no screen in this group.
 */
import type { ConvertHistoryItem } from '#/features/convert/core/api/conversions';
import type { LiteHistoryTarget } from '#/shared/appMode/liteHistoryTarget';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    LiteAssets: undefined;
    LiteBalanceMain: undefined;
    LiteCryptoCardDetails: { cardId: string };
    LiteEarnPlans: { subType?: string } | undefined;
    /**
     * The history can be opened with a full target, a part of one or no params.
     */
    LiteHistory: Partial<LiteHistoryTarget> | undefined;
    LiteHistoryAutoBuyDetails: { id: string };
    /**
     * Carries the whole record, which the row of a conversion hands over on a tap.
     */
    LiteHistoryConvertDetails: { convert: ConvertHistoryItem };
    /** `deeplink` is followed once the user has switched to the pro app. */
    LiteTabNotAvailable: { deeplink?: string } | undefined;
  }
  interface TabRoutes {
    LiteMain:
      | {
          currency?: string;
          openAutoInvest?: boolean | string;
          promoToken?: string;
          scrollToCard?: boolean | string;
        }
      | undefined;
    LiteBalance: undefined;
    LiteEarn: { subType?: string } | undefined;
    LiteExplore: undefined;
  }
}

export const liteGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'LiteAssets',
      // The component is a named export here, so it is picked from the module; routeScreen gets
      // the imported module as it is.
      getComponent: () => import('./assets/LiteAssetScreen').then((m) => m.LiteAssetScreen),
    })}
    {routeScreen('LiteBalanceMain', () => import('./balance/LiteBalanceMainScreen'))}
    {routeScreen(
      'LiteCryptoCardDetails',
      () => import('./card/LiteCryptoCardDetailsScreen'),
      NO_HEADER_BEFORE_GLASS,
    )}
    {routeScreen('LiteEarnPlans', () => import('./earn/LiteEarnPlansScreen'))}
    {stackScreen({
      name: 'LiteHistory',
      // The name of the route and that of the component differ: LiteHistory opens the screen of
      // categories.
      getComponent: () =>
        import('./history/LiteHistoryCategoriesScreen').then((m) => m.LiteHistoryCategoriesScreen),
    })}
    {routeScreen(
      'LiteHistoryAutoBuyDetails',
      () => import('./history/LiteHistoryAutoBuyDetailsScreen'),
    )}
    {routeScreen(
      'LiteHistoryConvertDetails',
      () => import('./history/LiteHistoryConvertDetailsScreen'),
    )}
    {routeScreen('LiteTabNotAvailable', () => import('./screens/LiteTabNotAvailableScreen'))}
  </>
);
