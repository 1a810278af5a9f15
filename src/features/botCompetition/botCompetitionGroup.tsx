import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BotCompetition: undefined;
  }
}

export const botCompetitionGroup: NavigationGroup = () => null;
