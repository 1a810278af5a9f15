import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    P2P: { ticker?: string; type?: string } | undefined;
  }
}

export const p2pGroup: NavigationGroup = () => null;
