import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { EarnFilterTabs } from './core/EarnFilterTabs';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Earn: { subType?: EarnFilterTabs; type?: 'active' | 'available' } | undefined;
    EarnOpen: { ticker: string; type?: EarnFilterTabs };
    EarnPlanDetails: { goBack?: boolean; id: string; ticker: string; type: string };
  }
}

export const earnGroup: NavigationGroup = () => null;
