import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WithdrawalSelect: undefined;
    Withdrawal: { network?: string; ticker: string };
    WithdrawTravelRuleVerification: { id: string };
    ExpressWithdraw: { token?: string } | undefined;
  }
}

export const withdrawGroup: NavigationGroup = () => null;
