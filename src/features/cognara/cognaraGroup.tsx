import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { CognaraTab } from './core/CognaraTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Cognara: { sessionId?: string; tab?: CognaraTab } | undefined;
    CognaraStrategy: { id: string };
  }
}

export const cognaraGroup: NavigationGroup = () => null;
