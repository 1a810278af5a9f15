import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    RfqFreeze: undefined;
    RfqPayment: undefined;
  }
}

export const rfqGroup: NavigationGroup = () => null;
