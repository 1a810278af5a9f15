import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    ChecksDashboard: undefined;
    ChecksSetAmount: undefined;
    ChecksClaim: { checkId: string };
  }
}

export const checksGroup: NavigationGroup = () => null;
