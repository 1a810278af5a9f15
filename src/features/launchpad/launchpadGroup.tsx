import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    LaunchpadMain: undefined;
    LaunchpadDetails: { slug: string };
  }
}

export const launchpadGroup: NavigationGroup = () => null;
