import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    QuickTransferMain: { nickname?: string; ticker?: string } | undefined;
    QuickTransferLanding: undefined;
  }
}

export const quickTransferGroup: NavigationGroup = () => null;
