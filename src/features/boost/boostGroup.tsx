import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    TokenLanding: undefined;
    TokenBoost: undefined;
  }
}

export const boostGroup: NavigationGroup = () => null;
