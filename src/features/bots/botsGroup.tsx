import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BotCreate: { market?: string; type: BotType };
    BotDetails: { id: string; type: BotType };
  }
}

export const botsGroup: NavigationGroup = () => null;
