import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { LiteHistoryTarget } from './core/liteHistoryTarget';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    LiteHistory: Partial<LiteHistoryTarget> | undefined;
    LiteCryptoCardDetails: { cardId: string };
    LiteEarnPlans: { subType?: string } | undefined;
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
  }
}

export const liteGroup: NavigationGroup = () => null;
