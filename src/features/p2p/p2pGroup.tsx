import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    P2P:
      | { amount?: string; give?: string; receive?: string; ticker?: string; type?: string }
      | undefined;
    P2pAmount: { fiat?: string; type: 'deposit' | 'withdraw' };
  }
}

export const p2pGroup: NavigationGroup = () => null;
