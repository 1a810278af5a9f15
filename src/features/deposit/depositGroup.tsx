import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    DepositSelect: undefined;
    Deposit: { network?: string; ticker: string };
    DepositTravelRuleVerification: { id: string };
    DepositAddressManagement: { network: string };
  }
}

export const depositGroup: NavigationGroup = () => null;
