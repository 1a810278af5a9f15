import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    TradingCompetition: { type?: string } | undefined;
    TradingCompetitionDetails: { slug: string };
  }
}

export const tradingCompetitionGroup: NavigationGroup = () => null;
