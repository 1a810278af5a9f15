import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { FeesTab } from './core/FeesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Fees: { tab?: FeesTab } | undefined;
  }
}

export const paymentGroup: NavigationGroup = () => null;
