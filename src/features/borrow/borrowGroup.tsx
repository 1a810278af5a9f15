import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Borrow: { tab?: string; ticker?: string } | undefined;
    BorrowActiveDetails: { ticker: string };
    BorrowConfirm: {
      amount: string;
      balanceType: BalanceType;
      fromTransfer?: boolean;
      ticker: string;
    };
  }
}

export const borrowGroup: NavigationGroup = () => null;
